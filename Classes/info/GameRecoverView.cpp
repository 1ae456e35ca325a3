/*
 * Leads the player through a save transfer step by step: a question, the form for id and password,
 * a waiting notice, one request and its result. Each step is begun by the callback or event of the
 * one before. Without a server address it shows only the save folder. mode_ chooses the texts and
 * the request on the whole way, and request_ is kept so that onEnd can cancel it.
 */
#include "GameRecoverView.h"

#include "Addresses.h"
#include "Files.h"
#include "GameViewUtil.h"
#include "Http.h"
#include "InputUserPassDialogView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

namespace {
constexpr int waitingTag = 1;
constexpr Colour noticeColour = {255, 230, 230};

// The height is the dialog's, and titleAbove is how far the title is shifted up in it. The longer
// notice for sending takes 300 and 95, the short one for receiving 200 and 50.
struct Question
{
	int height = 0;
	float titleAbove = 0;
	std::string_view title;
	std::string_view notice;
};
constexpr Question sendQuestion = {300, 95, "ゲームのデータを\n他機種へ引き継ぎますか？",
	"虹の珠の所持数は\n引き継ぐ事ができません。\n\n必ず引き継ぎを実行する前に\n「引き継ぎの注意点」をお読み下さい。\n\n"
	"なお、引き継ぎ処理は必ず通信環境の\n安定した場所で行って下さい。"};
constexpr Question receiveQuestion = {200, 50, "ゲームのデータを\n他機種から引き継ぎますか？",
	"必ず通信環境の安定した場所で\n引き継ぎ処理を行ってください。"};

// What is said above and below the save folder's name.
struct FolderNotice
{
	std::string_view text;
	std::string_view rest;
};
constexpr FolderNotice oldFolder = {"ゲームを閉じて、このフォルダを\n新しい端末へ写すと、引き継げます。",
	"写しかたは、設定の\n「引き継ぎの注意点」をお読み下さい。"};
constexpr FolderNotice newFolder = {"元の端末の記録のフォルダを、\n中身ごと、ここへ写して下さい。",
	"※写す前に、ゲームを閉じて下さい。\n　この端末の記録は、置き換わります。"};
}

bool GameRecoverView::init(const Options& options)
{
	mode_ = options.mode;
	add(GameViewUtil::createFadeMaskLayer(black, 200));
	if(Addresses::saveServer.empty())
		showFolder();
	else
		ask();
	appear();
	return true;
}

void GameRecoverView::ask()
{
	// Whatever is not Send counts as receiving, here and in the other choices by mode_.
	const Question& question = mode_ == Send ? sendQuestion : receiveQuestion;
	add(create<SimpleDialogYesNoView>({.height = question.height,
		.posY = static_cast<int>(ScreenPlaces::middle()),
		.lines = {{question.title, question.titleAbove, 18}, {question.notice, -30, 16, noticeColour}},
		.yesButtonName = "agree",
		.noButtonName = "redback",
		.bgOpacity = 120,
		.onAgreed = [this] { enterPassword(); },
		.onRefused = [this] { close(); }}));
}

// Without a server the save is taken along by hand.
void GameRecoverView::showFolder()
{
	const FolderNotice& notice = mode_ == Send ? oldFolder : newFolder;
	const auto dialog = create<SimpleDialogView>(
		{.height = 230, .lines = {{notice.text, 55, 17}, {notice.rest, -60, 15, noticeColour}}, .bgOpacity = 200},
		this);
	// The folder's path can be of any length, so it is fitted into 300.
	ViewHelper::fitIntoWidth(
		dialog->put({.text = files::writable(), .fontSize = 17, .centre = {160, ScreenPlaces::getDialogCenter()}}),
		300);
	add(dialog);
}

void GameRecoverView::eventFromView(std::string_view event, const Data& data)
{
	// A closed SimpleDialogView ends the whole view, just as a cancelled form does, so nothing is
	// left behind the folder's notice.
	static const Heard<GameRecoverView> events[] = {
		{InputUserPassDialogView::fixed, &GameRecoverView::onFixed},
		{InputUserPassDialogView::cancelled, &GameRecoverView::onCancelled},
		{SimpleDialogView::closed, &GameRecoverView::onCancelled},
	};
	hear(*this, events, event, data);
}

void GameRecoverView::enterPassword()
{
	// The id has to be made before the form is created, because the form reads SaveTransfer::id()
	// in its init when sending. A receiver types the id of the other device instead.
	if(mode_ == Send)
		SaveTransfer::makeId();
	add(create<InputUserPassDialogView>({.mode = mode_}, this));
}

void GameRecoverView::onFixed(const std::string& id, const std::string& password)
{
	// Kept for showSent, which shows it again beside the id after the upload.
	password_ = password;
	// The notice has to be up before the request starts, since onNetWorkResult removes it by its
	// tag.
	wait();
	mode_ == Send ? execPostData(password) : execGetRequest(id, password);
}

void GameRecoverView::execPostData(const std::string& password)
{
	request_ = SaveTransfer::send(password, [this](SaveTransfer::Outcome outcome) { onNetWorkResult(outcome); });
}

void GameRecoverView::execGetRequest(const std::string& id, const std::string& password)
{
	request_ = SaveTransfer::receive(id, password, [this](SaveTransfer::Outcome outcome) { onNetWorkResult(outcome); });
}

void GameRecoverView::wait()
{
	// Undone in onNetWorkResult, and there only when the transfer did not succeed.
	VantoScreenConfig::lockScreen();
	add(GameViewUtil::createFadeMaskLayer(black, 230));
	put({.text = "通信しています…",
		.fontSize = 18,
		.centre = {160, ScreenPlaces::getDialogCenter()},
		.tag = waitingTag});
}

void GameRecoverView::onNetWorkResult(SaveTransfer::Outcome outcome)
{
	// Only the text goes. The dark layer added by wait stays, and the result is shown on top of
	// it.
	child(waitingTag)->remove();
	// It stays locked: the game that runs here knows nothing of what the save holds by now.
	if(outcome == SaveTransfer::Outcome::Done)
		return mode_ == Send ? showSent() : showReceived();

	VantoScreenConfig::unLockScreen();
	// A full device and a wrong password have their own texts whatever the mode. What remains is a
	// failed transfer, which is worded by direction.
	if(outcome == SaveTransfer::Outcome::NotSaved)
		showProblem("データを保存できませんでした。\n端末の空き容量を確認の上で\n再度お願い致します。", 150);
	else if(outcome == SaveTransfer::Outcome::WrongPassword)
		showProblem("パスワードが間違っています。\n再度始めからやり直して下さい。", 120);
	else if(mode_ == Send)
		showProblem("送信に失敗しました。\n通信環境を確認の上で\n再度お願い致します。", 150);
	else
		showProblem("復元データの取得に失敗しました。\n通信環境とユーザーID、\nパスワードを再度ご確認下さい。\n\n"
					"もし続けて失敗する際は０から\n引き継ぎ処理をやり直して下さい。",
			150);
}

void GameRecoverView::showProblem(std::string_view text, int height)
{
	SimpleDialogCalc::createSimpleDialogWithText(this, this, text, 18, height, 0);
}

void GameRecoverView::showSent()
{
	// The anchor is the top edge, so the five lines grow downward from 400 towards the id at 240.
	Node* message = put({.text = "引き継ぎデータの作成に成功しました。\n新機種側でゲームを起動し、\n"
								 "タイトル画面右上のボタンより\n下記のユーザーIDとパスワードを\n入力してください。",
		.fontSize = 18,
		.align = Align::Centre,
		.origin = {160, 400},
		.anchor = {0.5f, 1}});
	ViewHelper::fitIntoWidth(message, 300);
	put({
		{.text = "ユーザーID", .fontSize = 20, .origin = {40, 240}},
		{.text = SaveTransfer::id(), .fontSize = 20, .origin = {160, 240}},
		{.text = "パスワード", .fontSize = 20, .origin = {40, 190}},
		{.text = password_, .fontSize = 20, .origin = {160, 190}},
		{.text = "※書きとめたら、ゲームを閉じて下さい。", .fontSize = 15, .centre = {160, 120}, .colour = noticeColour},
	});
}

void GameRecoverView::showReceived()
{
	put({.text = "引き継ぎデータの取得に成功しました。\n一旦アプリを終了させて\n再起動して下さい。\n\n"
				 "※もし再起動して不具合があれば、\n再度引き継ぎ処理をお願い致します。",
		.fontSize = 16,
		.align = Align::Centre,
		.centre = {160, ScreenPlaces::getDialogCenter()}});
}

void GameRecoverView::onEnd()
{
	// The request's callback captures this, so the request is cancelled before the view ends.
	// request_ is still 0 if none was started.
	http::cancel(request_);
	ModalView::onEnd();
}
