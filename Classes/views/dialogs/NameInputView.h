#pragma once

#include "ModalView.h"

#include <string>

class EditBox;

// Asks for the heroine's given name, checks it, has it confirmed and saves it.
class NameInputView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> fixed = "onNameInputViewFixed";
	static constexpr Event<> cancelled = "onNameInputViewCanceled";
	enum Layout
	{
		// A part of the screen that stays.
		Embedded = 1,
		// A dialog that goes when it is done.
		Dialog = 2,
	};

	struct Options
	{
		int layout = Embedded;
	};
	bool init(const Options& options);
	void onNameSelected();
	void eventFromView(std::string_view event, const Data& data) override;
	const std::string& name() const { return name_; }

private:
	void addDialogParts(float y);
	void showError(int y);
	void askToConfirm(int y);
	void askAgain();
	void onFix();
	void onFooter(std::string_view key);
	void finish(const Event<>& event);
	EditBox* box() const;

	int layout_ = Embedded;
	std::string name_;
	bool isDone_ = false;
};
