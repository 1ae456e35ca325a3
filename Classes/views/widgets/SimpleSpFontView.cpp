#include "SimpleSpFontView.h"

#include "FontLetter.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

Ref<SimpleSpFontView> SimpleSpFontView::createSpFontLabel(
	float fontSize, std::string_view text, std::string_view fontFileName, bool isVertical)
{
	return create<SimpleSpFontView>(
		Params{{"fontSize", fontSize}, {"str", text}, {"fontFileName", fontFileName}, {"isVertical", isVertical}});
}

bool SimpleSpFontView::init(const Params& params)
{
	fontSize_ = valueOf(params, "fontSize").real();
	fontFileName_ = valueOf(params, "fontFileName").text();
	isVertical_ = valueOf(params, "isVertical").flag();
	reDrawText(valueOf(params, "str").text());
	return true;
}

void SimpleSpFontView::reDrawText(std::string_view text)
{
	removeAllChildren();
	const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(text);
	const float length = fontSize_ * static_cast<float>(letters.size());
	const Size size = isVertical_ ? Size{fontSize_, length} : Size{length, fontSize_};
	ViewHelper::setContentSize(this, size.width, size.height);

	Vec2 place = isVertical_ ? Vec2{size.width / 2, size.height - fontSize_ / 2} : Vec2{fontSize_ / 2, size.height / 2};
	const Vec2 step = isVertical_ ? Vec2{0, -fontSize_} : Vec2{fontSize_, 0};
	int tag = 0;
	for(const std::string& letter : letters)
	{
		++tag;
		// A letter that the page doesn't have leaves its cell empty.
		if(const FontLetter cut = FontLetter::cut(fontFileName_, letter, fontSize_, isVertical_); cut.sprite)
		{
			cut.placeIn(place);
			add(cut.sprite, 0, tag);
		}
		place += step;
	}
}

void SimpleSpFontView::setFontColor(Colour colour)
{
	for(const Ref<Node>& letter : children())
		letter->setColour(colour);
}
