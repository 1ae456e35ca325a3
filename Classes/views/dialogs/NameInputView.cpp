/*
 * Keeps name_ in step with the edit box and leads it through a check and a question before it is
 * saved. Agreeing closes the box, then shows either an error or the question; an error read or a
 * refusal leads back to an emptied, open box. Both saving and cancelling end in finish, where
 * isDone_ lets the view end just once. An embedded view then stays with its input switched off,
 * while a dialog closes.
 */
#include "NameInputView.h"

#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "DialogPanel.h"
#include "EditBox.h"
#include "InputLine.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "VantoUtil.h"

namespace {
constexpr int agreeTag = 1;
constexpr int footerTag = 2;
}

bool NameInputView::init(const Options& options)
{
	layout_ = options.layout;
	name_ = CharaManager::getPlayerName(false);
	float y = ScreenPlaces::heightOf(260);
	if(layout_ == Embedded)
		put({.view = create<CommonJewelButton>({.size = 60, .name = "agree", .onPress = [this] { onNameSelected(); }}),
			.centre = {290, y - 25},
			.tag = agreeTag,
			.z = agreeTag});
	else
	{
		// The dialog's box sits 30 higher, in the middle of a plate that reaches 60 above and
		// below it.
		y += 30;
		addDialogParts(y);
	}
	const InputLine line = {.size = {210, 50},
		.fontSize = 34,
		.placeholder = "名前を入力",
		.maximumLength = 6,
		.text = name_,
		.centre = {160, y}};
	line.addTo(*this, [this](const std::string& text) { name_ = text; })->open();
	appear();
	return true;
}

void NameInputView::addDialogParts(float y)
{
	DialogPanel{.height = 120, .middle = y}.addTo(*this);
	// Written once from the name at opening, so it keeps showing the old name while name_ follows
	// the typing.
	put({.text = "現在の名前 : 紫春 " + name_, .fontSize = 18, .origin = {20, y + 100}});
	// Its buttons reach over the box.
	put({.view = create<CommonFooterButtons2>({.buttons = {"quit", "agree"}, .height = 80, .disableBg = true}, this),
		.origin = {0, y - 20},
		.tag = footerTag,
		.z = InputLine::tag + 1});
}

EditBox* NameInputView::box() const
{
	return child<EditBox>(InputLine::tag);
}

void NameInputView::onNameSelected()
{
	if(isDone_)
		return;
	// Takes over what the input method was still at.
	box()->close();
	// An empty name gets no message; the box just opens again.
	if(name_.empty())
		return box()->open();
	// Stays hidden while the message or question is up, until askAgain shows it.
	box()->setVisible(false);
	const int middle = static_cast<int>(ScreenPlaces::middle());
	VantoUtil::isErrorTextForMeta(name_) ? showError(middle) : askToConfirm(middle);
}

void NameInputView::showError(int y)
{
	add(create<SimpleDialogView>({.height = 100,
			.posY = y,
			.text = "使用できない文字が含まれています",
			.textColour = {255, 255, 200},
			.bgOpacity = 128,
			.onClosed = [this] { askAgain(); }}),
		10);
}

void NameInputView::askToConfirm(int y)
{
	add(create<SimpleDialogYesNoView>({.height = 120,
			.posY = y,
			.text = "「紫春  " + name_ + "」\nでよろしいですか？",
			.fontSize = 20,
			.bgOpacity = 128,
			.onAgreed = [this] { onFix(); },
			.onRefused = [this] { askAgain(); }}),
		10);
}

void NameInputView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<NameInputView> events[] = {
		{CommonFooterButtons2::pressed, &NameInputView::onFooter},
	};
	hear(*this, events, event, data);
}

void NameInputView::onFooter(std::string_view key)
{
	key == "quit" ? finish(cancelled) : onNameSelected();
}

// name_ is emptied together with the box, so agreeing without typing ends at the empty check
// instead of reusing the rejected name.
void NameInputView::askAgain()
{
	name_.clear();
	box()->setText("");
	box()->setVisible(true);
	box()->open();
}

void NameInputView::onFix()
{
	// A yes that comes after cancelling must not save the name.
	if(isDone_)
		return;
	CharaManager::savedPlayerName = name_;
	finish(fixed);
}

void NameInputView::finish(const Event<>& event)
{
	if(std::exchange(isDone_, true))
		return;
	box()->close();
	if(layout_ != Embedded)
		return close(event);
	box()->setVisible(false);
	// The agree button exists only in the embedded layout, so this may be reached only after the
	// return above.
	child(agreeTag)->setEnabled(false);
	tell(event);
}
