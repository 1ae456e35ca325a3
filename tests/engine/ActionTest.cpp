/*
 * Runs actions on one node and checks how long they take, what they leave on the node and in which
 * order their callbacks come. The fixture puts a fresh root with that node on the shared Stage,
 * and step() moves the stage on by hand, so time is a count of steps, sixty to the second.
 * Callbacks from tell() append letters to told_, which turns their order into a string to compare.
 */
#include "Action.h"
#include "Stage.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {
class ActionTest : public testing::Test
{
protected:
	ActionTest()
	{
		Stage::shared().setRoot(create<Node>());
		node_ = Stage::shared().root()->add(create<Node>());
	}
	~ActionTest() override { Stage::shared().setRoot({}); }

	static void step(int count = 1)
	{
		for(int i = 0; i < count; ++i)
			Stage::shared().step();
	}
	// How many steps an action takes.
	int stepsOf(ActionPtr action)
	{
		// hasActions() asks about the whole node, so the count is right only if nothing else still
		// runs there. The bound lets an endless action fail the comparison instead of hanging the
		// test.
		node_->run(std::move(action));
		int steps = 0;
		for(; node_->hasActions() && steps < 100000; ++steps)
			step();
		return steps;
	}

	Node* node_ = nullptr;
	std::string told_;
	std::function<void()> tell(char what)
	{
		return [this, what] { told_ += what; };
	}
};

TEST_F(ActionTest, TakesExactlyItsSteps)
{
	// Lengths round up to whole steps, at least one: 0.017 * 60 = 1.02 takes 2. Float error must
	// not add a step, though: 0.1f lies a little above a tenth, yet takes 6 and not 7.
	const std::vector<std::pair<float, int>> lengths = {{0, 1}, {-1, 1}, {0.001f, 1}, {0.0166f, 1}, {0.017f, 2},
		{0.1f, 6}, {0.2f, 12}, {0.25f, 15}, {0.3f, 18}, {0.35f, 21}, {0.55f, 33}, {0.7f, 42}, {1, 60}, {4.2f, 252},
		{100.1f, 6006}};
	for(const auto& [seconds, steps] : lengths)
	{
		SCOPED_TRACE(seconds);
		node_->setPosition({});
		EXPECT_EQ(stepsOf(action::wait(seconds)), steps);
		EXPECT_EQ(stepsOf(action::moveTo(seconds, {0.1f, 0.7f})), steps);
		EXPECT_EQ(node_->position(), (Vec2{0.1f, 0.7f}));
		EXPECT_EQ(stepsOf(action::easeInOut(action::fadeTo(seconds, 77), 2)), steps);
		EXPECT_EQ(node_->opacity(), 77);
	}
}

TEST_F(ActionTest, LongSequencesDontDrift)
{
	// The length of one, how many, and the steps that all take together.
	for(const auto& [seconds, count, steps] :
		{std::tuple{0.1f, 1000, 6000}, {0.01f, 100, 60}, {0.025f, 400, 600}, {1.0f / 3, 30, 600}})
	{
		// Parts that each rounded up would show here: 100 of 0.01 would take 100 steps instead of
		// 60, and 400 of 0.025 would take 800 instead of 600.
		SCOPED_TRACE(seconds);
		std::vector<ActionPtr> parts;
		for(int i = 0; i < count; ++i)
			parts.push_back(i % 2 ? action::wait(seconds) : action::moveBy(seconds, {1, 0}));
		EXPECT_EQ(stepsOf(action::sequence(std::move(parts))), steps);
	}
	// A loop keeps its time, too.
	int rounds = 0;
	node_->run(action::forever(action::sequence(action::wait(0.01f), action::call([&] { ++rounds; }))));
	step(600);
	EXPECT_NEAR(rounds, 1000, 1);
}

TEST_F(ActionTest, ComesWithTheNextStepAtTheEarliest)
{
	node_->after(0, tell('a'));
	node_->run(action::sequence(action::wait(0), action::call(tell('b'))));
	node_->run(action::call(tell('c')));
	EXPECT_EQ(told_, "");
	step();
	EXPECT_EQ(told_, "abc");
	// Also when it is started within a step.
	told_.clear();
	node_->after(0, [this] {
		node_->after(0, tell('2'));
		told_ += '1';
	});
	step();
	EXPECT_EQ(told_, "1");
	step();
	EXPECT_EQ(told_, "12");
}

TEST_F(ActionTest, TheLaterOneWins)
{
	// Both fades write the opacity in steps 4 to 9, and the one started later has the last word.
	// The first needs 12 steps, so its final 0 still comes.
	node_->run(action::fadeTo(0.2f, 0));
	step(3);
	node_->run(action::fadeTo(0.1f, 200));
	step(6);
	EXPECT_EQ(node_->opacity(), 200);
	// The longer one goes on alone.
	step(3);
	EXPECT_EQ(node_->opacity(), 0);
}

TEST_F(ActionTest, RunsSeveralTogether)
{
	node_->run(action::sequence(action::together(action::moveTo(0.1f, {6, 0}), action::scaleTo(0.2f, 2, 3),
									action::rotateTo(0, 180), action::tintTo(0.2f, {0, 100, 255})),
		action::call(tell('x'))));
	step();
	EXPECT_FLOAT_EQ(node_->position().x, 1);
	EXPECT_FLOAT_EQ(node_->rotation(), 180);
	step(10);
	EXPECT_EQ(told_, "");
	step();
	EXPECT_EQ(told_, "x");
	EXPECT_EQ(node_->scale(), (Vec2{2, 3}));
	EXPECT_EQ(node_->colour(), (Colour{0, 100, 255}));
	EXPECT_EQ(stepsOf(action::together({})), 1);
	EXPECT_EQ(stepsOf(action::sequence({})), 1);
}

TEST_F(ActionTest, FollowsItsCurve)
{
	struct Case
	{
		ActionPtr (*ease)(ActionPtr, float);
		float rate;
		double (*expected)(double);
	};
	const std::vector<Case> cases = {{action::easeIn, 3, [](double t) { return t * t * t; }},
		{action::easeOut, 2, [](double t) { return std::sqrt(t); }},
		{action::easeInOut, 2, [](double t) { return t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t); }}};
	for(const Case& test : cases)
	{
		// A sequence is eased as a whole.
		for(const bool parted : {false, true})
		{
			node_->setPosition({});
			// The halves don't meet at step 30 when the whole is eased: with easeOut, sqrt(15 /
			// 60) = 0.5, so the second move begins after step 15.
			ActionPtr way = parted ? action::sequence(action::moveBy(0.5f, {30, 0}), action::moveBy(0.5f, {30, 0}))
								   : action::moveBy(1, {60, 0});
			node_->run(test.ease(std::move(way), test.rate));
			for(int i = 1; i <= 60; ++i)
			{
				step();
				ASSERT_NEAR(node_->position().x, 60 * test.expected(i / 60.0), 0.001) << i;
			}
			EXPECT_EQ(node_->position().x, 60);
			EXPECT_FALSE(node_->hasActions());
		}
	}

	node_->setPosition({10, 10});
	// The points count from the start at (10, 10). Halfway the curve is at x = (3 * 80 + 80) / 8 =
	// 40 and y = (3 * 40 + 3 * 40) / 8 = 30, which makes (50, 40).
	node_->run(action::bezierBy(0.2f, {0, 40}, {80, 40}, {80, 0}));
	step(6);
	EXPECT_NEAR(node_->position().x, 50, 0.001);
	EXPECT_NEAR(node_->position().y, 40, 0.001);
	step(6);
	EXPECT_EQ(node_->position(), (Vec2{90, 10}));
}

TEST_F(ActionTest, LoopsWithoutLengthLetGoOfTheStep)
{
	int rounds = 0;
	// A round that uses no time has to end the loop's work for this step, or the first step would
	// never return.
	node_->run(action::forever(action::call([&] { ++rounds; })));
	node_->run(action::forever(action::sequence({})));
	step(10);
	EXPECT_EQ(rounds, 10);
}

// What stands behind a callback that stops everything must not run any more.
TEST_F(ActionTest, MayBeStoppedFromWithin)
{
	using Wrap = ActionPtr (*)(ActionPtr first, ActionPtr second);
	const std::vector<Wrap> wraps = {
		[](ActionPtr first, ActionPtr second) { return action::sequence(std::move(first), std::move(second)); },
		[](ActionPtr first, ActionPtr second) { return action::together(std::move(first), std::move(second)); },
		[](ActionPtr first, ActionPtr second) {
			return action::forever(action::sequence(std::move(first), std::move(second)));
		},
		[](ActionPtr first, ActionPtr second) {
			return action::sequence(
				action::easeIn(action::sequence(std::move(first), action::wait(0)), 2), std::move(second));
		},
	};
	for(const Wrap wrap : wraps)
		for(const bool removes : {false, true})
		{
			told_.clear();
			Node* node = Stage::shared().root()->add(create<Node>());
			// This isn't one of the actions: stopActions() lets it through, while remove()
			// silences it.
			node->once(0, tell('t'));
			// The string is long enough to live on the heap in common libraries, so a closure
			// destroyed during its own call would probably show. The node, too, is still used
			// after remove().
			const auto stop = [this, node, removes, held = std::string(100, 'x')] {
				removes ? node->remove() : node->stopActions();
				EXPECT_FALSE(node->hasActions());
				node->after(0, tell('n'));
				// The closure is still whole.
				EXPECT_EQ(held, std::string(100, 'x'));
			};
			node->run(wrap(action::call(stop), action::call(tell('!'))));
			node->run(action::call(tell('!')));
			step(5);
			EXPECT_EQ(told_, removes ? "" : "tn");
		}
}

TEST_F(ActionTest, ShowsHidesAndRemoves)
{
	node_->run(action::sequence(action::hide(), action::wait(0.1f), action::show(), action::wait(0.1f),
		action::remove(), action::call(tell('!'))));
	step();
	EXPECT_FALSE(node_->visible());
	step(6);
	EXPECT_TRUE(node_->visible());
	// The tree lets go of the node at remove(), so this Ref keeps it alive for the questions
	// below.
	const Ref<Node> kept(node_);
	step(6);
	EXPECT_TRUE(kept->ended());
	EXPECT_EQ(kept->parent(), nullptr);
	EXPECT_EQ(told_, "");
}
}
