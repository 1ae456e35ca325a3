#pragma once

#include "ModalView.h"

#include <string>

// The form of a transfer: shows this device's id or asks for another one's, and asks for the password.
class InputUserPassDialogView : public ModalView, public VantoCallBack
{
public:
	// With the id and the password.
	static constexpr Event<std::string, std::string> fixed = "onInputUserPassDialogFixed";
	static constexpr Event<> cancelled = "onCancelPassDialog";

	struct Options
	{
		// As `GameRecoverView` has them: 1 sends, 2 receives.
		int mode = 1;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void onFix();

private:
	void onFooter(std::string_view key);
	std::string typedText(int tag) const;

	// Empty when it is to be typed.
	std::string transferId_;
};
