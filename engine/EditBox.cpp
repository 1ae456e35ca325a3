#include "EditBox.h"

#include "ClipNode.h"
#include "ColourLayer.h"
#include "Files.h"
#include "Label.h"
#include "Renderer.h"
#include "Stage.h"
#include "Unicode.h"

#include <limits>

namespace {
// Points between the box's sides and its text.
constexpr float padding = 3;
constexpr float cursorWidth = 1.5f;
// The cursor is seen and unseen for so many steps.
constexpr int blinkSteps = 32;

// The first characters of a text, at most so many, without breaks and whatever else isn't written on one line.
std::string oneLine(std::string_view text, int characters)
{
	std::string line;
	while(!text.empty() && characters > 0)
	{
		const std::string_view before = text;
		const char32_t character = unicode::take(text);
		if(character < ' ' || character == 0x7f || character == 0xfffd)
			continue;
		line += before.substr(0, before.size() - text.size());
		--characters;
	}
	return line;
}

int countCharacters(std::string_view text)
{
	int count = 0;
	for(; !text.empty(); ++count)
		unicode::take(text);
	return count;
}
}

EditBox::EditBox()
{
	setAnchor({0.5f, 0.5f});
	setCascadesOpacity(true);
	listenToTouches();
	setEngineSteps(true);
}

bool EditBox::init(Size size, std::string_view background)
{
	background_ = SheetCache::shared().frameOrFile(background);
	window_ = addPart(create<ClipRect>(size));
	window_->setCascadesOpacity(true);
	window_->setPosition({padding, 0});
	underline_ = window_->add(create<ColourLayer>(black, 255));
	cursor_ = window_->add(create<ColourLayer>(black, 255));
	setContentSize(size);
	setFont("", size.height * 0.5f);
	return true;
}

void EditBox::setContentSize(Size size)
{
	Node::setContentSize(size);
	if(!window_)
		return;
	window_->setContentSize({std::max(0.0f, size.width - 2 * padding), size.height});
	showText();
}

// --- What it says

void EditBox::setText(std::string_view text)
{
	text_ = oneLine(text, std::numeric_limits<int>::max());
	composed_.clear();
	showText();
}

void EditBox::setPlaceholder(std::string_view text)
{
	placeholder_ = text;
	showText();
}

void EditBox::setFont(std::string_view path, float size)
{
	for(Ref<Label>* label : {&label_, &composing_})
	{
		if(*label)
			(*label)->remove();
		Ref<Label> next(new Label);
		if(files::exists(path))
			next->initWithFile(path, "", size);
		else
			next->initWithSystemFont(path, "", size);
		next->setAnchor({0, 0.5f});
		*label = window_->add(next);
	}
	showText();
}

void EditBox::setFontColour(Colour colour)
{
	fontColour_ = colour;
	showText();
}

void EditBox::setPlaceholderColour(Colour colour)
{
	placeholderColour_ = colour;
	showText();
}

void EditBox::showText()
{
	if(!label_ || !composing_ || ended())
		return;
	const bool empty = text_.empty() && composed_.empty();
	label_->setText(empty ? placeholder_ : text_);
	label_->setColour(empty ? placeholderColour_ : fontColour_);
	composing_->setText(composed_);
	for(const Ref<Node>& node : {Ref<Node>(composing_), underline_, cursor_})
		node->setColour(fontColour_);

	const float textWidth = text_.empty() ? 0 : label_->contentSize().width;
	const float composedWidth = composed_.empty() ? 0 : composing_->contentSize().width;
	const Size window = window_->contentSize();
	const float middle = window.height / 2;
	const float height = std::min(window.height, label_->fontSize() * 1.2f);
	// The end of a text that is too long stays in sight, as the player writes there.
	const float end = textWidth + composedWidth + cursorWidth;
	const float left = open_ ? std::min(0.0f, window.width - end) : 0;
	label_->setPosition({left, middle});
	composing_->setPosition({left + textWidth, middle});
	underline_->setContentSize({composedWidth, 1});
	underline_->setPosition({left + textWidth, middle - height / 2});
	cursor_->setContentSize({cursorWidth, height});
	cursor_->setPosition({left + textWidth + composedWidth, middle - height / 2});
	stepsSinceChange_ = 0;
	cursor_->setVisible(open_);
}

void EditBox::draw(Renderer& renderer, const Shown& shown)
{
	if(!background_.texture)
		return;
	// Thirds of the picture: the outer ones keep their size, the inner ones take what is left.
	const Rect& from = background_.rect;
	const float scale = Stage::shared().contentScale() * 3;
	const Size size = contentSize();
	const Size corner = {std::min(from.width / scale, size.width / 2), std::min(from.height / scale, size.height / 2)};
	const std::array<float, 4> x = {0, corner.width, size.width - corner.width, size.width};
	const std::array<float, 4> y = {0, corner.height, size.height - corner.height, size.height};
	const Size third = {from.width / 3, from.height / 3};
	for(int row = 0; row < 3; ++row)
		for(int column = 0; column < 3; ++column)
		{
			const Rect source = {from.x + third.width * static_cast<float>(column),
				from.y + third.height * static_cast<float>(2 - row), third.width, third.height};
			const Rect place = {x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
			renderer.picture(*background_.texture, source, place, shown);
		}
}

// --- Typing

void EditBox::open()
{
	if(open_ || ended())
		return;
	Stage& stage = Stage::shared();
	if(EditBox* other = stage.textReceiver())
		other->finish();
	// Whoever heard that the other one was done may have taken this one away.
	if(ended())
		return;
	open_ = true;
	stage.setTextReceiver(this);
	showText();
}

void EditBox::close()
{
	if(!open_)
		return;
	// What the input method was still at is what the player saw in the box. Nobody hears of it when the box goes.
	if(!ended())
		type(std::exchange(composed_, {}));
	open_ = false;
	if(Stage::shared().textReceiver() == this)
		Stage::shared().setTextReceiver(nullptr);
	showText();
}

void EditBox::change(std::string text)
{
	if(text == text_)
		return showText();
	text_ = std::move(text);
	showText();
	if(const auto listener = onChanged)
		listener(text_);
}

void EditBox::type(std::string_view text)
{
	const int room = maximumLength_ > 0 ? maximumLength_ - countCharacters(text_) : std::numeric_limits<int>::max();
	composed_.clear();
	change(text_ + oneLine(text, room));
}

void EditBox::compose(std::string_view text)
{
	composed_ = oneLine(text, std::numeric_limits<int>::max());
	showText();
}

void EditBox::eraseLast()
{
	std::string shorter = text_;
	// The later bytes of a character begin with the bits 10.
	while(!shorter.empty() && (shorter.back() & 0xc0) == 0x80)
		shorter.pop_back();
	if(!shorter.empty())
		shorter.pop_back();
	change(std::move(shorter));
}

void EditBox::finish()
{
	if(!open_)
		return;
	const Stage::Call call;
	close();
	if(const auto listener = onDone)
		listener();
}

void EditBox::engineStep()
{
	if(open_)
		cursor_->setVisible(++stepsSinceChange_ / blinkSteps % 2 == 0);
}

bool EditBox::onTouchBegan(const Touch& touch)
{
	return takesTouches() && touch.isOn(*this);
}

void EditBox::onTouchEnded(const Touch& touch)
{
	if(takesTouches() && touch.isOn(*this))
		open();
}

void EditBox::onExit()
{
	close();
}

void EditBox::letGo()
{
	close();
	background_ = {};
	onChanged = nullptr;
	onDone = nullptr;
}
