#pragma once

#include "KotodamaRecords.h"
#include "TapClosedView.h"

// Presents one card: its owner, its word, what it does, and its voice. A touch closes it once the tap mark shows.
class CommonKtDetailView : public TapClosedView
{
public:
	// With the card's id.
	static constexpr Event<int> closed = "onCommonKtDetailClosed";
	enum DrawMode
	{
		Cheering = 1,
		Normal = 2,
	};

	struct Options
	{
		int ktId = 0;
		int drawMode = Normal;
	};
	bool init(const Options& options);
	// Until then it is empty, and yet keeps every touch.
	void onStart(float delay);
	// Answers whether the text about the effect has two lines.
	bool drawAttr_AsNormalKt(int y);
	void drawAttr_AsNormalChKt(int y);
	virtual void drawTouchButton() { askForTap({280, centreY_ - 180}, 1.8f); }
	void rePlayVoiceButton() { onPlayVoice(); }
	void onPlayVoice();
	virtual void execRemove();

protected:
	const KOTODAMA_INFO& card() const { return card_; }
	// Of its middle, before it starts.
	void setCentre(float y) { centreY_ = y; }
	// Its upper edge, from which all places count.
	float top() const;
	// What stands beside the card: here its voice.
	virtual void drawButtons();

private:
	void onTap() override { execRemove(); }
	void drawCard();
	void drawBand(Node& band);
	void drawTexts();
	// A caption ends at its place, a value begins there.
	void addRowText(std::string_view text, Vec2 place, bool isCaption = false);

	KOTODAMA_INFO card_;
	int drawMode_ = Normal;
	int charaId_ = 0;
	float centreY_ = 0;
	Colour colour_;
	std::string voicePath_;
};
