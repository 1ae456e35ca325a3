#pragma once

#include "AlphaLayer.h"

#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The strip of large buttons at the bottom of a screen, a dialog or a list. The five kinds differ by their rows of
// data. A press tells the owner the kind's event with the button's key, such as "exec"; tabs, which are pictures, say
// their number. Numbers count from 1.
class CommonFooterBar : public AlphaLayer
{
public:
	struct Options
	{
		// The keys of their words, or the pictures of the tabs: files or frames.
		std::vector<std::string> buttons;
		int height = 90;
		bool disableBg = false;
		// For one button: a smaller one.
		bool isSmall = false;
		// For two: 1 has both buttons of the same size.
		int bgType = 0;
		// For two: the small one stands on the left.
		bool isFlip = false;
	};

	// The bar that fits the number of words, one to three.
	static Ref<Node> forButtons(const Options& options, VantoCallBack* owner);

	void enableButtons(bool enabled);
	// Off for good, until `enableSingleButton` frees it.
	void disableSingleButton(int number, bool grey);
	void enableSingleButton(int number);
	Node* getButton(int number) const;
	void drawActiveEffect(int number, Colour colour);
	// Stays on a button behind which something new waits.
	void addGlow(int number, Colour colour);
	// A glow that stays on the button pressed last.
	void addCurrentIcon();
	void reDrawCurrentIcon();
	void setCurrentIconColor(Colour colour);
	void changeButtonImage(int number, std::string_view path);
	int currentButton() const { return currentButton_; }

protected:
	// A button's size and the place of its middle, from the bar's lower left corner.
	struct Place
	{
		int size = 0;
		Vec2 centre;
		int glowSize = 80;
	};
	struct Kind
	{
		// With the button's key, and for pictures with its number.
		Event<std::string_view> event = "";
		Event<int> pictureEvent = "";
		// The child tag of the first button.
		int firstTag = 10000;
		// How far below the bar's top the dark backdrop begins.
		int backdropBelow = 44;
		int backdropExtra = 0;
		// Words in their standard places, without the shifts of single letters.
		bool hasPlainWords = false;
		// The glow over a pressed button.
		float glowScale = 1.5f;
		float glowFadeOut = 0.3f;
	};

	void build(const Kind& kind, const Options& options, std::string_view picture);
	void addButton(const Place& place, std::string_view name);
	void addButtons(std::span<const Place> places, const Options& options);
	// The kinds whose buttons are pictures.
	static Kind tabs(const Event<int>& event);
	void onButton(int number);
	int buttonCount() const { return static_cast<int>(places_.size()); }
	void setButtonEnabled(int number, bool enabled);

private:
	bool hasPictures() const { return !kind_.pictureEvent.name.empty(); }

	Kind kind_;
	std::vector<Place> places_;
	std::vector<std::string> keys_;
	std::map<int, bool> disabled_;
	int currentButton_ = 1;
	bool hasCurrentIcon_ = false;
};

class CommonFooterButton1 : public CommonFooterBar
{
public:
	static constexpr Event<std::string_view> pressed = "onCommonFooterButton1";
	bool init(const Options& options);
};

class CommonFooterButtons2 : public CommonFooterBar
{
public:
	static constexpr Event<std::string_view> pressed = "onCommonFooterButtons2";
	bool init(const Options& options);
	// By its index from 0; greyed while it is off.
	void enableSingleButton(bool enabled, int index);
	// A third, smaller one between them.
	void addSmallCenterButton(std::string_view key);
	void tweakButtonPosForCommonJewelButton() {}

private:
	float height_ = 90;
};

class CommonFooterButtons3 : public CommonFooterBar
{
public:
	static constexpr Event<std::string_view> pressed = "onCommonFooterButtons3";
	bool init(const Options& options);
};

// Four and five pictures for tabs.
class CommonFooterButtons4 : public CommonFooterBar
{
public:
	static constexpr Event<int> pressed = "onCommonFooterButtons4";
	bool init(const Options& options);
};

class CommonFooterButtons5 : public CommonFooterBar
{
public:
	static constexpr Event<int> pressed = "onCommonFooterButtons5";
	bool init(const Options& options);
};
