/*
 * Carries a save from one device to another through an HTTP server. The sender needs an id from
 * makeId before it calls send, which puts the password into the save and posts the file under that
 * id. The receiver asks with the same id and password; takeOver turns the response into an
 * Outcome, and accept compares the password inside the fetched save.
 */
#include "SaveTransfer.h"

#include "Addresses.h"
#include "Http.h"
#include "Log.h"
#include "PremiumOrbs.h"
#include "Saved.h"
#include "VantoDBUtil.h"

#include <unistd.h>

#include <array>

namespace {
const Saved<std::string> transferId("SAVED_KEY_TRANSFER_ID");
// Every save knows the password that it was sent with.
const Saved<std::string> sentPassword("RCOVPASS");

// 32 that nobody mistakes for one another when they are typed by hand.
constexpr std::string_view signs = "23456789abcdefghijkmnpqrstuvwxyz";
static_assert(signs.size() == 32);

constexpr std::string_view saveMark = "SQLite format 3";
constexpr size_t longestRefusal = 9;
constexpr size_t largestSave = 16 << 20;

http::Request request(std::string_view resource, const std::string& id, const std::string& password)
{
	std::string address = Addresses::saveServer;
	if(address.ends_with('/'))
		address.pop_back();
	return {.address = address.append(resource) + "?" + id,
		.headers = {"X-Save-Password: " + password},
		.timeoutSeconds = SaveTransfer::patience,
		.isConfidential = true,
		.largestAnswer = largestSave};
}

// The new device makes an id of its own, and premium orbs stay behind.
bool accept(const std::string& password)
{
	if(sentPassword.get() != password)
		return false;
	transferId.remove();
	PremiumOrbs::add(-PremiumOrbs::count());
	return true;
}

SaveTransfer::Outcome takeOver(const http::Response& response, const std::string& password)
{
	using Outcome = SaveTransfer::Outcome;
	// A body of 9 bytes or fewer, or one without the SQLite header, counts as no answer, and the
	// takeover isn't even begun.
	if(response.status != 200 || response.body.size() <= longestRefusal || !response.body.starts_with(saveMark))
		return Outcome::NoAnswer;
	switch(VantoDBUtil::takeOverSaveFile(response.body, [&] { return accept(password); }))
	{
	case VantoDBUtil::Takeover::Done:
		return Outcome::Done;
	case VantoDBUtil::Takeover::Refused:
		return Outcome::WrongPassword;
	default:
		return Outcome::NotSaved;
	}
}
}

std::string SaveTransfer::id()
{
	return transferId;
}

void SaveTransfer::makeId()
{
	std::array<unsigned char, longestId> random = {};
	if(!id().empty())
		return;
	if(getentropy(random.data(), random.size()) != 0)
		return Log::error("the system has no random numbers");
	std::string made;
	// The 256 values of a byte spread evenly over 32 signs, 8 for each, so none is likelier than
	// another: byte 37 gives 37 % 32 = 5, the sign 7.
	for(const unsigned char byte : random)
		made += signs[byte % signs.size()];
	transferId = made;
}

int SaveTransfer::send(const std::string& password, OnDone onDone)
{
	// The password has to be set before the save is read below, because accept looks for it there
	// on the other device.
	sentPassword = password;
	http::Request sending = request("/zul/save.php", id(), password);
	sending.post = true;
	sending.body = VantoDBUtil::readSaveFile();
	sending.headers.emplace_back("Content-Type: application/octet-stream;");
	// Without an id or a save, onDone runs before this method returns, and 0 means that there is
	// no request to cancel.
	if(sending.body.empty() || id().empty())
	{
		onDone(Outcome::NotSaved);
		return 0;
	}
	return http::send(std::move(sending), [onDone = std::move(onDone)](const http::Response& response) {
		const bool isStored = response.status == 200 && response.body.c_str() == Addresses::saveStored;
		onDone(isStored ? Outcome::Done : Outcome::NoAnswer);
	});
}

int SaveTransfer::receive(const std::string& id, const std::string& password, OnDone onDone)
{
	return http::send(request("/zul/recover.php", id, password),
		[password, onDone = std::move(onDone)](
			const http::Response& response) { onDone(takeOver(response, password)); });
}
