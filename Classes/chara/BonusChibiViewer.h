#pragma once

#include "BonusViewer.h"

#include <vector>

class MiniCharaFlashView;

// A companion's small figure in a room, with buttons that change its eyes, its mouth and what it does.
class BonusChibiViewer : public BonusViewer
{
public:
	static constexpr Event<> closed = "onCloseBonusChibiViewer";

	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);

protected:
	const Event<>& closeEvent() const override { return closed; }

private:
	struct State
	{
		int id = 0;
		std::string_view name;
	};
	// What one button goes through, again and again.
	struct Cycle
	{
		std::string_view title;
		std::vector<State> states;
		void (MiniCharaFlashView::*show)(int state) = nullptr;
		size_t index = 0;
		Label* label = nullptr;
	};

	void drawRoom();
	void addCycle(Cycle cycle, Vec2 button);
	void onButton(size_t number);
	static void reDrawLabel(const Cycle& cycle);

	float rise_ = 0;
	std::vector<Cycle> cycles_;
	MiniCharaFlashView* figure_ = nullptr;
};
