/*
 * Moves saves between games through a server on this machine and checks that the receiver ends up
 * with either the whole new save or its old one untouched. Transfer works the dialogs like a
 * player, while the row helpers read the stored file itself, so that a comparison covers every
 * key. One test uses a server that really keeps saves, in a process of its own; the others give
 * prepared answers in a fixed order. The server's address has to be set before a transfer is
 * opened.
 */
#include "SaveTransfer.h"

#include "Addresses.h"
#include "Base64.h"
#include "CommonFooterBar.h"
#include "EditBox.h"
#include "Files.h"
#include "GameRecoverView.h"
#include "InputUserPassDialogView.h"
#include "KilledGame.h"
#include "LoopbackServer.h"
#include "OwnFolder.h"
#include "PlayedGame.h"
#include "PremiumOrbs.h"
#include "Saved.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SimpleInputDialog.h"
#include "SqliteFile.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "game/SaveServer.h"

#include <gmock/gmock.h>
#include <sys/resource.h>

#include <csignal>
#include <filesystem>
#include <map>

namespace {
// These hold a key, not a value. Each use goes to the save that is open at that moment, so the
// same names serve the old device, the new one and the foreign save.
const Saved<int> progress("PROGRESS");
const Saved<std::string> transferId("SAVED_KEY_TRANSFER_ID");
const Saved<std::string> sentPassword("RCOVPASS");

// What a save holds, as it is stored: by its keys.
std::map<std::string, std::string> rowsOf(const std::string& path)
{
	SqliteFile file(path, SqliteFile::Open::Existing);
	// The type stands in front of the bytes, so a value that keeps its bytes but changes its type
	// is a difference too.
	SqliteStatement row = file.prepare("select vkey, vtype || hex(vdat) from tbl");
	std::map<std::string, std::string> found;
	while(row.next())
		found[row.text(0)] = row.text(1);
	return found;
}

std::map<std::string, std::string> rows()
{
	// The game's own connection is closed first, so that the file holds everything before it is
	// read through another one.
	VantoDBUtil::closeSaveData();
	return rowsOf(files::writable() + std::string(VantoDBUtil::saveName));
}

// A save as the server would have it, from a player who came so far.
std::string saveOfAnother(const std::string& folder, const std::string& password, const char* change = "")
{
	// The game's folder is changed for a while and has to be put back before returning, or the
	// caller's game would go on in the foreign folder.
	const std::string own = files::writable();
	files::setWritable(folder + "/");
	progress = 7;
	transferId = "another";
	sentPassword = password;
	VantoDBUtil::closeSaveData();
	// Runs on the closed save, behind the game's back. The default is an empty statement and
	// leaves the save as the game wrote it.
	SqliteFile(folder + "/svd.db", SqliteFile::Open::Existing).run(change);
	std::string save = VantoDBUtil::readSaveFile();
	VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
	files::setWritable(own);
	return save;
}

// Goes through the transfer as a player does.
struct Transfer
{
	PlayedGame& game;

	void open(int mode)
	{
		game.gallery("transfer " + std::to_string(mode));
		game.wait(0.5);
		tap(game.find<SimpleDialogYesNoView>()->child(SimpleDialogYesNoView::yesTag));
	}
	// The line break ends the input. Tag 1 is the id and tag 2 the password, as fetch uses them.
	void type(int tag, const std::string& text)
	{
		const auto* input = game.find<InputUserPassDialogView>()->child<SimpleInputDialog>(tag);
		ASSERT_TRUE(input);
		tap(input);
		game.type(text + "\n");
	}
	void press(int button) { tap(game.find<CommonFooterButtons2>()->getButton(button)); }
	void fetch(const std::string& id, const std::string& password)
	{
		open(GameRecoverView::Receive);
		type(1, id);
		type(2, password);
		press(1);
		hearTheServer();
	}
	void hearTheServer()
	{
		// Waits 10 seconds at most, in steps of a tenth, and goes on as soon as the notice is
		// gone. The half second after it is for the message that follows.
		for(int tenths = 0; tenths < 100 && game.shows("通信しています"); ++tenths)
			game.wait(0.1);
		game.wait(0.5);
	}
	void closeMessage()
	{
		ASSERT_TRUE(game.find<SimpleDialogView>());
		game.tapButtonIn(*game.find<SimpleDialogView>());
		game.wait(0.6);
	}
	void tap(const Node* node)
	{
		ASSERT_TRUE(node);
		EXPECT_TRUE(game.tapOn(*node));
		game.wait(0.4);
	}
};

// Keeps saves in a process of its own: who has a thread can't be doubled safely, and the test's players are.
class ServerProcess
{
public:
	explicit ServerProcess(const std::string& folder)
	{
		// The pipe carries the address from the child to the parent, as it is only known once the
		// child's server runs. If no pipe can be had, process_ stays 0 and the address empty.
		int ends[2] = {};
		if(pipe(ends) != 0)
			return;
		process_ = fork();
		if(process_ == 0)
		{
			// Made after the fork, because a fork copies only the thread that calls it and a
			// server started earlier would have no thread in the child.
			const LoopbackServer server([folder, saves = SaveServer(folder)](const std::string& request) mutable {
				// Keeps just the first line of each request, up to the carriage return: the method
				// and the address asked for, without headers or body.
				files::write(folder + "/asked", files::read(folder + "/asked") + request.substr(0, request.find('\r')));
				return saves(request);
			});
			const std::string address = server.address();
			// The child must never return from here, or it would run the rest of the test a second
			// time. It sleeps until it is killed.
			if(write(ends[1], address.data(), address.size()) == static_cast<ssize_t>(address.size()))
				for(;;)
					pause();
			// Leaves without destructors or exit handlers, which belong to the parent's copy of
			// the test.
			std::_Exit(EXIT_FAILURE);
		}
		// Otherwise nobody would hear that it has failed.
		close(ends[1]);
		char address[64] = {};
		// Blocks until the address arrives or the child has gone. One byte of the buffer is left
		// as the closing zero.
		if(read(ends[0], address, sizeof address - 1) > 0)
			address_ = address;
		close(ends[0]);
	}
	~ServerProcess()
	{
		// Any other number means many processes.
		if(process_ <= 0)
			return;
		kill(process_, SIGKILL);
		// Collects the killed child, which would otherwise remain as a zombie until the tests end.
		waitpid(process_, nullptr, 0);
	}
	// A copy would kill and await the same process twice.
	ServerProcess(const ServerProcess&) = delete;
	ServerProcess& operator=(const ServerProcess&) = delete;
	const std::string& address() const { return address_; }

private:
	pid_t process_ = 0;
	std::string address_;
};

// The old device stores progress 42, money 4321 and five orbs, and sends them under the password
// Abc123. The new one, at progress 1, first fails with Abc124 and keeps its 1, then takes over
// everything but the orbs and the transfer id.
TEST(SaveTransfers, TheNewDeviceGoesOnWhereTheOldOneStood)
{
	const OwnFolder folder;
	const std::string kept = folder / "server";
	const ServerProcess server(kept);
	Addresses::saveServer = server.address();
	const std::string oldDevice = folder / "old";

	const std::string id = killedAfter([&] {
		PlayedGame game(PlayedGame::Player::Known, {.saveFolder = oldDevice});
		game.wait(1);
		progress = 42;
		VantoGameData::setGameMoney(4321);
		PremiumOrbs::add(5);
		Transfer transfer{game};
		transfer.open(GameRecoverView::Send);
		// Read while the dialog is open, to compare it with what the player is shown. It is handed
		// out of the old game, as the new one has to type it.
		const std::string shown = transferId;
		EXPECT_TRUE(game.shows(shown));
		transfer.type(2, "Abc123");
		transfer.press(1);
		transfer.hearTheServer();
		EXPECT_TRUE(game.shows("引き継ぎデータの作成に成功しました")) << game.tree();
		EXPECT_TRUE(game.shows(shown) && game.shows("Abc123"));
		EXPECT_TRUE(game.locked());
		return shown;
	});
	EXPECT_THAT(id, testing::MatchesRegex("[a-z0-9]{12}"));
	const std::string asked = files::read(kept + "/asked");
	EXPECT_NE(asked.find(id), std::string::npos);
	// The log holds request lines alone, so this is about the address and not about the body.
	EXPECT_EQ(asked.find("Abc123"), std::string::npos) << "no password stands in an address";

	PlayedGame game(PlayedGame::Player::Known, {.saveFolder = folder / "new"});
	game.wait(1);
	progress = 1;
	transferId = "mine";
	Transfer transfer{game};
	transfer.fetch(id, "Abc124");
	EXPECT_TRUE(game.shows("復元データの取得に失敗しました"));
	EXPECT_EQ(progress, 1);
	transfer.closeMessage();
	EXPECT_FALSE(game.find<GameRecoverView>());

	transfer.fetch(id, "Abc123");
	EXPECT_TRUE(game.shows("引き継ぎデータの取得に成功しました")) << game.tree();
	EXPECT_TRUE(game.locked());
	// What the running game still wants to save belongs to the old save.
	const std::map<std::string, std::string> received = rows();
	// Three ways of writing after the new save has arrived: setting, removing and a joint change.
	// None may reach the file, and neither may going into the background.
	progress = 2;
	progress.remove();
	VantoDBUtil::together([] { transferId = "mine"; });
	game.background();
	EXPECT_EQ(rows(), received);
	std::map<std::string, std::string> sent = rowsOf(kept + "/" + id + ".db");
	std::map<std::string, std::string> arrived = received;
	// These two keys are meant to differ, so they are taken out of both sides before comparing.
	// Keys are stored in Base64, hence the encoding. All other rows must be equal.
	for(const std::string_view staysBehind : {"SAVED_KEY_TRANSFER_ID", "SAVED_KEY_PREMIUM_ORB_COUNT"})
		for(auto* save : {&sent, &arrived})
			save->erase(base64::encode(staysBehind));
	EXPECT_FALSE(sent.empty());
	EXPECT_EQ(arrived, sent);
	EXPECT_EQ(progress, 42);
	EXPECT_EQ(VantoGameData::getGameMoney(), 4321);
	// Neither the receiver's "mine" nor the sender's id remains, so the two devices don't share
	// one.
	EXPECT_EQ(transferId.get(), "");
	EXPECT_EQ(PremiumOrbs::count(), 0);
	EXPECT_FALSE(std::filesystem::exists(folder.path / "new/svd_new.db"));

	// The next start.
	VantoDBUtil::initSaveData();
	// After the save is opened anew, writing counts again.
	progress = 43;
	EXPECT_EQ(progress, 43);
}

TEST(SaveTransfers, ABrokenAnswerLeavesTheSave)
{
	const OwnFolder folder;
	constexpr const char* noAnswer = "復元データの取得に失敗しました";
	constexpr const char* wrongPassword = "パスワードが間違っています";
	const std::string good = saveOfAnother(folder / "other", "abc123");
	struct Case
	{
		const char* name;
		std::string answer;
		const char* message;
	};
	// In the first five the answer is a save, or part of one, that can't be accepted, and the
	// player hears of the password.
	const Case cases[] = {
		{"another password", httpAnswer("200 OK", saveOfAnother(folder / "other", "abc124")), wrongPassword},
		{"no password", httpAnswer("200 OK", saveOfAnother(folder / "other", "")), wrongPassword},
		{"a save that acts by itself",
			httpAnswer("200 OK", saveOfAnother(folder / "other", "abc123",
									 "create trigger t after delete on tbl begin delete from tbl; end")),
			wrongPassword},
		{"half a save", httpAnswer("200 OK", good.substr(0, good.size() / 2)), wrongPassword},
		{"a refusal of nine bytes", httpAnswer("200 OK", "not found"), noAnswer},
		{"another site's page", httpAnswer("200 OK", "<html>Welcome to our network</html>"), noAnswer},
		{"an error with a save", httpAnswer("500 Internal Server Error", good), noAnswer},
		{"a way elsewhere", httpAnswer("302 Found", "", "Location: /zul/elsewhere\r\n"), noAnswer},
		{"a cut answer", httpAnswer("200 OK", good).substr(0, good.size()), noAnswer},
		{"far too much", httpAnswer("200 OK", good + std::string(20 << 20, '\0')), noAnswer},
		{"silence", "", noAnswer},
	};
	std::vector<std::string> answers;
	for(const Case& row : cases)
		answers.push_back(row.answer);
	// Answers are used up in order, one for each fetch. Of these two, the first is for the full
	// disk and the second for the success at the end; a request more or less would shift
	// everything after it.
	answers.push_back(httpAnswer("200 OK", good));
	answers.push_back(httpAnswer("200 OK", good));
	const LoopbackServer server(answers);
	Addresses::saveServer = server.address("/");
	// Keeps the silent case short.
	SaveTransfer::patience = 1;

	PlayedGame game;
	game.wait(1);
	progress = 1;
	Transfer transfer{game};
	const std::map<std::string, std::string> before = rows();
	// A failure has to leave four things: its message, a game that can still be touched, the same
	// rows as before, and no half-received file beside the save.
	const auto expectFailure = [&](const char* name, const char* message) {
		transfer.fetch("another", "abc123");
		EXPECT_TRUE(game.shows(message)) << name << game.tree();
		EXPECT_FALSE(game.locked()) << name;
		EXPECT_EQ(rows(), before) << name;
		EXPECT_FALSE(files::exists(files::writable() + "svd_new.db")) << name;
		transfer.closeMessage();
	};
	for(const Case& row : cases)
		expectFailure(row.name, row.message);

	// Writing beyond the limit raises this signal, which would end the process. When it is
	// ignored, the write fails with an error instead, as on a full disk.
	std::signal(SIGXFSZ, SIG_IGN);
	rlimit room = {};
	getrlimit(RLIMIT_FSIZE, &room);
	// Only the soft limit is lowered, to 4096 bytes. The hard one stays, so that the old limit can
	// be restored before the last fetch.
	const rlimit full = {4096, room.rlim_max};
	setrlimit(RLIMIT_FSIZE, &full);
	expectFailure("a full disk", "データを保存できませんでした");
	setrlimit(RLIMIT_FSIZE, &room);

	// After all that it still works.
	transfer.fetch("another", "abc123");
	// 7 is the progress that saveOfAnother wrote.
	EXPECT_EQ(progress, 7);
}

TEST(SaveTransfers, SendingTellsWhatIsWrong)
{
	// One answer for each password that passes the checks below. The first has a line break after
	// the expected word, and even that doesn't count as stored.
	const LoopbackServer server({httpAnswer("200 OK", Addresses::saveStored + "\n"), httpAnswer("403 Forbidden", "")});
	PlayedGame game;
	for(const char* mode : {"transfer 1", "transfer 2"})
	{
		game.gallery(mode);
		game.wait(0.5);
		EXPECT_TRUE(game.shows(files::writable())) << "without a server the folder is copied: " << mode;
		EXPECT_FALSE(game.find<SimpleDialogYesNoView>());
	}

	Addresses::saveServer = server.address();
	Transfer transfer{game};
	transfer.open(GameRecoverView::Send);
	const std::string id = transferId;
	// "abc12" is one character short of six. The ones after it are long enough, so it is their
	// characters that are refused: a space, a hyphen, a backslash and full-width letters.
	const std::pair<const char*, const char*> wrongPasswords[] = {{"", "パスワードを"}, {"abc12", "６文字以上"},
		{"abc 123", "使用できない文字"}, {"abc-123", "使用できない文字"}, {"abc\\123", "使用できない文字"},
		{"ａｂｃ１２３", "使用できない文字"}};
	// Empties the password field after each refusal, so that the next case is judged by its own
	// characters alone.
	const auto clear = [&] {
		game.find<InputUserPassDialogView>()->child<SimpleInputDialog>(2)->child<EditBox>(3)->setText("");
	};
	for(const auto& [typed, message] : wrongPasswords)
	{
		transfer.type(2, typed);
		transfer.press(1);
		const auto* dialog = game.find<SimpleDialogView>();
		ASSERT_TRUE(dialog) << typed;
		EXPECT_TRUE(game.shows(message)) << typed;
		transfer.closeMessage();
		clear();
	}
	// Six and ten characters, both allowed, so these do reach the server. Although sending fails,
	// the password is kept, and opening the dialog again shows the same id instead of drawing a
	// new one.
	for(const char* password : {"abc123", "abc1234567"})
	{
		transfer.type(2, password);
		transfer.press(1);
		game.wait(1);
		EXPECT_TRUE(game.shows("送信に失敗しました"));
		EXPECT_EQ(sentPassword.get(), password);
		transfer.closeMessage();
		transfer.open(GameRecoverView::Send);
		EXPECT_EQ(transferId.get(), id);
	}
}
}
