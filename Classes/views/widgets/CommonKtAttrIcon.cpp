/*
 * Builds an effect's icon from stacked pictures that are found again by tag. The main, second and
 * target pictures and the label are made once by `init`; the square behind and the frame exist
 * only after `addBgRect`. A redraw looks the effect up in the master data, swaps the main picture,
 * then shows or hides the second picture and the target mark, and last writes the label if
 * `isShowText` is set. Offsets and sizes are given for an icon of 35 and multiplied by `unit_`, so
 * `init` must come first.
 */
#include "CommonKtAttrIcon.h"

#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int backTag = 1;
constexpr int mainTag = 2;
constexpr int frameTag = 3;
constexpr int subTag = 4;
constexpr int targetTag = 5;
constexpr int labelTag = 6;
// The size for which places and sizes are given.
constexpr float usualSize = 35;
constexpr std::string_view nothing = "bt_attr_dummy.png";
// The mark of pictures that are chosen by the effect's value.
constexpr std::string_view chosen = "pg";

struct TargetMark
{
	std::string_view name;
	Size size;
};

// By the target kind; a kind without a name has no mark.
constexpr std::array targetMarks = {TargetMark{}, TargetMark{}, TargetMark{"all", {18, 18}},
	TargetMark{"split", {18, 18}}, TargetMark{"double", {21, 18}}, TargetMark{"triple", {21, 18}},
	TargetMark{"multi", {21, 18}}, TargetMark{}, TargetMark{}, TargetMark{"all_double", {21, 18}},
	TargetMark{"all_triple", {21, 18}}};

struct ValueIcon
{
	int attrId = 0;
	int value = 0;
	std::string_view name;
};

// Fits whatever value the effect has. The search takes the first row that fits, so such a row must
// stand after the exact ones of the same id: Miracle with 1 finds "miracle_heal", with 2 it falls
// through to "miracle_guard".
constexpr int anyValue = -1;
constexpr std::array valueIcons = {
	ValueIcon{KtAttribute::MoreHits, 1, "en_hit_1"},
	ValueIcon{KtAttribute::MoreHits, 2, "en_hit_2"},
	ValueIcon{KtAttribute::MoreHitsOfAnother, 1, "en_hit_1_w"},
	ValueIcon{KtAttribute::MoreHitsOfAnother, 2, "en_hit_2_w"},
	ValueIcon{KtAttribute::GuardsOneKind, 1, "debuff_guard_poison"},
	ValueIcon{KtAttribute::GuardsOneKind, 2, "debuff_guard_blind"},
	ValueIcon{KtAttribute::GuardsOneKind, 3, "debuff_guard_seal"},
	ValueIcon{KtAttribute::GuardsOneKind, 5, "debuff_guard_weak"},
	ValueIcon{KtAttribute::Miracle, 1, "miracle_heal"},
	ValueIcon{KtAttribute::Miracle, anyValue, "miracle_guard"},
};

// Indexed by the effect's value, so the order matters: 3 gives "txt_reflect".
constexpr std::array<std::string_view, 5> barrierIcons = {"", "txt_half", "txt_invalid", "txt_reflect", "txt_drain"};
// Indexed by the id that is parsed out of the effect's extra code. The gap at 7 keeps the later
// names at their numbers.
constexpr std::array<std::string_view, 12> subKindIcons = {"", "dfc_up", "atk_up", "dfc_down", "atk_down", "drain",
	"down_reset", "", "kanji2", "kanji3", "randama", "penetrate"};

template <size_t count>
std::string_view nameOf(const std::array<std::string_view, count>& names, int number)
{
	// Zero, negative numbers and numbers past the end give an empty name, which callers treat as
	// no picture.
	return number > 0 && number < std::ssize(names) ? names[static_cast<size_t>(number)] : "";
}

std::string_view parseIconName(const KT_ATTR_KEY_VAL& attribute)
{
	for(const ValueIcon& icon : valueIcons)
		if(icon.attrId == attribute.attrId && (icon.value == attribute.attrValue || icon.value == anyValue))
			return icon.name;
	// With the prefix and ending that the redraw adds, this becomes the same empty picture as
	// `nothing`.
	return "dummy";
}

std::string_view parseSubIconName(const KT_ATTR_KEY_VAL& attribute)
{
	const bool isBarrier =
		attribute.attrId >= KtAttribute::FirstBarrier && attribute.attrId <= KtAttribute::LastBarrier;
	// A barrier whose value has no name here isn't lost: it goes on to the extra code below, like
	// other effects.
	if(const std::string_view name = nameOf(barrierIcons, attribute.attrValue); isBarrier && !name.empty())
		return name;
	if(attribute.attrId == KtAttribute::Miracle)
		return attribute.attrValue == 1 ? "kanji1" : "kanji2";
	return nameOf(subKindIcons, KotodamaManager::parseKtAttrDetail(attribute.extraCode).attrId);
}

std::string subFrame(std::string_view name)
{
	// "atk_up" becomes "bt_attr_sub_atk_up.png"; without a name the empty picture is used.
	return name.empty() ? std::string(nothing) : "bt_attr_sub_" + std::string(name) + ".png";
}
}

bool CommonKtAttrIcon::init(int size)
{
	const float side = static_cast<float>(size);
	setIconSize({side, side});
	// An icon of 70 has a unit of 2, so a mark of 18 by 18 is drawn at 36 by 36.
	unit_ = side / usualSize;
	// They begin with the empty picture, so that the redraws need only swap the frame of a child
	// that is already there.
	for(const int tag : {mainTag, subTag, targetTag})
		addPicture(tag, nothing, true);
	put({.font = "app_fonts/reel_attr_font.fnt",
		.fontScale = 1.15f * unit_,
		.centre = {side / 2, 0},
		.colour = {255, 255, 200},
		.tag = labelTag,
		.z = labelTag});
	return true;
}

void CommonKtAttrIcon::addBgRect()
{
	addPicture(backTag, "bt_attr_frame_bg.png", true)->setOpacity(200);
	addPicture(frameTag, "bt_attr_frame_rect.png", true, 1.0714f);
}

void CommonKtAttrIcon::reDrawKtAttrIcon(const KT_ATTR_KEY_VAL& attribute, int targetKind)
{
	// If this refuses, the redraw ends before the master data is asked for the id.
	if(!keepObjId(attribute.attrId))
		return;
	const KotodamaManager& manager = KotodamaManager::sharedManager();
	const KT_ATTR_MASTER& master = manager.getKtAttrMasterData(attribute.attrId);
	std::string name = master.iconName;
	if(name == chosen)
		name = parseIconName(attribute);
	reDrawPicture(mainTag, name.empty() ? std::string(nothing) : "bt_attr_" + name + ".png");
	getMainImage()->setVisible(true);
	drawSubIcon(attribute, master.subIconSpec);
	// Only attacks keep their target kind. For others it becomes 0, which has no mark, and the
	// text below is made with 0 as well.
	const int target =
		KotodamaManager::getKtAttrSmallCategory(attribute.attrId) == KT_ATTR_MASTER::Attack ? targetKind : 0;
	drawTargetMark(target, master.extraOffset);

	if(!isShowText)
		return;
	Label* label = child<Label>(labelTag);
	const bool hasText = !master.labelText.empty();
	// An effect without a text clears the label, or the line of the effect drawn before would
	// stay.
	label->setText(hasText ? manager.parseKtAttrAsTextByKeyVal(attribute, target, 1) : "");
	if(!hasText)
		return;
	// For an icon of 35 with no offset in the master data, the label's middle is at x 17.5 and y
	// 5.25 - 5 = 0.25.
	const Vec2 place = Vec2{0.5f, 0.15f} * iconSize().width + (master.labelOffset + labelOffset) * unit_;
	ViewHelper::setCenter(label, place.x, place.y);
}

void CommonKtAttrIcon::drawSubIcon(const KT_ATTR_KEY_VAL& attribute, std::string_view spec)
{
	// A name, and the place and the size of the picture.
	const std::vector<std::string> parts = VantoUtil::splitString(spec, "+");
	// The order is name, x, y, width, height: "pg+8+9+18+18" picks the name by the effect's value
	// and puts a picture of 18 by 18 at (8, 9) from the middle. With fewer than five parts the
	// second picture is hidden.
	const bool isShown = parts.size() >= 5;
	child(subTag)->setVisible(isShown);
	if(!isShown)
		return;
	const auto number = [&](size_t index) { return static_cast<float>(VantoUtil::toInt(parts[index])); };
	const std::string frame = subFrame(parts[0] == chosen ? parseSubIconName(attribute) : std::string_view(parts[0]));
	place(subTag, frame, {number(3), number(4)}, {number(1), number(2)});
}

void CommonKtAttrIcon::drawTargetMark(int targetKind, Vec2 offset)
{
	// Kinds outside the table get an empty mark, which hides the picture, as do the unnamed kinds.
	// Kind 3 shows "split" at 18 by 18.
	const TargetMark mark = targetKind > 0 && targetKind < std::ssize(targetMarks)
								? targetMarks[static_cast<size_t>(targetKind)]
								: TargetMark{};
	child(targetTag)->setVisible(!mark.name.empty());
	if(!mark.name.empty())
		place(targetTag, subFrame(mark.name), mark.size, offset);
}

void CommonKtAttrIcon::place(int tag, std::string_view frame, Size size, Vec2 offset)
{
	Sprite* picture = child<Sprite>(tag);
	ViewHelper::reDrawImageForSpriteSheet(picture, frame);
	ViewHelper::setScale(picture, size.width * unit_, size.height * unit_);
	const Vec2 middle = Vec2{0.5f, 0.5f} * iconSize().width + offset * unit_;
	ViewHelper::setCenter(picture, middle.x, middle.y);
}

void CommonKtAttrIcon::reDrawIconAsUnknown()
{
	// Hides the second picture and the target mark, too; the label is left to the next line.
	reDrawIconByName("bt_attr_hatena.png");
	child(labelTag)->setVisible(false);
}

void CommonKtAttrIcon::reDrawIconByName(std::string_view frame)
{
	// Takes the whole name of a frame; no prefix or ending is added here.
	setVisible(true);
	getMainImage()->setVisible(true);
	child(subTag)->setVisible(false);
	child(targetTag)->setVisible(false);
	reDrawPicture(mainTag, frame);
}

Sprite* CommonKtAttrIcon::getBgRect() const
{
	return child<Sprite>(backTag);
}

Sprite* CommonKtAttrIcon::getRectFrame() const
{
	return child<Sprite>(frameTag);
}

Sprite* CommonKtAttrIcon::getMainImage() const
{
	return child<Sprite>(mainTag);
}
