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
	// Both with the character.
	static constexpr Event<int> pressed = "onCharaButton";
	static constexpr Event<int> ktPressed = "onCharaKtButton";

	struct Options
	{
		// With a button for its cards, and its hit points as they are on the way.
		bool isInQuest = false;
	};
	bool init(const Options& options);
	void reDrawChara(int charaId, bool isMember);

private:
	void addGauge();

	bool isInQuest_ = false;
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
		// In a quest; otherwise only who has joined counts.
		bool isInQuest = false;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	// The party was changed elsewhere.
	void updateMemberIds();
	void reDrawTable();

	int rowCount() override { return static_cast<int>(charaIds_.size()); }
	float rowHeight(int index) override;
	Ref<TableCell> row(TableView& table, int index) override;

private:
	void onCharaSelected(int charaId);
	void onCharaSelected_AsKt(int charaId) { tell(ktChange, charaId); }
	void refuse(std::string_view why);
	void reDrawMember();

	bool isInQuest_ = false;
	// Row 0 is the lowest.
	std::vector<int> charaIds_;
	Party party_;
	TableView* table_ = nullptr;
	Label* names_ = nullptr;
};
