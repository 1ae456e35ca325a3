#pragma once

#include "AlphaLayer.h"

#include <array>
#include <map>
#include <set>

class CommonTargetCursorRing;
class HomeSDCharaView;
class HomeSdCharaHnFukidashi;
struct Offering;

// The companions at home. Normally they stand about on the floor; for offerings they come into the room below, six at a
// time, and one of them is given the spirit tools.
class HomeCharaLayer : public AlphaLayer, public VantoCallBack
{
public:
	// With the character's id, the levels, and the hit points, attack and defence that they bring.
	static constexpr Event<int, int, int, int, int> levelUp = "onHomeCharaLvUp";
	// With the amount, and from where it comes.
	static constexpr Event<int, int, int> obtainMoney = "onHomeCharaObtainMoney";
	// With who can't grow any further.
	static constexpr Event<int> highestLevel = "drawMaxLvAlert";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	void update() override;

	// 0 when nobody is there.
	int checkCharaTouch(Vec2 point) const;
	void execNormalTouchAction(int charaId);
	// One for each visit.
	void setSuperModeChara(int charaId, bool isAnimated);
	HomeSDCharaView* getCharaView(int charaId) const;

	// --- Offerings.
	void gotoHounouMode();
	void finishHounouMode();
	bool isInHounouMode() const { return isInRoom_; }
	// Chooses who is next, or the other six.
	void onHnFeedCharaTouched(Vec2 point);
	void execPutHnInst(int itemId);
	int targetCharaId() const { return target_; }
	void setHnTargetCharaId(int charaId);
	bool isHnTargetMaxLv() const;
	void onHnTargetCharaFullError();
	// Everybody to where the page has them, and the target to somebody of it.
	void reDrawAllChara();
	// It points to the other page.
	void reDrawSwitchCursor();
	void playInstResultVoice(int charaId, int reaction);
	void unloadHnUsedVoice();
	void drawHnEmotionEffect(int charaId, int kind);

private:
	// The first six, or the others.
	bool isOnPage(int charaId) const { return isSecondPage_ == (charaId > 6); }
	int firstOnPage() const;
	void moveAll();
	void playCursor();
	void checkTarget();
	void switchPage();
	static Vec2 placeOfExperience(const HomeSDCharaView& target);
	void showOffering(HomeSDCharaView& target, const Offering& offering);
	void showMessage(const HomeSDCharaView& target, std::string_view text);

	std::map<int, HomeSDCharaView*> characters_;
	int superCharaId_ = 0;
	int target_ = 0;
	bool isInRoom_ = false;
	bool isSecondPage_ = false;
	int blinkFrame_ = 0;
	int switchRest_ = 0;

	CommonTargetCursorRing* cursor_ = nullptr;
	HomeSdCharaHnFukidashi* bubble_ = nullptr;
	Sprite* pageCursor_ = nullptr;

	// What somebody said last, so that nobody stammers.
	struct PREV_HN_VOICE_INFO
	{
		int soundId = 0;
		double time = 0;
		int kind = 0;
	};
	std::map<int, PREV_HN_VOICE_INFO> voices_;
	// Three for each kind, spoken in turn.
	std::map<int, std::array<std::string, 9>> cues_;
	int voiceVariant_ = 0;
	std::set<std::string> playedVoices_;
};
