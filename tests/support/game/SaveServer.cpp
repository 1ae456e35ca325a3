/*
 * Answers a request's text with an answer's text, keeping two files for an id: `.db` holds the
 * save and `.key` the sealed password. A POST stores and a GET gives back; both compare the seal
 * first. Nothing is held in memory between requests, so the folder alone decides which ids are
 * known.
 */
#include "SaveServer.h"

#include "Addresses.h"
#include "Files.h"
#include "LoopbackServer.h"

#include <openssl/evp.h>

#include <algorithm>
#include <cctype>

namespace {
constexpr size_t longestId = 12;
constexpr int rounds = 100000;

// The word behind a name, such as an id behind its resource.
std::string wordBehind(const std::string& request, const std::string& name)
{
	// Searches the head alone, so that bytes of a save in the body can't pass for a name. The
	// position holds for the whole request, too.
	const size_t found = request.substr(0, request.find("\r\n\r\n")).find(name);
	if(found == std::string::npos)
		return {};
	const size_t start = found + name.size();
	return request.substr(start, request.find_first_of(" \r", start) - start);
}

// An id is a file's name here.
bool isId(const std::string& id)
{
	// Letters and digits alone, 1 to 12 of them: the id becomes part of a path, so no slash or dot
	// may get in.
	return !id.empty() && id.size() <= longestId &&
		   std::all_of(id.begin(), id.end(), [](unsigned char sign) { return sign < 0x80 && std::isalnum(sign); });
}

// Nobody who reads the folder learns the password.
std::string sealed(const std::string& id, const std::string& password)
{
	// The id is the salt, so one password gives different seals under different ids. 32 bytes are
	// one SHA-256 result.
	std::string seal(32, '\0');
	PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()),
		reinterpret_cast<const unsigned char*>(id.data()), static_cast<int>(id.size()), rounds, EVP_sha256(),
		static_cast<int>(seal.size()), reinterpret_cast<unsigned char*>(seal.data()));
	return seal;
}
}

std::string SaveServer::operator()(const std::string& request) const
{
	const std::string password = wordBehind(request, "\r\nX-Save-Password: ");
	if(const std::string id = wordBehind(request, "POST /zul/save.php?"); isId(id))
		return store(id, password, std::string_view(request).substr(request.find("\r\n\r\n") + 4));
	if(const std::string id = wordBehind(request, "GET /zul/recover.php?"); isId(id))
		return give(id, password);
	return httpAnswer("404 Not Found", "");
}

bool SaveServer::knows(const std::string& id) const
{
	return files::exists(folder_ + "/" + id + ".key");
}

bool SaveServer::fits(const std::string& id, const std::string& password) const
{
	return files::read(folder_ + "/" + id + ".key") == sealed(id, password);
}

std::string SaveServer::store(const std::string& id, const std::string& password, std::string_view save) const
{
	const std::string place = folder_ + "/" + id;
	// An unknown id belongs to whoever stores under it first.
	if(knows(id) && !fits(id, password))
		return httpAnswer("403 Forbidden", "");
	// The save is written before the key, and an id is known by its key: if the first write fails,
	// a new id stays unknown.
	if(!files::write(place + ".db", save) || !files::write(place + ".key", sealed(id, password)))
		return httpAnswer("500 Internal Server Error", "");
	return httpAnswer("200 OK", Addresses::saveStored);
}

std::string SaveServer::give(const std::string& id, const std::string& password) const
{
	// An unknown id and a wrong password get the same answer.
	return knows(id) && fits(id, password) ? httpAnswer("200 OK", files::read(folder_ + "/" + id + ".db"))
										   : httpAnswer("403 Forbidden", "");
}
