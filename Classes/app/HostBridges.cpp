/*
 * Links the game with the host program around it. Calls go out by method name and JNI signature;
 * events come back through the one registered receiver, recognised by a handle made from its
 * address.
 */
#include "HostBridges.h"

#include "Files.h"
#include "HostActivity.h"
#include "Log.h"

namespace {
VantoNativeCallBack* registered = nullptr;

// A 64-bit number, to fit the "J" (long) in the signature of setCallBackObj.
int64_t handleOf(const VantoNativeCallBack* receiver)
{
	return static_cast<int64_t>(reinterpret_cast<intptr_t>(receiver));
}
}

void NativeCallBacker::setCallBackObj(VantoNativeCallBack* receiver)
{
	registered = receiver;
	HostActivity& host = HostActivity::shared();
	// Keeps the handle by value: once another receiver is registered, an event under the old
	// handle is dropped.
	host.setReceiver([handle = handleOf(receiver)](std::string_view event, std::string_view value, int code) {
		onSingletonCallBack(handle, event, value, code);
	});
	host.call("setCallBackObj", "(J)V", {handleOf(receiver)});
}

void NativeCallBacker::onSingletonCallBack(int64_t handle, std::string_view event, std::string_view value, int code)
{
	Log::info("onSingletonCallBack_step1");
	// The handle is only compared and never turned back into a pointer, so a stale one can't reach
	// an object that is gone.
	if(!registered || handle != handleOf(registered))
		return Log::info("onSingletonCallBack: unknown receiver");
	Log::info("onSingletonCallBack_step2");
	registered->eventFromNative(event, value, code);
	Log::info("onSingletonCallBack");
}

void AdxPlugin::hideFooter(bool hide)
{
	HostActivity::shared().call("hideFooter", "(I)V", {hide});
}

void AdxPlugin::hideInter(bool hide)
{
	HostActivity::shared().call("hideInter", "(I)V", {hide});
}

void AdxPlugin::playAdmobMovie()
{
	HostActivity& host = HostActivity::shared();
	// Without this event, whoever waits for the video's outcome would hear nothing when the call
	// can't be made.
	if(!host.call("playAdmobMovie", "()V"))
		host.send("Admob", "MovieError", 0);
}

void AdxPlugin::loadAdmobMovie()
{
	HostActivity::shared().call("loadAdmobMovie", "()V");
}

void AppC_Plugin::initAppCLib()
{
	HostActivity::shared().call("initAppCLib", "()V");
}

int AppC_Plugin::getAppCInitState()
{
	return HostActivity::shared().callForNumber("getAppCInitState", "()I").value_or(-1);
}

void AppC_Plugin::sendSaveData()
{
	HostActivity::shared().call("sendSaveData", "()V");
}

std::string AppC_Plugin::getUniqueId()
{
	return HostActivity::shared().callForText("getUniqueId", "()Ljava/lang/String;").value_or("");
}

std::string Vorma_Obb::getObbFilePath()
{
	return files::package();
}
