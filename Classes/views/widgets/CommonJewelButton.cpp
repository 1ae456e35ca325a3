#include "CommonJewelButton.h"

#include "AutoFadeSpriteView.h"
#include "Clock.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int menuTag = 1;
constexpr int firstLetterTag = 2;
constexpr double pressPause = 0.3;
constexpr int letterOpacity = 220;
// The size for which the letters' scales are given.
constexpr float usualSize = 80;
constexpr Colour pressedLetter = {128, 128, 128};

constexpr std::array<std::string_view, 8> colours = {"", "blue", "green", "lblue", "pink", "purple", "red", "black"};
constexpr std::array<std::string_view, 4> sounds = {"", "Sounds/se/buttons/se_btn_suzu.mp3",
	"Sounds/se/buttons/se_btn_cancel1.mp3", "Sounds/se/buttons/se_btn_cancel2.mp3"};

// Where the letters of a word stand, in shares of the size.
struct Layout
{
	float scale = 0;
	std::array<Vec2, 4> places = {};
};

constexpr std::array layouts = {
	Layout{},
	Layout{2.08f, {{{0.5f, 0.5f}}}},
	Layout{1.44f, {{{0.52f, 0.7f}, {0.52f, 0.33f}}}},
	Layout{0.992f, {{{0.52f, 0.775f}, {0.52f, 0.525f}, {0.52f, 0.2625f}}}},
	Layout{0.992f, {{{0.625f, 0.775f}, {0.625f, 0.5f}, {0.37f, 0.55f}, {0.37f, 0.325f}}}},
};

std::string picturePath(int colorType)
{
	return "Images/common/common_jewel_bt_" + std::string(CommonJewelButton::getImagePrefixFromColorType(colorType)) +
		   ".png";
}
}

Ref<CommonJewelButtonItem> CommonJewelButtonItem::initWithInfo(
	Ref<Sprite> normal, Ref<Sprite> selected, std::function<void(Button&)> onPress)
{
	return create<CommonJewelButtonItem>(normal, selected, std::move(onPress));
}

void CommonJewelButtonItem::activate()
{
	const double now = Clock::seconds();
	if(lastActivateTime_ >= 0 && now - lastActivateTime_ <= pressPause)
		return;
	lastActivateTime_ = now;
	tellOwner(owner, this, activated);
	Button::activate();
}

void CommonJewelButtonItem::selected()
{
	Button::selected();
	tellOwner(owner, this, pressed);
}

void CommonJewelButtonItem::unselected()
{
	Button::unselected();
	tellOwner(owner, this, released);
}

Ref<CommonJewelButton> CommonJewelButton::createCommonJewelButtonWithButtonName(
	int size, std::string_view buttonKey, OnPress onPress, int tagId)
{
	const JEWEL_BUTTON_INFO info = CommonJewelButtonCalc::convertButtonNameToJpString(buttonKey);
	Ref<CommonJewelButton> button =
		createCommonJewelButton(size, info.colorType, info.jpText, std::move(onPress), tagId);
	button->seType = info.seType;
	for(const auto& [index, shift] : info.letterPosTweaks)
		button->tweakLabelPos(index, shift * static_cast<float>(size));
	for(const auto& [index, growth] : info.letterScaleTweaks)
		button->tweakLabelScale(index, growth);
	return button;
}

Ref<CommonJewelButton> CommonJewelButton::createCommonJewelButton(
	int size, int colorType, std::string_view text, OnPress onPress, int tagId)
{
	return create<CommonJewelButton>(size, colorType, text, std::move(onPress), tagId);
}

bool CommonJewelButton::init(int size, int colorType, std::string_view text, OnPress onPress, int tagId)
{
	size_ = static_cast<float>(size);
	setCascadesColour(true);
	ViewHelper::setContentSize(this, size_, size_);

	const std::string path = picturePath(colorType);
	const Ref<Sprite> pressed = create<Sprite>(path);
	pressed->setColour({166, 166, 166});
	const auto item = CommonJewelButtonItem::initWithInfo(create<Sprite>(path), pressed, std::move(onPress));
	item->owner = this;
	item->setTag(tagId);
	Menu* menu = add(create<Menu>(item), 0, menuTag);
	menu->setCascadesColour(true);
	item->setCascadesColour(true);
	ViewHelper::setScale(menu, size_, size_);
	ViewHelper::setButtonCenter(menu, size_ / 2, size_ / 2);
	createLabel(text);
	return true;
}

void CommonJewelButton::createLabel(std::string_view text)
{
	const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(text);
	letterNum_ = static_cast<int>(letters.size());
	letterPosList_.clear();
	if(letters.size() >= layouts.size())
		return;
	const Layout& layout = layouts[letters.size()];
	for(size_t i = 0; i < letters.size(); ++i)
	{
		const Vec2 place = layout.places[i] * size_;
		letterPosList_.push_back(place);
		Label* label = add(ViewHelper::createBMLabel(
							   letters[i], "app_fonts/mincho_sink_font.fnt", white, layout.scale * size_ / usualSize),
			0, firstLetterTag + static_cast<int>(i));
		ViewHelper::setCenter(label, place.x, place.y);
		label->setOpacity(letterOpacity);
	}
}

Node* CommonJewelButton::letter(int index) const
{
	return index >= 0 && index < std::ssize(letterPosList_) ? child(firstLetterTag + index) : nullptr;
}

void CommonJewelButton::enableButton(bool enabled)
{
	child(menuTag)->setEnabled(enabled);
}

void CommonJewelButton::tweakButtonHitArea(Vec2 factor, Vec2 offset)
{
	ViewHelper::tweakButtonHitArea(child<Menu>(menuTag), factor, offset);
}

void CommonJewelButton::reDrawAllByButtonName(std::string_view buttonKey)
{
	const JEWEL_BUTTON_INFO info = CommonJewelButtonCalc::convertButtonNameToJpString(buttonKey);
	ViewHelper::changeSingleCCMenuButtonImage(child<Menu>(menuTag), picturePath(info.colorType));
	for(int i = 0; i < letterNum_; ++i)
		removeChild(firstLetterTag + i);
	createLabel(info.jpText);
}

void CommonJewelButton::tweakLabelPos(int index, Vec2 offset)
{
	if(Node* label = letter(index))
	{
		const Vec2 place = letterPosList_[static_cast<size_t>(index)] + offset;
		ViewHelper::setCenter(label, place.x, place.y);
	}
}

void CommonJewelButton::tweakLabelScale(int index, Vec2 delta)
{
	if(Node* label = letter(index))
		label->setScale(label->scale().x + delta.x, label->scale().y + delta.y);
}

void CommonJewelButton::changePressState(bool pressed)
{
	for(int i = 0; i < letterNum_; ++i)
		if(Node* label = letter(i))
			label->setColour(pressed ? pressedLetter : white);
}

void CommonJewelButton::eventFromView(std::string_view event, const Data&)
{
	if(event == CommonJewelButtonItem::activated)
		onButtonActivate();
	else if(event == CommonJewelButtonItem::pressed || event == CommonJewelButtonItem::released)
		changePressState(event == CommonJewelButtonItem::pressed);
}

void CommonJewelButton::onButtonActivate()
{
	if(isTouchEffect)
	{
		const auto glow = AutoFadeSpriteView::createWithFilePath("Images/common/jewel_button_eft.png");
		ViewHelper::setScale(glow.get(), size_ * 0.95f, size_ * 0.95f);
		ViewHelper::setCenter(glow.get(), size_ / 2, size_ / 2);
		const Vec2 grown = glow->scale() * 1.2f;
		glow->initForDraw(nullptr, 0, 0, 0, 0.2f, 0.4f, action::scaleTo(0.6f, grown.x, grown.y));
		add(glow);
	}
	if(seType > 0 && seType < std::ssize(sounds))
		SoundProManager::sharedManager().playSe(std::string(sounds[static_cast<size_t>(seType)]), false);
}

std::string_view CommonJewelButton::getImagePrefixFromColorType(int colorType)
{
	return colours[colorType > 0 && colorType < std::ssize(colours) ? static_cast<size_t>(colorType) : 0];
}
