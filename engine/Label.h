#pragma once

#include "Node.h"
#include "TextRun.h"

#include <optional>
#include <string>
#include <string_view>

enum class Align
{
	Left,
	Centre,
	Right,
};

// A text. Lines break at "\n" alone. All labels share one glyph cache, so that no character that a player types can be
// missing.
class Label : public Node
{
public:
	Label();
	// A ".fnt" style of the package; it draws at the size that the style names, in pixels of the content scale.
	bool initWithStyle(std::string_view path, std::string_view text, Align align = Align::Left);
	// A TrueType file of the package at a size in points.
	bool initWithFile(std::string_view path, std::string_view text, float size, Align align = Align::Left);
	// A font of the system by name; what isn't known falls back to the packaged Japanese face.
	bool initWithSystemFont(std::string_view name, std::string_view text, float size, Align align = Align::Left);

	void setText(std::string_view text);
	const std::string& text() const { return text_; }
	// So that this text stays in its room: the next one is as large as before.
	void shrink(float factor);
	// The number of characters, blanks and line breaks among them.
	int length() const;
	void setFontSize(float size);
	float fontSize() const { return fontSize_; }
	void setAlign(Align align);
	// The distance from line to line in points; 0 takes the font's own.
	void setLineHeight(float height);
	float lineHeight() const;
	// A box to stand in, from its top; 0 × 0 takes the text's own size.
	void setBox(Size box);
	// A hard shadow beside every letter.
	void setShadow(Vec2 offset, Colour colour = black, int opacity = 255);

	// A character by its index: a node with its own colour, opacity, scale and actions. Null for a blank or a break.
	// Its position is its middle, in the label's space. Setting another text gives new letters. Its colour is
	// multiplied with the label's: for red letters in a black text the label's `setCascadesColour` goes off.
	Node* letter(int index);

	std::string description() const override { return text_; }

protected:
	void draw(Renderer& renderer, const Shown& shown) override;

private:
	class Letter;
	// A character and where its pen begins, in the label's space.
	struct Place
	{
		char32_t character = 0;
		Vec2 pen;
		float advance = 0;
		// Shown by a node of its own.
		bool apart = false;
	};

	void begin(Font& font, std::string_view text, float size, Align align);
	void readText();
	void layOut();
	void placeLetters();
	void fillRun();
	Letter* letterNode(int index) const;
	bool seen(int index) const;

	std::string text_;
	Font* font_ = nullptr;
	std::vector<Place> places_;
	TextRun run_;
	TextShadow shadow_;
	Align align_ = Align::Left;
	float fontSize_ = 0;
	float lineHeight_ = 0;
	Size box_;
	// From before this text was shrunk.
	std::optional<Vec2> wholeFit_;
};
