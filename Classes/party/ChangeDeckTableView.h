#pragma once

#include "AlphaLayer.h"
#include "Party.h"
#include "TableView.h"

class AnimationGaugeView;
class Button;
class FaceCharaView;
class KtCardLine;
class Label;

// One who may come along: its cards, its hit points, and the button that takes it in or out.
class ChangeDeckTableViewCell_Parts : public AlphaLayer
{
public:
	enum DrawType
	{
		// On the way: with the hit points as they are there, a button for the cards, and who is in the party.
		InQuest = 0,
		// The same, lower and without that button.
		InQuestPlain = 1,
		// Only who has joined counts.
		AtHome = 2,
	};
	// Both with the character.
	static constexpr Event<int> pressed = "onCharaButton";
	static constexpr Event<int> ktPressed = "onCharaKtButton";

	struct Options
	{
		int drawType = AtHome;
	};
	bool init(const Options& options);
	void reDrawChara(int charaId, int drawType, bool isMember);
	int charaId() const { return charaId_; }

private:
	void addGauge();

	int charaId_ = 0;
	Node* band_ = nullptr;
	Label* bigName_ = nullptr;
	FaceCharaView* face_ = nullptr;
	KtCardLine* cards_[2] = {};
	Node* shade_ = nullptr;
	AnimationGaugeView* gauge_ = nullptr;
	Label* hp_ = nullptr;
	Label* level_ = nullptr;
	Button* button_ = nullptr;
	Node* ktButton_ = nullptr;
};

// The list from which the party is made. Each change is saved at once.
class ChangeDeckTableView : public AlphaLayer, public VantoCallBack, public TableSource
{
public:
	// All with the character.
	static constexpr Event<int> memberAdded = "onDeckMemberAdd";
	static constexpr Event<int> memberRemoved = "onDeckMemberRemove";
	static constexpr Event<int> ktChange = "onDeckMemberKtChange";

	struct Options
	{
		// Who may be listed, from the top.
		std::vector<int> validMember;
		int drawType = ChangeDeckTableViewCell_Parts::AtHome;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	bool isDeckMember(int charaId) const { return party_.contains(charaId); }
	// The party was changed elsewhere.
	void updateMemberIds();
	void reDrawTable();
	// To the next way of drawing. Rows keep the buttons with which they were made.
	void switchDrawType();

	int rowCount() override { return static_cast<int>(charaIds_.size()); }
	float rowHeight(int index) override;
	Ref<TableCell> row(TableView& table, int index) override;

private:
	float roomBelow(int index) const;
	void onCharaSelected(int charaId);
	void onCharaSelected_AsKt(int charaId) { tell(ktChange, charaId); }
	void refuse(std::string_view why);
	void reDrawMember();

	int drawType_ = ChangeDeckTableViewCell_Parts::AtHome;
	// Row 0 is the lowest.
	std::vector<int> charaIds_;
	Party party_;
	TableView* table_ = nullptr;
	Label* names_ = nullptr;
};
