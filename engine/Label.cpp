/*
 * Lays out a text with one place for each character and draws it as a single run. readText()
 * splits the text into places, layOut() gives them widths and pens, and placeLetters() then
 * refills the run and moves the letters that are nodes. letter() takes a character out of the run
 * and makes it a child that draws itself. Until begin() has set the font, layout does nothing, and
 * values set earlier wait for it.
 */
#include "Label.h"

#include "Renderer.h"
#include "Stage.h"
#include "Unicode.h"

// One character that was asked for as a node.
class Label::Letter : public Node
{
public:
	Letter() { setAnchor({0.5f, 0.5f}); }
	bool init(int index)
	{
		index_ = index;
		return true;
	}

	int index() const { return index_; }
	// Stands where the label would have drawn it.
	void place(const Place& place, Font& font, float fontSize, const TextShadow& shadow)
	{
		// The node reaches from the descent below the baseline to the ascent above it, and its
		// position is its middle. With a size of 20, an ascent of 0.8, a descent of 0.2 and the
		// pen at 10, it covers 6 to 26 and stands at 16.
		const float below = font.descent() * fontSize;
		setContentSize({place.advance, below + font.ascent() * fontSize});
		setPosition({place.pen.x + contentSize().width / 2, place.pen.y - below + contentSize().height / 2});
		shadow_ = shadow;
		run_.clear();
		run_.setFont(font, fontSize);
		run_.add(place.character, {0, below});
	}

protected:
	void draw(Renderer& renderer, const Shown& shown) override { run_.draw(renderer, shown, shadow_); }

private:
	TextRun run_;
	TextShadow shadow_;
	int index_ = 0;
};

Label::Label()
{
	setAnchor({0.5f, 0.5f});
	setCascadesOpacity(true);
	setCascadesColour(true);
}

bool Label::initWithStyle(std::string_view path, std::string_view text, Align align)
{
	Font& font = Font::styled(path);
	const float scale = Stage::shared().contentScale();
	// The style's size is in the font's own pixels: 40 at a content scale of 2 gives 20.
	begin(font, text, font.style().size / scale, align);
	return true;
}

bool Label::initWithFile(std::string_view path, std::string_view text, float size, Align align)
{
	begin(Font::file(path), text, size, align);
	return true;
}

bool Label::initWithSystemFont(std::string_view name, std::string_view text, float size, Align align)
{
	begin(Font::system(name), text, size, align);
	return true;
}

void Label::begin(Font& font, std::string_view text, float size, Align align)
{
	font_ = &font;
	fontSize_ = size;
	align_ = align;
	text_ = text;
	readText();
}

void Label::setText(std::string_view text)
{
	if(text == text_)
		return;
	text_ = text;
	// A new text starts from the fit that was there before the first shrink().
	if(wholeFit_)
		setFit(*std::exchange(wholeFit_, {}));
	// Letter nodes hold indices into the old text, and placeLetters() would use them on the new
	// places, perhaps beyond their end. The loop runs backwards because removing shortens the
	// list.
	for(size_t i = children().size(); i > 0; i--)
		if(dynamic_cast<Letter*>(children()[i - 1].get()))
			children()[i - 1]->remove();
	readText();
}

void Label::shrink(float factor)
{
	// Only the first call remembers the fit: shrinking twice by 0.5 leaves a quarter, and the
	// whole is still known.
	if(!wholeFit_)
		wholeFit_ = fit();
	setFit(fit() * factor);
}

void Label::readText()
{
	// New places aren't apart, so each character is back in the run.
	places_.clear();
	for(std::string_view rest = text_; !rest.empty();)
		places_.emplace_back().character = unicode::take(rest);
	layOut();
}

int Label::length() const
{
	return static_cast<int>(places_.size());
}

void Label::setFontSize(float size)
{
	if(size == fontSize_)
		return;
	fontSize_ = size;
	layOut();
}

void Label::setAlign(Align align)
{
	align_ = align;
	layOut();
}

void Label::setLineHeight(float height)
{
	lineHeight_ = height;
	layOut();
}

float Label::lineHeight() const
{
	if(lineHeight_ > 0 || !font_)
		return lineHeight_;
	return font_->lineHeight() * fontSize_;
}

void Label::setBox(Size box)
{
	box_ = box;
	layOut();
}

void Label::setShadow(Vec2 offset, Colour colour, int opacity)
{
	shadow_ = {offset, colour, static_cast<uint8_t>(std::clamp(opacity, 0, 255))};
	placeLetters();
}

void Label::layOut()
{
	if(!font_)
		return;
	// Widths first: a line's place depends on the widest one.
	float widest = 0;
	float width = 0;
	// Even an empty text is one line high.
	int lines = 1;
	for(Place& place : places_)
	{
		const bool breaks = place.character == '\n';
		place.advance = breaks ? 0 : font_->advance(place.character) * fontSize_;
		width = breaks ? 0 : width + place.advance;
		widest = std::max(widest, width);
		lines += breaks ? 1 : 0;
	}
	const float height = lineHeight();
	const Size size = {
		box_.width > 0 ? box_.width : widest, box_.height > 0 ? box_.height : height * static_cast<float>(lines)};
	setContentSize(size);

	// The share of the free width that goes to the left of a line: a line of 120 in a box of 200
	// starts at 0, 40 or 80.
	const float share = align_ == Align::Left ? 0 : align_ == Align::Centre ? 0.5f : 1;
	// From a line's top to its baseline, with the spare height split evenly. A line of 30 with a
	// size of 20, an ascent of 0.8 and a descent of 0.2 gives 5 + 16 = 21.
	const float above = (height - (font_->ascent() + font_->descent()) * fontSize_) / 2 + font_->ascent() * fontSize_;
	float y = size.height - above;
	for(size_t start = 0; start < places_.size(); y -= height)
	{
		size_t end = start;
		float length = 0;
		for(; end < places_.size() && places_[end].character != '\n'; end++)
			length += places_[end].advance;
		float x = (size.width - length) * share;
		// A text that runs downwards has its comma at the upper right of a cell of its own.
		const bool standsAside =
			end - start == 1 && (places_[start].character == U'、' || places_[start].character == U'。');
		const float aside = standsAside ? 0.55f * fontSize_ : 0;
		for(size_t i = start; i < end; i++)
		{
			places_[i].pen = {x + aside, y + aside};
			x += places_[i].advance;
		}
		// Steps over the line break. Two in a row make an empty line, which still moves y down.
		start = end + 1;
	}
	placeLetters();
}

bool Label::seen(int index) const
{
	// The index must be in range, and the advance must come from layOut() first.
	const char32_t character = places_[index].character;
	return character != '\n' && character != ' ' && character != U'\u3000' && places_[index].advance > 0;
}

void Label::placeLetters()
{
	if(!font_)
		return;
	fillRun();
	for(const Ref<Node>& child : children())
		if(auto* letter = dynamic_cast<Letter*>(child.get()))
			letter->place(places_[letter->index()], *font_, fontSize_, shadow_);
}

void Label::fillRun()
{
	run_.clear();
	run_.setFont(*font_, fontSize_);
	// Characters that are apart are left out, or they would be drawn twice.
	for(int i = 0; i < length(); i++)
		if(!places_[i].apart && seen(i))
			run_.add(places_[i].character, places_[i].pen);
}

Label::Letter* Label::letterNode(int index) const
{
	for(const Ref<Node>& child : children())
		if(auto* letter = dynamic_cast<Letter*>(child.get()); letter && letter->index() == index)
			return letter;
	return nullptr;
}

Node* Label::letter(int index)
{
	if(index < 0 || index >= length() || !seen(index))
		return nullptr;
	// One that was asked for and removed since stays away.
	if(places_[index].apart)
		return letterNode(index);
	// Marked before the run is refilled, so that the character drops out of it. The mark stays
	// when the node is removed, until another text is set.
	places_[index].apart = true;
	fillRun();
	Letter* letter = add(create<Letter>(index));
	// Nothing is laid out again here, so the new node has to be given its place at once.
	letter->place(places_[index], *font_, fontSize_, shadow_);
	return letter;
}

void Label::draw(Renderer& renderer, const Shown& shown)
{
	run_.draw(renderer, shown, shadow_);
}
