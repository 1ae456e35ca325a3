#pragma once

#include "AlphaLayer.h"

#include <vector>

class CreationRoomDefaultDummySet;
class CreationRoom_InstView;
class Sprite;

// The room in which tools are laid out for a tale, and the stage on which tea talks are played. What is in it moves by
// itself.
class CreationRoom : public AlphaLayer, public VantoCallBack
{
public:
	// From the sliding doors, and from a place's button with the tool that goes.
	static constexpr Event<> doorsClosed = {"onRoomExecAnimFusumaFinish"};
	static constexpr Event<int> toolCancelled = {"onCancelRoomItem"};
	static constexpr int places = 3;

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

	// Table, cushions and some of the companions, and above them the places for the tools.
	void createCreationSet();
	// Into the first free place. Nothing happens when there is none.
	void addMtgItemToRoom(int itemId);
	void removeInst(int itemId);
	std::vector<int> getInstIds() const;
	int getValidInstCount() const { return static_cast<int>(getInstIds().size()); }
	int getInstSpaceCount() const { return places - getValidInstCount(); }
	void resetAll();
	// Those with which tools are taken back.
	void enableButtons(bool enabled);

	// 0 to 17; the first three are those of the ages.
	void changeChatBg(int type);
	void setBgAllColor(Colour colour);

	// The doors slide shut, and open again.
	void gotoExecMode();
	void onCreationResult(bool isSuccess);
	// Without and with the furniture.
	void gotoChatMode();
	void finishChatMode();

private:
	Sprite* floor_ = nullptr;
	Sprite* wall_ = nullptr;
	CreationRoomDefaultDummySet* furniture_ = nullptr;
	View* toolLayer_ = nullptr;
	// All of them once there is a set, none before.
	std::vector<CreationRoom_InstView*> tools_;
};
