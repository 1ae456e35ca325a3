#pragma once

#include "AlphaLayer.h"

#include <string_view>
#include <vector>

class GachaFeedMsg;
class KtMtgCharaView;

// Those who sit at the tea party: the player, and everybody who is in the memory that comes back. It also plays how
// that memory comes, up to the moment in which it is seen.
class GachaFeedLayer : public AlphaLayer
{
public:
	// Time for the guests' faces; it goes on with `onCharaCutiDone`.
	static constexpr Event<> showGuests = "drawGachaCharaCutIn";
	static constexpr Event<> memoryNears = "drawGachaMemoryReady";
	// With the memory.
	static constexpr Event<int> showMemory = "drawGachaMemory";

	struct Options
	{
		// The room's lower edge.
		int posY = 0;
		// Where bubbles are put, above whatever else is seen.
		Node* messages = nullptr;
	};
	bool init(const Options& options);
	void gotoExecMode(int memoryId);
	void onCharaCutiDone();
	// Its guests sit there at once.
	void onInitObjByGachaObjId(int memoryId);
	void seatGuests(const std::vector<int>& charaIds);
	// The player stays.
	void removeAll();

private:
	struct Guest
	{
		int charaId = 0;
		// Where the figure rests.
		Vec2 seat;
		KtMtgCharaView* figure = nullptr;
	};
	void createZuls(const std::vector<int>& charaIds);
	void appearZuls();
	void onAppearCharaWithEft();
	void onApperaGachaSweets();
	void greet();
	void tellWhoHasCome();
	void hostSays(std::string_view text, int motion);
	void greetInRow(const std::vector<Guest>& row, bool isBack);
	GachaFeedMsg* addMessage(Vec2 place);

	float posY_ = 0;
	int memoryId_ = 0;
	std::vector<Guest> guests_;
	KtMtgCharaView* host_ = nullptr;
	Node* guestLayer_ = nullptr;
	Node* sweetsLayer_ = nullptr;
	Node* messages_ = nullptr;
};
