#pragma once

#include "AlphaLayer.h"

#include <array>

// What stands in the garden of the first home: buildings, plants, birds. Each is placed by its upper left corner.
class Home_Bg_ObjBase : public AlphaLayer
{
public:
	static constexpr int count = 9;

	// Empty for a number that nothing has.
	static Ref<Home_Bg_ObjBase> creteBgObject(int objType);
	virtual bool init(Size size);
	void setOriginPos(Vec2 place);
};

// One picture, or nothing.
class Home_Bg_SimpleImage : public Home_Bg_ObjBase
{
public:
	explicit Home_Bg_SimpleImage(std::string_view picture) : picture_(picture) {}
	bool init(Size size) override;

private:
	std::string_view picture_;
};

// How a building glows from within.
struct SlowGlow
{
	explicit SlowGlow(int delay) : frame_(-delay) {}
	// Once a frame; the opacity.
	int step();

private:
	int frame_ = 0;
	int opacity_ = 0;
};

// The shop, with light in its windows.
class Home_Bg_Purchase : public Home_Bg_ObjBase
{
public:
	bool init(Size size) override;
	void update() override;

private:
	SlowGlow light_{10};
	Node* glow_ = nullptr;
};

// The hall for practice, with a lantern.
class Home_Bg_Dojo : public Home_Bg_ObjBase
{
public:
	bool init(Size size) override;

private:
	void startChochinAnim();

	Node* fire_ = nullptr;
};

// The temple that takes the offerings. A glow rises from its ground and fades, again and again.
class Home_Bg_HounouTemple : public Home_Bg_ObjBase
{
public:
	bool init(Size size) override;
};

// Where the way out of the shrine begins: a gate with fires and a shaft of light.
class Home_Bg_LeaveGate : public Home_Bg_ObjBase
{
public:
	bool init(Size size) override;

private:
	void startFireAnim();

	std::array<Node*, 2> fires_ = {};
};

// One bird that sits still, somewhere near the line of the backgrounds.
class Home_Bg_Bird : public Home_Bg_ObjBase
{
public:
	bool init(Size size) override;
	void initBird();
};

// Birds that hop about and now and then fly away.
class Home_Bg_Flock : public Home_Bg_ObjBase, public VantoCallBack
{
public:
	// What they do after a section of their animation, and what after its third time.
	struct Step
	{
		std::string_view section;
		std::string_view next;
		std::string_view afterThree;
		// Otherwise they rest before it.
		bool isAtOnce = false;
	};
	struct Flock
	{
		std::string_view file;
		Vec2 place;
		std::array<Step, 6> steps;
	};

	explicit Home_Bg_Flock(const Flock& flock) : flock_(flock) {}
	bool init(Size size) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	const Flock& flock_;
	std::array<int, 6> counts_ = {};
};
