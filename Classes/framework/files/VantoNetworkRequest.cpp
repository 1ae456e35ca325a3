/*
 * Sends one request at a time and tells the owner its outcome as a `NETWORK_RESULT`; a static call
 * fetches a file while the caller waits.
 */
#include "VantoNetworkRequest.h"

#include "Http.h"
#include "Log.h"

namespace {
constexpr int statusOk = 200;
}

VantoNetworkRequest::~VantoNetworkRequest()
{
	// The callback holds a bare `this`, so it must not outlive the object.
	if(waiting_)
		http::cancel(waitingFor_);
}

bool VantoNetworkRequest::init(VantoCallBack* owner)
{
	owner_ = owner;
	return true;
}

void VantoNetworkRequest::execRequest(std::string_view address, int method, int tag, std::string_view name)
{
	http::Request request;
	request.address = address;
	request.post = method != get;
	if(waiting_)
		http::cancel(waitingFor_);
	waiting_ = true;
	waitingFor_ = http::send(request, [this, tag, name = std::string(name)](const http::Response& response) {
		// Cleared before the owner is told, so that its handler can send the next request without
		// cancelling this finished one.
		waiting_ = false;
		const bool good = response.status == statusOk;
		// The handler may drop the last reference to this request.
		const Ref<VantoNetworkRequest> alive(this);
		owner_.tell(nullptr, requestBack,
			NETWORK_RESULT{tag, name, good ? NETWORK_RESULT::Success : NETWORK_RESULT::Failure,
				good ? response.body : std::string()});
	});
}

std::string VantoNetworkRequest::getFileAsSync(std::string_view address)
{
	http::Request request;
	request.address = address;
	const http::Response response = http::fetch(request);
	if(response.status == statusOk)
		return response.body;
	Log::error("not fetched: " + request.address + " " +
			   (response.error.empty() ? std::to_string(response.status) : response.error));
	return {};
}
