/*
 * Turns the number of a pressed settings row into its action: a dialog over the scene, a page in
 * the browser or a help text. onConfigListButton() returns the view for the name, the difficulty
 * and the terms, and null for the rest, even where a dialog has opened. Pages whose address is
 * empty fall back to the game's help.
 */
#include "ConfigActions.h"

#include "Addresses.h"
#include "ConfigListView.h"
#include "Config_RouletteDificulty.h"
#include "DebugConfigView.h"
#include "GameRecoverView.h"
#include "HostActivity.h"
#include "NameInputView.h"
#include "SceneDirector.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "TextEventConfigView.h"

namespace {
// Above whatever the scene shows.
constexpr int dialogZ = 100;
}

ModalView* ConfigActions::onConfigListButton(int row)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	switch(row)
	{
	case ConfigListView::PlayerName:
		return scene_.add(create<NameInputView>({.layout = NameInputView::Dialog}, nullptr), dialogZ);
	case ConfigListView::ReelDifficulty:
		return scene_.add(create<Config_RouletteDificulty>(nullptr), dialogZ);
	case ConfigListView::Sound:
		// Read afresh at each opening. The panel gets a pointer to this member, so this object
		// must live at least as long as the panel.
		config_ = VantoGameData::getEventConfig();
		scene_.add(
			create<TextEventConfigView>({.config = &config_, .drawMode = TextEventConfigView::OnlySound}, nullptr),
			dialogZ);
		break;
	case ConfigListView::Contact:
		// Without a mail address there is nothing to write to, so the help on questions opens
		// instead.
		if(Addresses::supportMail.empty())
			SceneDirector::shared()->showHelp("questions");
		else
			askForContact();
		break;
	case ConfigListView::Terms:
		return &SceneDirector::shared()->showTerms();
	case ConfigListView::Transfer:
		scene_.add(create<GameRecoverView>({.mode = GameRecoverView::Send}, nullptr), dialogZ);
		break;
	case ConfigListView::TransferNotes:
		showPage(Addresses::transferNotes, "transfer");
		break;
	case ConfigListView::Questions:
		showPage(Addresses::questions, "questions");
		break;
	case ConfigListView::CommercialNotice:
		showPage(Addresses::commercialNotice, "commercial");
		break;
	case ConfigListView::PaymentNotice:
		showPage(Addresses::paymentNotice, "payment");
		break;
	case ConfigListView::Developer:
		scene_.add(create<DebugConfigView>(nullptr), dialogZ);
		break;
	// Numbers without a row, such as 4, do nothing beyond the sound.
	default:
		break;
	}
	return nullptr;
}

void ConfigActions::showPage(const std::string& address, std::string_view help)
{
	if(address.empty())
		SceneDirector::shared()->showHelp(help);
	else
		HostActivity::shared().openAddress(address);
}

// Shows what to mention in a report before the mail program opens. The mail is put together only
// on agreement, so it carries the id of that moment.
void ConfigActions::askForContact()
{
	const std::string otherwise =
		"起動するメーラーで送信できない際は\n " + Addresses::supportMail + "に他メーラーでお送り下さい";
	scene_.add(
		create<SimpleDialogYesNoView>({.height = 320,
			.posY = static_cast<int>(ScreenPlaces::middle()),
			.lines = {{"ゲームの攻略情報に関しては\nお答えしておりません。\n※例「○○の取得方法が分かりません」など", 95,
						  16},
				{"また、バグ報告の際は下記情報を\n合わせてご記載ください。", 35, 16},
				{"・AndroidのOSバージョン\n\n・端末の名称\n(「Galaxy S10」や「Xperia Z4」などの名称)", -20, 14},
				{otherwise, -90, 14}},
			.yesButtonName = "agree",
			.noButtonName = "redback",
			.bgOpacity = 120,
			.onAgreed = [] { HostActivity::shared().openAddress(contactMail()); }}),
		dialogZ);
}

std::string ConfigActions::contactMail()
{
	// Without a transfer id the mail says "none", so the field is never blank. The text is part of
	// an address, hence %0d%0a for each line break: version 12 without an id gives
	// "BuildVer12%0d%0auidnone%0d%0a".
	const std::string id = SaveTransfer::id();
	return "mailto:" + Addresses::supportMail + "?&body=BuildVer" +
		   std::to_string(VantoGameData::getInternalGameVersion()) + "%0d%0auid" + (id.empty() ? "none" : id) +
		   "%0d%0a";
}
