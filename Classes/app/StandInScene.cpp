#include "StandInScene.h"

#include "Children.h"
#include "GameViewUtil.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr Colour dusk = {43, 40, 62};
constexpr Colour paper = {245, 236, 216};
}

bool StandInScene::init(const Params& params)
{
	if(!BaseScene::init(params))
		return false;
	std::string arguments;
	for(const int argument : valueOf(params, "nextSceneArg").numbers())
		arguments += " " + std::to_string(argument);
	const float middle = VantoUtil::convert480HeightToScreenHeight(240, false);
	add(GameViewUtil::createFadeMaskLayer(dusk));
	addChildren(*this, {
						   {.text = std::to_string(sceneId_) + arguments,
							   .fontSize = 40,
							   .centre = {{160, middle + 20}},
							   .colour = paper},
						   {.text = name_, .fontSize = 16, .centre = {{160, middle - 20}}, .colour = paper},
					   });
	return true;
}

bool StandInView::init(std::string_view name, VantoCallBack* owner, std::string_view endEvent, const Data& data)
{
	setOwner(owner);
	endEvent_ = endEvent;
	data_ = data;
	add(GameViewUtil::createFadeMaskLayer(dusk));
	putChild(*this, {.text = name,
						.fontSize = 20,
						.align = Align::Centre,
						.centre = {{160, VantoUtil::getDialogCenter()}},
						.colour = paper});
	appear();
	return true;
}
