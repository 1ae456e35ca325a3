#include "Newcomer.h"

#include "AppTermView.h"
#include "Button.h"
#include "ChapterMapView.h"
#include "HomeScene_Base.h"
#include "MowaMowaEftButton.h"
#include "NameInputView.h"
#include "NextVerInfoScene.h"
#include "QuestScene.h"
#include "SelectQuestGotoDialog.h"
#include "SelectQuestScene.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "TalkParserView.h"
#include "TalkTutorialImage.h"
#include "TapClosedView.h"
#include "TextEventChoiceView.h"
#include "TextEventView.h"
#include "TitleScene.h"

double Newcomer::playUntil(const std::function<bool()>& isReached, double seconds)
{
	constexpr double glance = 0.2;
	double passed = 0;
	// Looked at before every touch, for that may lead on at once.
	while(!isReached())
	{
		if(passed >= seconds)
			return -1;
		act();
		game_.wait(glance);
		passed += glance;
	}
	return passed;
}

bool Newcomer::readStory()
{
	return playUntil([this] { return !game_.find<TextEventView>(); }) >= 0;
}

bool Newcomer::answerWhatAsks()
{
	if(auto* name = game_.find<NameInputView>(); name && name->name().empty())
		return game_.type("はる");
	for(const Node* asking : std::initializer_list<const Node*>{game_.find<SimpleDialogYesNoView>(),
			game_.find<SimpleDialogView>(), game_.find<TalkTutorialImage>(), game_.find<AppTermView>(),
			game_.find<TextEventChoiceView>(), game_.find<NameInputView>()})
		if(asking)
			return game_.tapButtonIn(*asking), true;
	return false;
}

bool Newcomer::listen()
{
	if(!game_.find<TextEventView>() && !game_.find<TalkParserView>() && !game_.find<TapClosedView>())
		return false;
	game_.tap({160, 250});
	return true;
}

void Newcomer::act()
{
	if(game_.find<QuestBattleView>() || game_.find<QuestScene>())
		return quest_.act(record_);
	// Nobody is that quick.
	if(dice_() % 2 || answerWhatAsks() || listen())
		return;
	actInScene();
}

void Newcomer::actInScene()
{
	if(game_.find<TitleScene>())
		game_.tap({160, 120});
	else if(game_.find<NextVerInfoScene>())
		game_.tap({160, 100});
	else if((!isInAHurry && home_.act()) || setOut())
		return;
	else if(game_.find<SelectQuestScene>())
		chooseStage();
}

bool Newcomer::setOut()
{
	const Node* gate = game_.find<HomeScene_Base>() ? game_.find<MowaMowaEftButton>() : nullptr;
	return gate && game_.tapButtonIn(*gate);
}

void Newcomer::chooseStage()
{
	if(const auto* dialog = game_.find<SelectQuestGotoDialog>())
		return game_.tap(dialog->placeOfStart());
	const Node* place = game_.findNode([](const Node& node) {
		const auto* icon = dynamic_cast<const ChapterMapView_EpIcon*>(&node);
		return icon && icon->isOpened() && !icon->isCleared();
	});
	if(place)
		game_.tapOn(*place);
}
