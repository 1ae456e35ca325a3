#pragma once

#include "Object.h"
#include "VantoCallBack.h"

#include <string>
#include <string_view>

// What an owner hears of a request that it sent.
struct NETWORK_RESULT
{
	enum State
	{
		Success = 1,
		Failure = 2,
	};

	int requestTag = 0;
	std::string requestName;
	int resultState = Failure;
	// Empty unless the server answered with status 200.
	std::string responseData;
};

// One request to the world outside. Dropped before the answer is there, it is forgotten.
class VantoNetworkRequest : public Object
{
public:
	// With a NETWORK_RESULT.
	static constexpr Event<NETWORK_RESULT> requestBack = "onRequestBack";
	static constexpr int get = 1;

	~VantoNetworkRequest() override;
	virtual bool init(VantoCallBack* owner = nullptr);
	virtual void onProgress(double, double, std::string_view, std::string_view) {}
	virtual void onSuccess(std::string_view, std::string_view, std::string_view) {}

	// Any method but `get` posts, without a body.
	void execRequest(std::string_view address, int method, int tag, std::string_view name);
	// Waits for the file; empty when it didn't come whole. For development only.
	static std::string getFileAsSync(std::string_view address);

private:
	Owner owner_;
	int waitingFor_ = 0;
	bool waiting_ = false;
};
