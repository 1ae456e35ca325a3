/*
 * Shows the form of a transfer and hands the id and the password to its listener after both pass
 * the checks. A sender sees the device's own id as plain text, while a receiver gets a field to
 * type one in. Whether that field exists, found by idTag, later tells onFix which case it is. A
 * failed check puts a dialog over the form and leaves it open.
 */
#include "InputUserPassDialogView.h"

#include "CommonFooterBar.h"
#include "GameRecoverView.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleInputDialog.h"
#include "VantoSoundManager.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int idTag = 1;
constexpr int passwordTag = 2;
constexpr Colour lacquer = {50, 0, 0};
constexpr Colour noticeColour = {255, 255, 230};
constexpr Colour noteColour = {255, 255, 200};

// The texts that depend on the direction; their places in the form are the same for both.
struct Words
{
	std::string_view title;
	std::string_view idNote;
	std::string_view passwordNote;
};
constexpr Words sendWords = {"パスワードを決めて下さい", "※このユーザーIDを\n　引き継ぎ先の端末で入力して下さい",
	"※６〜１０文字の半角英数で決めて下さい。\n　忘れないようメモをお願いします。"};
constexpr Words receiveWords = {"ユーザーIDと\n　パスワードを入力して下さい",
	"※元の端末で表示された\n　ユーザーIDを入力して下さい", "※元の端末で決めた\n　パスワードを入力して下さい"};

bool isLetterOrDigit(char sign)
{
	// Plain ASCII ranges, so the bytes of full-width letters and digits are refused.
	return (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z') || (sign >= '0' && sign <= '9');
}

// What is wrong with what was typed, else nothing.
std::string problemWith(const std::string& text, const std::string& caption, size_t shortest = 0)
{
	// Checked first, so that an empty field is asked for and not called too short.
	if(text.empty())
		return caption + "を\n入力して下さい";
	// The size is in bytes. Two full-width signs of three bytes each pass a minimum of 6 and are
	// caught by the next check. An id comes with the default 0, which no size falls below.
	if(text.size() < shortest)
		return caption + "は６文字以上\n入力して下さい";
	if(!std::all_of(text.begin(), text.end(), isLetterOrDigit))
		return caption + "に\n使用できない文字が含まれています。";
	return {};
}
}

bool InputUserPassDialogView::init(const Options& options)
{
	const bool isSending = options.mode == GameRecoverView::Send;
	const Words& words = isSending ? sendWords : receiveWords;
	const float top = std::trunc(ScreenPlaces::convert480HeightToScreenHeight(420, true));
	add(GameViewUtil::createFadeMaskLayer(lacquer, 255));
	put({
		{.text = words.title, .fontSize = 20, .align = Align::Centre, .centre = {160, top}},
		{.text = "※仕様変更によりUserIDとPassが必要となりました。",
			.fontSize = 13,
			.centre = {160, top - 40},
			.colour = noticeColour},
		{.text = "ユーザーID", .fontSize = 20, .origin = {30, top - 76}},
		{.text = words.idNote, .fontSize = 13, .origin = {50, top - 100}, .colour = noteColour},
		{.text = "パスワード", .fontSize = 20, .origin = {30, top - 200}},
		{.text = words.passwordNote, .fontSize = 13, .origin = {50, top - 230}, .colour = noteColour},
		{.view = create<SimpleInputDialog>({.maxLen = SaveTransfer::longestPassword, .placeHolder = "パスワード入力"}),
			.centre = {160, top - 290},
			.tag = passwordTag},
		{.view = create<CommonFooterButtons2>({.buttons = {"exec", "quit"}, .height = 90}, this)},
	});
	if(isSending)
	{
		// Kept because there is no field to read it from when onFix hands it over.
		transferId_ = SaveTransfer::id();
		put({.text = transferId_, .fontSize = 25, .centre = {160, top - 160}});
	}
	else
		put({.view = create<SimpleInputDialog>({.maxLen = SaveTransfer::longestId, .placeHolder = "UserId入力"}),
			.centre = {160, top - 160},
			.tag = idTag});
	appear();
	return true;
}

void InputUserPassDialogView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<InputUserPassDialogView> events[] = {
		{CommonFooterButtons2::pressed, &InputUserPassDialogView::onFooter},
	};
	hear(*this, events, event, data);
}

void InputUserPassDialogView::onFooter(std::string_view key)
{
	// Any key but "exec" cancels, and the form then closes without taking time.
	key == "exec" ? onFix() : close({.seconds = 0}, cancelled);
}

std::string InputUserPassDialogView::typedText(int tag) const
{
	// Without such a field the text is empty, which problemWith reports as missing.
	const auto* input = child<SimpleInputDialog>(tag);
	return input ? input->inputText : "";
}

void InputUserPassDialogView::onFix()
{
	const bool isIdTyped = child(idTag) != nullptr;
	const std::string id = isIdTyped ? typedText(idTag) : transferId_;
	const std::string password = typedText(passwordTag);
	// The device's own id was not typed and is not checked. One problem is shown at a time, the
	// id's before the password's.
	std::string problem = isIdTyped ? problemWith(id, "ユーザーID") : "";
	if(problem.empty())
		problem = problemWith(password, "パスワード", SaveTransfer::shortestPassword);
	if(!problem.empty())
		return SimpleDialogCalc::createSimpleDialogWithText(this, this, problem, 18, 120, 0);

	// The values leave the form only here; GameRecoverView receives them in onFixed.
	close(fixed, id, password);
	VantoSoundManager::sharedManager().playCommandButtonSound();
}
