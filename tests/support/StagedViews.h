#pragma once

#include "Clock.h"
#include "Label.h"
#include "Layer.h"
#include "SmallPackage.h"
#include "Stage.h"
#include "VantoCallBack.h"
#include "VantoScreenConfig.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <cstdlib>
#include <vector>

// Owns the views of a test and writes down what they tell.
class ViewOwner : public Layer, public VantoCallBack
{
public:
	void eventFromView(std::string_view event, const Data& data) override
	{
		events.push_back(std::string(event));
		values.push_back(data);
	}
	std::vector<std::string> events;
	std::vector<Data> values;
};

// Views alone on a stage of 320 × 480 points, with time that the test lets pass and a finger.
class StagedViews : public testing::Test
{
protected:
	static constexpr int64_t now = 1'700'000'000;

	StagedViews()
	{
		setenv("SDL_AUDIODRIVER", "dummy", 1);
		Clock::setManual(now);
		Stage::shared().setWindowSize({320, 480});
		VantoScreenConfig::sharedManager().initScreenConfig();
		Stage::shared().setRoot(owner);
	}
	~StagedViews() override { Stage::shared().setRoot(nullptr); }

	static void wait(double seconds)
	{
		for(int steps = static_cast<int>(seconds * 60 + 0.5); steps > 0; --steps)
		{
			Clock::advance(Stage::stepSeconds);
			Stage::shared().step();
		}
	}
	static void tap(Vec2 place)
	{
		Stage::shared().touchBegan(place);
		Stage::shared().touchEnded();
	}
	// On the middle of a node.
	static void tap(const Node* node)
	{
		const Size size = node->contentSize();
		tap(node->toStage().apply({size.width / 2, size.height / 2}));
	}
	// Whether a text that holds the words can be read.
	bool shows(std::string_view words) const { return showsBelow(*owner, words); }

	SmallPackage package;
	const Ref<ViewOwner> owner = create<ViewOwner>();

private:
	static bool showsBelow(const Node& node, std::string_view words)
	{
		if(!node.visible())
			return false;
		const auto* label = dynamic_cast<const Label*>(&node);
		return (label && label->text().find(words) != std::string::npos) ||
			   std::any_of(node.children().begin(), node.children().end(),
				   [&](const Ref<Node>& child) { return showsBelow(*child, words); });
	}
};
