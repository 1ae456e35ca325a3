/*
 * Sets a table with two cushions and seats up to three companions, drawn at random from those who
 * have joined. Two frame counters in update drive them: when untilTalk_ runs out, speak picks one
 * of them and sets both counters anew. Updates run only when somebody is seated, and speak relies
 * on that, as it draws from seated_.
 */
#include "CreationRoomDefaultDummySet.h"

#include "CharaManager.h"
#include "CharaPortrait.h"
#include "MiniCharaFlashView.h"
#include "Random.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

namespace {
// Motions of the small figures.
constexpr int sits = 6;
constexpr int speaksSitting = 7;

struct Furniture
{
	std::string_view table;
	std::string_view cushion;
};

constexpr std::array<Furniture, WorldLine::count> furniture = {{
	{"mi_wood_table.png", "mi_zabuton.png"},
	{"mi_wood_table_v2.png", "mi_zabuton_v2.png"},
	{"mi3_wood_table.png", "mi_zabuton.png"},
}};

struct Seat
{
	Vec2 place;
	int z = 0;
};

// Beside the table, and the last one behind it.
constexpr std::array seats = {Seat{{70, 95}, 5}, Seat{{250, 95}, 6}, Seat{{160, 110}, 1}};

// A number below count, which must not be 0, since the remainder would then be undefined.
int upTo(size_t count)
{
	return Random::next() % static_cast<int>(count);
}
}

bool CreationRoomDefaultDummySet::init()
{
	ViewHelper::setContentSize(this, 320, 100);
	untilTalk_ = upTo(30) + 10;
	const Furniture& pictures = VantoGameData::ofWorldLine(furniture);
	const std::string folder = "Images/mtg_items/";
	const std::string table = folder + std::string(pictures.table);
	const std::string cushion = folder + std::string(pictures.cushion);
	put({
		{.picture = table, .size = {112, 56}, .centre = {160, 60}, .z = 2},
		{.picture = cushion, .size = {72, 24}, .centre = {70, 60}, .z = 3},
		{.picture = cushion, .size = {72, 24}, .centre = {250, 60}, .z = 4},
	});
	// Of those who have joined; at first there may be fewer than seats.
	std::vector<int> here = CharaManager::getValidGameCharaList();
	for(const Seat& seat : seats)
	{
		if(here.empty())
			break;
		// Nobody sits twice: the chosen one is erased from the list once the figure is made, and
		// the iterator is not used after that.
		const auto chosen = here.begin() + upTo(here.size());
		MiniCharaFlashView* figure = put<MiniCharaFlashView>(
			{.view = create<MiniCharaFlashView>({.charaId = *chosen, .drawScale = 0.6f, .isExMiniSize = true}),
				.centre = seat.place,
				.z = seat.z});
		here.erase(chosen);
		// seated_ holds those placed before: the first is never turned, the second is, the third
		// by chance.
		const bool isLeft = seated_.empty();
		const bool isBehind = seated_.size() == 2;
		figure->flipCharaView(!isLeft && (!isBehind || upTo(2) == 1));
		figure->setPlaySpeed(0.5f);
		figure->onFadeIn(false);
		figure->execMotion(sits);
		figure->setCharaEye(CharaPortrait::NormalEye);
		seated_.push_back(figure);
	}
	setUpdating(!seated_.empty());
	return true;
}

void CreationRoomDefaultDummySet::update()
{
	if(--untilTalk_ == 0)
		speak();
	// The eyes are back long before the next turn, 30 frames against at least 120, so speaker_ is
	// still the one who spoke. Before the first turn the counter is 0 and the null pointer is not
	// touched.
	if(untilEyes_ > 0 && --untilEyes_ == 0)
		speaker_->setCharaEye(CharaPortrait::NormalEye);
}

void CreationRoomDefaultDummySet::speak()
{
	constexpr std::array eyes = {CharaPortrait::ClosedEye, CharaPortrait::NarrowEye, CharaPortrait::SmilingEye};
	untilTalk_ = upTo(30) + 120;
	untilEyes_ = 30;
	speaker_ = seated_[static_cast<size_t>(upTo(seated_.size()))];
	speaker_->execMotion(speaksSitting);
	speaker_->setCharaEye(eyes.at(static_cast<size_t>(upTo(eyes.size()))));
}
