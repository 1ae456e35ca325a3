#pragma once

#include "AlphaLayer.h"

#include <string>

// The landscape behind the board, under a veil. It changes with the party's way.
class QuestFieldBgView : public AlphaLayer
{
public:
	bool init();
	// Nothing happens for the one that is shown.
	void switchBg(std::string_view name);

private:
	void initBg(std::string_view name);
	Node* addPicture(int opacity);

	std::string name_;
	Node* picture_ = nullptr;
};
