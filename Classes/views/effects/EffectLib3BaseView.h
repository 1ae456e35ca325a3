#pragma once

#include "AlphaLayer.h"
#include "EffectLib3Manager.h"

// Plays a composite effect: blocks of commands that make things, move them and let them go, each at its time. What
// the effect makes are children of the view, found by their numbers.
class EffectLib3BaseView : public AlphaLayer
{
public:
	// The effect is over; with the number that was given for it, and only when one was.
	static constexpr Event<int> finishSomeEffect = "onFinishSomeEffect";
	// Two numbers of the effect's own, behind the view.
	static constexpr Event<EffectLib3BaseView*, int, int> someEvent = "onEffectSomeEvent";
	static constexpr Event<EffectLib3BaseView*, int, int> forceHit = "onEffectForceHit";

	// An object's tag is its number more than this.
	static constexpr int objectTag = 10100;

	struct Options
	{
		// Names an effect that the manager holds.
		std::string_view filePath;
		// Logical points; an effect with a frame of its own has both in its middle.
		Vec2 startPos;
		Vec2 targetPos;
		// Stretches its time.
		float tweakSpeed = 1;
		// Otherwise it waits for `onStart`.
		bool isAutoLoop = true;
	};
	bool init(const Options& options);
	void onStart(float delay = 0);
	void update() override;
	void execCallBack(int callbackId);
	float getEffectSpeed() const { return EffectLib3Manager::getPlaySpeed() * tweakSpeed_; }
	// Null when there is none; 0 is the view itself.
	Node* getTargetViewFromTagId(int objectId);
	void setFinishEventId(int id) { finishEventId_ = id; }

	// Seconds for a way at a speed in engine points a frame; without speed it takes none.
	static float calcEstimateMoveSpeed(float speed, Vec2 from, Vec2 to);

	bool isFullScreen() const;
	bool isRemovable() const { return removable_; }
	// Whether every timeline has begun.
	bool isAllEffectFinish() const;
	// Over with the next frame.
	void removeCallBack() { removable_ = true; }
	void execRemove();
	void forceRemove(bool withFade);
	// No timeline begins until the wait is cancelled. An effect waits once at most.
	void forceWait();
	void cancelWait();
	void cancelWaitWithDelay(float seconds);
	// From now on the effect doesn't jump back in time.
	void onFinishLoop() { loopCount_ = loopsEnded; }
	// The objects stand still; the timelines go on.
	void pauseAllEffects(bool pause);

protected:
	virtual void onFinishEffect();
	virtual int getLauncherCharaId() const { return 0; }
	// For effects that play others, between two places.
	virtual void funcCallEffectForChild(std::string_view, Vec2, Vec2) {}

	// --- Commands that other kinds of effects may give a meaning of their own.
	virtual void funcImage(ScriptArguments& arguments);
	virtual void funcRegisterHit(ScriptArguments&) {}
	virtual void funcRemoveHit(ScriptArguments&) {}
	virtual void funcHitEffect(ScriptArguments&) {}
	virtual void funcForceHit(ScriptArguments& arguments);
	virtual void funcSomeEvent(ScriptArguments& arguments);
	virtual void funcWaitTime(ScriptArguments&) { forceWait(); }

	// --- What other kinds of effects may set.
	Colour imageColor;
	std::map<int, Colour> customColorTable;
	Vec2 thirdPos;
	// Turns things the other way round.
	bool flipX = false;
	// Draws what stands lower in front.
	bool sortChildrenZ = false;

private:
	static constexpr int loopsEnded = -1;

	struct Timeline
	{
		const EFFECT_LIB3_BLOCK* block = nullptr;
		bool started = false;
		// Also before a jump back in time.
		bool everStarted = false;
	};
	enum class Wait
	{
		Never,
		Waiting,
		Cancelled,
	};
	static const ScriptAct<EffectLib3BaseView> acts[];

	void loadEffectDataFromBuffer(std::string_view filePath);
	void startTimelines();
	void playOneTimeLineEffect(const EFFECT_LIB3_BLOCK& block);
	void onAnimSectionEnd(int animationId);

	// --- What commands are made of.
	float readSeconds(ScriptArguments& arguments) const;
	// Relative to the start, the target or other objects; engine points.
	Vec2 readPos(ScriptArguments& arguments);
	// Factors by which an object grows.
	Vec2 readSize(ScriptArguments& arguments, const Node& scaled);
	Vec2 basePlace(int kind) const;
	ActionPtr createCallBack(ActionPtr action, int callbackId);
	// Runs when the block's last command is done.
	void queue(int objectId, ActionPtr action, int callbackId = 0);
	// Adds it under its number, if it has one.
	void addObject(const Ref<Node>& object, int objectId);
	void addImage(std::string_view path, ScriptArguments& arguments, bool isImage);
	void moveFor(int objectId, Node& object, Vec2 destination, float seconds, bool faces, int callbackId);
	// Vanishes while it comes near.
	void fadeOnArrival(int objectId, float seconds, float fadeSeconds);
	void moveInCurve(int objectId, Node& object, Vec2 way, float seconds, Vec2 bends, bool faces, int callbackId);
	void rotate(int objectId, Node& object, float seconds, float angle, int callbackId);
	float mirrored(float angle) const { return flipX ? -angle : angle; }

	// --- The commands.
	void funcPlayEffect(ScriptArguments& arguments);
	void funcCharaImage(ScriptArguments& arguments);
	void funcDummyObj(ScriptArguments& arguments);
	void funcFade(ScriptArguments& arguments);
	void funcFadeFlush(ScriptArguments& arguments);
	void funcMoveTo(ScriptArguments& arguments);
	void funcMoveFor(ScriptArguments& arguments);
	void funcBezierFor(ScriptArguments& arguments);
	void funcBezierTo(ScriptArguments& arguments);
	void funcChangeColor(ScriptArguments& arguments);
	void funcCustomColor(ScriptArguments& arguments);
	void funcRotateTo(ScriptArguments& arguments);
	void funcRotateVec(ScriptArguments& arguments);
	void funcScaleTo(ScriptArguments& arguments);
	void funcCallEffect(ScriptArguments&) {}
	void funcRemove(ScriptArguments& arguments);
	void funcRemoveImage(ScriptArguments& arguments);
	void funcSetPos(ScriptArguments& arguments);
	void funcSetAnchor(ScriptArguments& arguments);
	void funcFlip(ScriptArguments& arguments);
	void funcTimeBack(ScriptArguments& arguments);
	void funcZTag(ScriptArguments& arguments) { zTag_ = arguments.number(); }
	void funcTexRect(ScriptArguments& arguments);

	// Held, so that the manager may forget it meanwhile.
	EffectLib3Manager::Effect effect_;
	// By the digits of their start times, which is also the order in which they begin within a frame.
	std::map<std::string, Timeline> timelines_;
	std::map<int, const EFFECT_LIB3_BLOCK*> callbacks_;
	// The actions of the block that is being played, by object.
	std::map<int, std::vector<ActionPtr>> queue_;
	// The scale with which an object was made, and the logical size of a picture.
	std::map<int, Vec2> baseScales_ = {{0, {1, 1}}};
	std::map<int, Size> displaySizes_;
	Vec2 startPos_;
	Vec2 targetPos_;
	float tweakSpeed_ = 1;
	double now_ = 0;
	double startTime_ = 0;
	double waitTime_ = 0;
	int loopCount_ = 0;
	int finishEventId_ = 0;
	// The object by whose place the view is drawn before or behind others.
	int zTag_ = 0;
	Wait wait_ = Wait::Never;
	bool clockStarted_ = false;
	bool paused_ = false;
	// Shared with the actions of the objects.
	std::shared_ptr<bool> objectsPaused_ = std::make_shared<bool>(false);
	bool removable_ = false;
	bool finished_ = false;
};
