#pragma once

#include "BaseScene.h"

// Plays one tea talk in a room that is only its stage: a tale that is read again, or a memory of the tea party. It
// leads back to where it was chosen.
class MtgPlayScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	enum Tag
	{
		RoomTag = 1,
		TalkTag,
		CoverTag,
		TitleTag,
	};

	bool isMemory() const;
	std::string scriptPath() const;
	void addRoom();
	void openMemory();
	void onTitleShown();
	void onChangeBackground(int background);
	void leave();

	int eventCase_ = 0;
	// Of the tale or the memory.
	int id_ = 0;
	bool isLeaving_ = false;
};
