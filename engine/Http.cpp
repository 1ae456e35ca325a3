/*
 * Runs web requests through libcurl on the thread that calls it. send() puts a Transfer into a map
 * and its handle into one shared multi handle; poll() moves all of them on, gathers those that are
 * done and calls their receivers. Being in the map and being in the multi handle belong together,
 * and forget() ends both, whether a request was answered or cancelled. fetch() uses a Transfer of
 * its own and blocks until it is done.
 */
#include "Http.h"

#include "Clock.h"
#include "Stage.h"

#include <curl/curl.h>
#include <map>
#include <memory>

namespace {
constexpr long mostRedirections = 5;
constexpr long connectSeconds = 10;
// A test's clock runs ahead of the network: its steps wait as long as a real one lasts when an answer is due.
constexpr int stepMilliseconds = 16;

struct CloseHandle
{
	void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
};
struct FreeHeaders
{
	void operator()(curl_slist* list) const { curl_slist_free_all(list); }
};

struct FreeUrl
{
	void operator()(CURLU* url) const { curl_url_cleanup(url); }
};

// As the library will understand the address; empty when it isn't one.
std::string partOf(const std::string& address, CURLUPart part)
{
	const std::unique_ptr<CURLU, FreeUrl> url(curl_url());
	char* found = nullptr;
	if(curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK ||
		curl_url_get(url.get(), part, &found, 0) != CURLUE_OK)
		return {};
	// The text belongs to libcurl's allocator, so it is copied and then given back with
	// curl_free().
	std::string text = found;
	curl_free(found);
	return text;
}

bool isOnThisMachine(const std::string& address)
{
	const std::string host = partOf(address, CURLUPART_HOST);
	return host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

// A request on its way. It stays where it is: the library writes into it.
struct Transfer
{
	std::unique_ptr<CURL, CloseHandle> handle;
	std::unique_ptr<curl_slist, FreeHeaders> headers;
	http::Request request;
	http::Response response;
	std::function<void(const http::Response&)> onAnswer;
	char problem[CURL_ERROR_SIZE] = "";

	Transfer(http::Request what, std::function<void(const http::Response&)> whom);
	void finish(CURLcode result);
};

// Taking fewer bytes than offered makes libcurl break off with an error, and finish() then drops
// what had come. With a limit of 100 and 90 bytes there, a piece of 10 still fits and one of 20
// ends the transfer.
size_t receive(const char* bytes, size_t, size_t count, void* receiver)
{
	Transfer& transfer = *static_cast<Transfer*>(receiver);
	std::string& body = transfer.response.body;
	if(body.size() + count > transfer.request.largestAnswer)
		return 0;
	body.append(bytes, count);
	return count;
}

Transfer::Transfer(http::Request what, std::function<void(const http::Response&)> whom)
	: handle(curl_easy_init()), request(std::move(what)), onAnswer(std::move(whom))
{
	CURL* curl = handle.get();
	// Appending returns the head of the list. The pointer lets go of it first, because a reset()
	// that still owned the old head would free the list just extended.
	for(const std::string& header : request.headers)
		headers.reset(curl_slist_append(headers.release(), header.c_str()));
	curl_easy_setopt(curl, CURLOPT_URL, request.address.c_str());
	// A confidential request may use plain http only to this machine; to other hosts libcurl
	// refuses everything but https.
	const bool isOpen = !request.isConfidential || http::isPrivate(request.address);
	curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, isOpen ? "http,https" : "https");
	curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
	// A confidential request isn't sent on to another address: the redirection itself comes back
	// as the answer, with its status.
	curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, request.isConfidential ? 0L : 1L);
	// A proxy would read what is only meant for this machine.
	if(request.isConfidential && isOnThisMachine(request.address))
		curl_easy_setopt(curl, CURLOPT_NOPROXY, "*");
	curl_easy_setopt(curl, CURLOPT_MAXREDIRS, mostRedirections);
	curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
	curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, connectSeconds);
	// Covers the whole transfer, connecting included; 2.5 seconds become 2500.
	curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeoutSeconds * 1000));
	curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, problem);
	curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, receive);
	curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
	curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers.get());
	if(!request.post)
		return;
	curl_easy_setopt(curl, CURLOPT_POST, 1L);
	// libcurl keeps this pointer and makes no copy, so the body has to stay in `request` until the
	// end. The size is given apart, which lets the body hold zero bytes.
	curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.data());
	curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
}

void Transfer::finish(CURLcode result)
{
	if(result == CURLE_OK)
	{
		// Whatever status the server sent counts as an answer, a 404 too.
		long status = 0;
		curl_easy_getinfo(handle.get(), CURLINFO_RESPONSE_CODE, &status);
		response.status = static_cast<int>(status);
		return;
	}
	// A part of an answer is none.
	response = {0, "", *problem ? problem : curl_easy_strerror(result)};
}

struct Traffic
{
	CURLM* multi = nullptr;
	std::map<int, std::unique_ptr<Transfer>> transfers;
	int nextId = 1;

	~Traffic() { end(); }
	void end()
	{
		// Handles have to leave the multi handle before it is cleaned up. Their receivers aren't
		// called, and a later send() makes a new multi handle.
		while(!transfers.empty())
			forget(transfers.begin()->first);
		if(multi)
			curl_multi_cleanup(multi);
		multi = nullptr;
	}
	std::unique_ptr<Transfer> forget(int id)
	{
		// The caller gets the transfer and ends it by letting go. An id that is unknown or already
		// done gives null, so cancelling twice does no harm.
		auto node = transfers.extract(id);
		if(node.empty())
			return nullptr;
		curl_multi_remove_handle(multi, node.mapped()->handle.get());
		return std::move(node.mapped());
	}
};

Traffic& traffic()
{
	static Traffic all;
	return all;
}

void startLibrary()
{
	// A static is set up once, so the library starts before the first handle and not again.
	static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
	static_cast<void>(started);
}
}

int http::send(Request request, std::function<void(const Response&)> onAnswer)
{
	startLibrary();
	Traffic& all = traffic();
	if(!all.multi)
		all.multi = curl_multi_init();
	const int id = all.nextId++;
	const auto& transfer = all.transfers[id] = std::make_unique<Transfer>(std::move(request), std::move(onAnswer));
	curl_multi_add_handle(all.multi, transfer->handle.get());
	return id;
}

bool http::isPrivate(const std::string& address)
{
	const std::string scheme = partOf(address, CURLUPART_SCHEME);
	return scheme == "https" || (scheme == "http" && isOnThisMachine(address));
}

void http::cancel(int id)
{
	traffic().forget(id);
}

http::Response http::fetch(Request request)
{
	startLibrary();
	Transfer transfer(std::move(request), {});
	transfer.finish(curl_easy_perform(transfer.handle.get()));
	return transfer.response;
}

void http::poll()
{
	Traffic& all = traffic();
	if(all.transfers.empty())
		return;
	if(Clock::manual())
		curl_multi_poll(all.multi, nullptr, 0, stepMilliseconds, nullptr);
	int running = 0;
	curl_multi_perform(all.multi, &running);

	// Answers may send and cancel others, so that each is taken out before it is heard.
	std::vector<std::pair<int, CURLcode>> done;
	int left = 0;
	// A message names only the handle, so its id is looked up in the map. All are read before a
	// transfer is taken out, because removing a handle makes its message invalid.
	while(const CURLMsg* message = curl_multi_info_read(all.multi, &left))
		for(const auto& [id, transfer] : all.transfers)
			if(message->msg == CURLMSG_DONE && transfer->handle.get() == message->easy_handle)
				done.emplace_back(id, message->data.result);
	const Stage::Call call;
	// An earlier answer in this loop may have cancelled this one; forget() then gives null and
	// nobody is called.
	for(const auto& [id, result] : done)
		if(const std::unique_ptr<Transfer> transfer = all.forget(id))
		{
			transfer->finish(result);
			if(transfer->onAnswer)
				transfer->onAnswer(transfer->response);
		}
}

void http::shutDown()
{
	traffic().end();
}
