/*
 * Shows a character's name, sign, strength, defence marks and level on a paper card. init() lays
 * out the pictures and, from one table, the labels without text; reDraw() then fetches the values
 * of a character from CharaManager and writes them into the labels. The tags tie the two together:
 * a label is found again only by its tag. reDrawSingleParamLabel() overwrites one value without
 * asking the manager.
 */
#include "CharaStatusView.h"

#include "CharaManager.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>
#include <map>

namespace {
constexpr Size size = {270, 70};
constexpr Vec2 middle = {0.5f, 0.5f};
// With this anchor a text keeps its left edge and grows to the right, so the rows for level,
// health and attack stay aligned however many digits they have.
constexpr Vec2 corner = {0, 1};
constexpr Colour ink = {50, 50, 50};
constexpr Colour violet = {80, 50, 120};
constexpr Colour faded = {100, 80, 100};

// getObject() hands out children by these numbers, so renumbering them changes what its callers
// get.
enum Tag
{
	Face = 0,
	Name = 1,
	Sign = 2,
	SignReading = 3,
	HpText = 4,
	AttackText = 5,
	DefenceText = 6,
	FirstMark = 7,
	SecondMark = 8,
	ThirdMark = 9,
	LevelText = 10,
	Experience = 11,
	NextExperience = 12,
};

struct ValueLabel
{
	int tag = 0;
	float scale = 1;
	Vec2 anchor;
	Colour colour;
	int opacity = 255;
	Vec2 place;
};

// Heights count from the bottom: level, health and attack stand at 52, 37 and 22, one row every 15
// points. Experience at 51 and NextExperience at 42 are the two halves of the fraction whose bar
// init() puts at 47.
constexpr std::array labels = {
	ValueLabel{Name, 0.3f, middle, ink, 255, {8, 35}},
	ValueLabel{Sign, 2, middle, violet, 110, {237, 33}},
	ValueLabel{SignReading, 0.3f, middle, violet, 110, {208, 38}},
	ValueLabel{HpText, 0.45f, corner, ink, 255, {74, 37}},
	ValueLabel{AttackText, 0.45f, corner, ink, 255, {74, 22}},
	ValueLabel{DefenceText, 0.45f, middle, ink, 255, {168, 45}},
	ValueLabel{FirstMark, 0.42f, middle, ink, 255, {148.5f, 18}},
	ValueLabel{SecondMark, 0.42f, middle, ink, 255, {169, 18}},
	ValueLabel{ThirdMark, 0.42f, middle, ink, 255, {189.5f, 18}},
	ValueLabel{LevelText, 0.45f, corner, ink, 255, {74, 52}},
	ValueLabel{Experience, 0.32f, middle, faded, 255, {120, 51}},
	ValueLabel{NextExperience, 0.32f, middle, faded, 255, {120, 42}},
};

std::string withWord(std::string_view word, int value)
{
	// The word becomes a string first, since a string_view can't be joined with + here. "体力" and
	// 120 give "体力：120", with a full-width colon.
	return std::string(word) + "：" + std::to_string(value);
}
}

bool CharaStatusView::init(const Options& options)
{
	// Two of the draw types show the face; any other value leaves out both the face and the name.
	const bool hasFace = options.drawType == WithFace || options.drawType == WithFaceToo;
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = "Images/chara_status/chara_status_paper_bg.png", .size = size, .origin = {0, 70}});
	if(hasFace)
		put({.view = create<FaceCharaView>({.size = 50}), .origin = {10, 58}, .tag = Face});
	put({.picture = "Images/chara_status/chara_status_paper_frame.png", .size = size, .origin = {0, 70}});
	// A dash as the bar of a fraction. A longer one would run into the level beside it.
	Node* bar = put({.text = "-", .font = fonts::styled, .fontScale = 0.8f, .centre = {120, 47}, .colour = faded});
	// Stretches the dash to 2.2 times its width and flattens it to 0.3 of its height, which makes
	// a thin line of it.
	bar->setScale(2.2f, 0.3f);
	put({.picture = "Images/chara_status/chara_detail_dfc_cell.png", .size = {65, 46}, .origin = {136, 55}});
	for(const ValueLabel& label : labels)
		if(label.tag != Name || hasFace)
			put({.font = fonts::styled,
				.fontScale = label.scale,
				.origin = label.place,
				.anchor = label.anchor,
				.colour = label.colour,
				.opacity = label.opacity,
				.tag = label.tag,
				.z = 0});
	return true;
}

void CharaStatusView::reDraw(int charaId)
{
	charaId_ = charaId;
	CharaManager& characters = CharaManager::sharedManager();
	const CHARA_MASTER_BASE_INFO& base = characters.getCharaBaseInfo(charaId);
	const BATTLE_TRI_INFO strength = characters.getCharaTriInfo(charaId);
	// Missing when the card was made without a face.
	if(auto* face = child<FaceCharaView>(Face))
		face->reDrawChara(charaId);
	// Keyed by tag, so a new label needs an entry here as well as one in the table above, or it
	// stays empty.
	const std::map<int, std::string> texts = {
		{Name, VantoUtil::createVerticalJPString(CharaManager::getCharaNameFromId(charaId))},
		{Sign, CharaManager::getCharaZulName(charaId, false)},
		{SignReading, VantoUtil::createVerticalJPString(CharaManager::getCharaZulName(charaId, true))},
		{HpText, withWord("体力", strength.hp)},
		{AttackText, withWord("攻撃", strength.atk)},
		{DefenceText, withWord("守り", strength.dfc)},
		{FirstMark, CharaManager::converDfcValueToJp(base.defParam1)},
		{SecondMark, CharaManager::converDfcValueToJp(base.defParam2)},
		{ThirdMark, CharaManager::converDfcValueToJp(base.defParam3)},
		{LevelText, withWord("Lv", base.loveLevel)},
		{Experience, std::to_string(base.loveExp)},
		{NextExperience, std::to_string(base.nextLvExp)},
	};
	// The name's label doesn't exist on a card without a face, so its text is skipped.
	for(const auto& [tag, text] : texts)
		if(Label* label = child<Label>(tag))
			label->setText(text);
}

void CharaStatusView::reDrawSingleParamLabel(int kind, int value, bool animated)
{
	// Ties the caller's kinds to the tags, which are numbered differently: Level is 7 as a kind,
	// but its label has tag 10. A kind without a row changes nothing.
	struct Row
	{
		int kind = 0;
		int tag = 0;
		std::string_view word;
	};
	static constexpr std::array rows = {
		Row{Hp, HpText, "体力"}, Row{Attack, AttackText, "攻撃"}, Row{Level, LevelText, "Lv"}};
	for(const Row& row : rows)
		if(row.kind == kind)
		{
			Label* label = child<Label>(row.tag);
			// The value is only shown, not stored; the next reDraw() replaces it with the
			// manager's.
			label->setText(withWord(row.word, value));
			if(animated)
				GameViewUtil::execInitSlideAnim(label, false, 0.2f, 0);
		}
}
