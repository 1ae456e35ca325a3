#pragma once

#include "BaseScene.h"
#include "CharaDetailPhrases.h"

class CharaDetailCharaView;
class CharaDetailPhraseView;
class CharaDetailStatusInfo_Haruno;
class CharaSuperModeView;
class CommonFooterBar;

// A visit to one of the companions: it speaks, shows what it has become, and leaks its power when it is its turn.
class CharaDetailScene : public BaseScene
{
public:
	// What takes longest to load.
	static std::vector<std::string> sheets(const std::vector<int>& arguments);
	// The twins take turns with each visit, but not for whoever comes back from one of its rooms.
	static void comeBackTo(int charaId);
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;
	bool onTouchBegan(const Touch& touch) override;
	void onTouchMoved(const Touch& touch) override;
	void onTouchEnded(const Touch& touch) override;

	int charaId() const { return charaId_; }
	// Of either age.
	bool checkUnReadKizunaStory() const;
	// To its own room, and to where it is fed.
	void drawCharaAbilityDetail();
	void drawCharaFoodMode();

private:
	void addFooter();
	void startSuperMode();
	void onFinishSuperMode();
	void drawSomeMessage(float delay);
	void say(const CHARA_DETAIL_PHRASE_INFO& phrase, float delay = 0);
	void onFooter(std::string_view key);
	void leaveFor(SceneId scene);
	void tellWhyNot(std::string_view text, int height = 150);

	// --- 春乃's power.
	void drawHarunoFeedView();
	void execHarunoFeed();
	void drawTale(int taleId);
	void onHarunoFeed_Finish();

	int charaId_ = 0;
	std::vector<CHARA_DETAIL_PHRASE_INFO> phrases_;
	int lastPhraseNo_ = -1;
	Vec2 touchBeganPos_;
	bool isTouchEnabled_ = true;
	Node* background_ = nullptr;
	CharaDetailCharaView* portrait_ = nullptr;
	CharaDetailPhraseView* window_ = nullptr;
	CharaSuperModeView* leak_ = nullptr;
	CommonFooterBar* footer_ = nullptr;
	// Null for everybody else.
	CharaDetailStatusInfo_Haruno* harunosStatus_ = nullptr;
};
