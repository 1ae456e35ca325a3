#pragma once

#include "BaseScene.h"

#include <string>

class TextEventView;

// Where stories are played: one after the other as they name each other, and then on to wherever the reason for them
// leads.
class EventScene : public BaseScene
{
public:
	// What the story shows that was handed over.
	static std::vector<std::string> sheets(const std::vector<int>& arguments = {});
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	// What comes when the last story has ended.
	struct Exit;
	static const Exit exits[];
	struct Turn;
	static const Turn turns[];

	void createTextEventView(std::string path);
	TextEventView* player() const;
	void onStoryContinues(const std::string& name, int ending);
	void playNextEvent(const std::string& name, int ending);
	void coverChange(int ending);
	void recordOpening();
	void onAllFinish();
	void onFinishGachaChKtCapture();
	void leaveMusic(bool mayKeepIt);
	void drawDeveloperButtons();

	// --- Names that lead elsewhere than to another story.
	void turnToName();
	void turnToMovie();
	void turnToDemo();
	void turnToBattle();
	void turnToNextVersion();

	int eventCase_ = 0;
	// The folder of the stories that follow each other.
	std::string folder_;
	std::string eventName_;
	std::string context_;
};
