#pragma once

#include "ModalView.h"

class CommonJewelButton;

// The dark band across the screen on which a question stands. After an answer the view fades; then the owner hears
// which button it was, and what the asker has planned for it follows.
class QuestionBand : public ModalView
{
public:
	static constexpr Event<> yes = "onSimpleDialog_Yes";
	static constexpr Event<> no = "onSimpleDialog_No";
	static constexpr int contentTag = 10000;
	static constexpr int yesTag = 10002;
	static constexpr int noTag = 10003;
	static constexpr int titleTag = 10006;

	// What follows from the answer.
	std::function<void()> onAgreed;
	std::function<void()> onRefused;

	void onYes() { answer(true); }
	void onNo() { answer(false); }
	CommonJewelButton* getDialogButton(bool yesButton) const;
	// What is asked for can't be had: its button is dark and takes no touch.
	void forbidYes();
	// An empty layer for what the asker wants to add below the band's lines.
	Node* getBgLayer() const { return child(contentTag); }
	Node* addTitleWindow();
	Node* getTitleWindow() const { return child(titleTag); }
	void addTitleWindowLabel(std::string_view text);

protected:
	struct Band
	{
		int height = 0;
		int posY = 0;
		int backdropOpacity = 0;
		bool isTitle = false;
		// The button bar on the upper edge instead of the lower one.
		bool isUpperButton = false;
	};
	void build(const Band& band);
	float middle() const { return posY_; }
	float top() const { return posY_ + height_ / 2; }
	float bottom() const { return posY_ - height_ / 2; }

private:
	void answer(bool isYes);

	float posY_ = 0;
	float height_ = 0;
};
