#pragma once

#include "KotodamaRecords.h"
#include "KtAttribute.h"
#include "Party.h"

#include <array>
#include <map>
#include <vector>

// The ring of word-spirits by its rules: five places with two pieces each, what each costs, and what lies on them.
class KtReel
{
public:
	static constexpr int places = Party::size;
	static constexpr int pieceCount = 2 * places;
	static constexpr float pieceDegrees = 360.0f / pieceCount;
	static constexpr float placeDegrees = 2 * pieceDegrees;

	static constexpr int costUpFactor = 5;

	struct Piece
	{
		int ktId = 0;
		int cost = 0;
		int charaId = 0;
		// Whoever was stopped before may strengthen its card.
		bool canBeCheered = false;
		bool isUsed = false;
	};

	// What came of stopping the needle.
	struct Stop
	{
		enum Kind
		{
			// Nothing was under the needle, or it couldn't be used.
			Missed,
			Fixed,
			Poisoned,
			HealsEnemies,
		};
		Kind kind = Missed;
		int ktId = 0;
		int charaId = 0;
		int cost = 0;
	};

	KtReel() = default;
	explicit KtReel(const Party& party);

	const Piece& piece(int index) const { return pieces_[static_cast<size_t>(index)]; }
	// Of a character; 0 for who isn't here.
	int placeOf(int charaId) const;
	std::vector<int> charaIds() const;
	static int pieceAt(float degrees);

	// --- A turn.
	void beginTurn();
	Stop stopAt(int index, int money);
	// The last one who was stopped, and the one before; 0 is nobody.
	int lastActor() const { return actors_.empty() ? 0 : actors_.back(); }
	int prevActorStackCharaId() const;
	// The pieces on which the last actor would cheer.
	std::vector<int> cheeredPieces() const;

	// --- Costs.
	int costOf(int index) const;
	bool isAllKtInvalid(int money) const;

	// --- The dead.
	// False when it is so already.
	bool setCharaInValidState(int charaId, bool invalid);

	// --- Debuffs, and guards that take up one each.
	bool hasDebuff(int charaId, int debuff) const;
	bool checkIsSomeDebuff(int debuff) const;
	bool isWeakKtLevel(int ktId) const;
	// The kind of debuff that a guard can stop.
	static int guardKind(int debuff)
	{
		return debuff >= KtAttribute::Defiles && debuff <= KtAttribute::Weakens ? debuff - KtAttribute::Defiles + 1 : 0;
	}
	struct DebuffOutcome
	{
		bool isGuarded = false;
		// There was somebody to choose from.
		bool hadTargets = false;
		// Those who didn't carry it yet.
		std::vector<int> affected;
	};
	DebuffOutcome receiveDebuff(const KT_ATTR_KEY_VAL& debuff);
	void clearReelDebuff() { debuffs_.clear(); }
	void receiveGuard(const KT_ATTR_KEY_VAL& guard);
	// Their kinds, ascending.
	std::vector<int> guards() const { return guards_; }

private:
	bool isInvalid(int charaId) const;
	bool ownsAttack(int charaId) const;

	std::array<Piece, pieceCount> pieces_;
	std::vector<int> invalid_;
	std::vector<int> actors_;
	std::map<int, std::vector<int>> debuffs_;
	std::vector<int> guards_;
};
