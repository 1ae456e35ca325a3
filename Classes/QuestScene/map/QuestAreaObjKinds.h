#pragma once

#include "QuestAreaObj.h"

// One class for each thing that can stand on a square.

// Hovers over its shadow; two auras swell and fade in turn behind it.
class HoveringAreaObj : public QuestAreaObjBase
{
protected:
	// What hovers; its parts stand on its lower edge.
	void hover();
	Node* addToFigure(std::string_view frame, Size size, Colour colour);
	void addAuras(std::string_view frame, Size size, Colour colour, Vec2 growth);

private:
	Node* figure_ = nullptr;
};

// It grows darker and larger with the number of waves.
class QuestAreaObj_Enemy : public HoveringAreaObj
{
public:
	bool init(const Options& options);
};

class QuestAreaObj_Boss : public HoveringAreaObj
{
public:
	bool init(const Options& options);
};

class QuestAreaObj_PassingPoint : public HoveringAreaObj
{
public:
	bool init(const Options& options);
};

class QuestAreaObj_Treasure : public QuestAreaObjBase
{
public:
	struct Box
	{
		std::string_view name;
		Size size;
	};
	// By the kind of its square.
	static const Box& box(int kind);
	bool init(const Options& options);
};

// A closed bag.
class QuestAreaObj_Unknown : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};

class QuestAreaObj_Inn : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};

class QuestAreaObj_Goal : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};

class QuestAreaObj_Heal : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};

// Nothing to be seen but the word itself.
class QuestAreaObj_Kegare : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};

// Gives or takes spirit power.
class QuestAreaObj_SpSquare : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};

// One look for all curses.
class QuestAreaObj_Trap : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};

class QuestAreaObj_DebuffHeal : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};

class QuestAreaObj_SavePoint : public QuestAreaObjBase
{
public:
	bool init(const Options& options);
};
