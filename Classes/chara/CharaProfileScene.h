#pragma once

#include "BaseScene.h"

class CharaProfileFooter;
struct CompanionStory;

// A companion's own room: its stories, and what it has answered to questions.
class CharaProfileScene : public BaseScene
{
public:
	// What takes longest to load.
	static std::vector<std::string> sheets(const std::vector<int>& arguments);
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void drawBackground();
	void drawPortrait();
	void drawName();
	void drawContent();
	void onBackFromStory();

	void onFooter(int choice);
	void goBack();
	void switchViewMode(bool showsStories);
	void onSwitchOctPage();
	bool isWithoutTwin() const;

	void drawStoryDialog(int number);
	void drawStory_LockedDialog(int level);
	void drawUkyoError();
	void drawBonus();
	void drawBonus_LockedDialog();
	void drawFestivals();

	void playCharaEvent(const CompanionStory& story);
	void playFesEvent(const std::string& path);
	void leaveForStory(int eventCase, std::string_view path);
	void gotoStory();
	void onProfileVoice(std::string_view voice);

	int charaId_ = 0;
	// The grid has the stories of a thousand years ago, not those of the bond.
	bool isHeian_ = false;
	bool showsStories_ = true;
	int voiceSoundId_ = 0;
	Node* content_ = nullptr;
	CharaProfileFooter* footer_ = nullptr;
};
