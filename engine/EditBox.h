#pragma once

#include "ClipNode.h"
#include "Label.h"
#include "SheetCache.h"

#include <functional>
#include <string>

// One line of text that the player types, Japanese input included. The node's own colour and opacity are those of its
// background.
class EditBox : public Node
{
public:
	EditBox();
	// The background is stretched so that its corners keep their shape: a frame of a loaded sheet, or a file.
	bool init(Size size, std::string_view background);

	void setText(std::string_view text);
	const std::string& text() const { return text_; }
	void setPlaceholder(std::string_view text);
	// In characters; 0 is without limit. A longer text that was set stays, but can't grow.
	void setMaximumLength(int characters) { maximumLength_ = characters; }
	// A TrueType file of the package, or a font of the system by name.
	void setFont(std::string_view path, float size);
	void setFontColour(Colour colour);
	void setPlaceholderColour(Colour colour);
	void setContentSize(Size size) override;
	// Begins and ends typing.
	void open();
	void close();
	bool isOpen() const { return open_; }

	std::function<void(const std::string&)> onChanged;
	// The player pressed return or touched elsewhere.
	std::function<void()> onDone;

	// From the window: finished text, text that the input method is still composing, and keys.
	void type(std::string_view text);
	void compose(std::string_view text);
	void eraseLast();
	void finish();

	bool onTouchBegan(const Touch& touch) override;
	void onTouchEnded(const Touch& touch) override;
	std::string description() const override { return text_; }

protected:
	void draw(Renderer& renderer, const Shown& shown) override;
	void onExit() override;
	void letGo() override;

private:
	void engineStep() final;
	void change(std::string text);
	void showText();

	std::string text_;
	std::string composed_;
	std::string placeholder_;
	Frame background_;
	// Holds the text, the composed text behind it with its line, and the cursor.
	Ref<ClipRect> window_;
	Ref<Label> label_;
	Ref<Label> composing_;
	Ref<Node> underline_;
	Ref<Node> cursor_;
	Colour fontColour_ = black;
	Colour placeholderColour_ = {150, 150, 150};
	int maximumLength_ = 0;
	int stepsSinceChange_ = 0;
	bool open_ = false;
};
