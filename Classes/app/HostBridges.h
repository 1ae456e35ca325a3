#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Who hears of what happens in the program around the game.
class VantoNativeCallBack
{
public:
	virtual void eventFromNative(std::string_view event, std::string_view value, int code) = 0;

protected:
	~VantoNativeCallBack() = default;
};

// Registers the one receiver, and takes the host's events in.
class NativeCallBacker
{
public:
	static void setCallBackObj(VantoNativeCallBack* receiver);
	// Reaches the receiver only under the handle that it was registered with.
	static void onSingletonCallBack(int64_t handle, std::string_view event, std::string_view value, int code);
};

// Banner and videos.
class AdxPlugin
{
public:
	static void hideFooter(bool hide);
	static void hideInter(bool hide);
	// The outcome arrives later as the event "Admob", also when the host can't play any.
	static void playAdmobMovie();
	static void loadAdmobMovie();
};

// A further service library of the host.
class AppC_Plugin
{
public:
	static void initAppCLib();
	// -1 when the host has none.
	static int getAppCInitState();
	static void sendSaveData();
	static std::string getUniqueId();
};

class Vorma_Obb
{
public:
	// Where the package lies.
	static std::string getObbFilePath();
};
