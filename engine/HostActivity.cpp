/*
 * Keeps methods that are found by name and signature, and a queue of events for one receiver. A
 * call runs its method at once, while an event waits until poll() delivers it. The video is just a
 * countdown: "playAdmobMovie" starts it, each poll() takes one step off and reports the end, and
 * draw() reads its progress from the same number.
 */
#include "HostActivity.h"

#include "Log.h"
#include "Renderer.h"
#include "Stage.h"

#include <SDL.h>
#include <array>

namespace {
constexpr int movieLength = 2 * 60;

void fill(Renderer& renderer, Rect place, Colour colour, int opacity = 255)
{
	renderer.fill(place, {{}, colour, static_cast<uint8_t>(opacity)});
}
}

HostActivity::HostActivity()
{
	define("setCallBackObj", "(J)V", [](const Arguments&) {});
	// Only a first argument of 0 shows the banner; another number, or none at all, hides it.
	define("hideFooter", "(I)V",
		[this](const Arguments& arguments) { bannerShown_ = !arguments.empty() && arguments[0] == 0; });
	define("hideInter", "(I)V", [](const Arguments&) {});
	define("loadAdmobMovie", "()V", [](const Arguments&) {});
	define("playAdmobMovie", "()V", [this](const Arguments&) {
		// Every call gets its answer, also one that comes while a video plays.
		if(moviePlaying())
			return send("Admob", "MovieError", 0);
		movieSteps_ = movieLength;
	});
}

HostActivity& HostActivity::shared()
{
	static HostActivity activity;
	return activity;
}

void HostActivity::define(std::string_view name, std::string_view signature, Method method)
{
	// Stored as a question with an empty answer, so that one list serves both kinds.
	// callForNumber() and callForText() run such a method too, but return nothing.
	defineQuestion(name, signature, [method = std::move(method)](const Arguments& arguments) {
		method(arguments);
		return Answer();
	});
}

void HostActivity::defineQuestion(std::string_view name, std::string_view signature, Question question)
{
	// Removing the old entry first keeps each pair of name and signature unique. The same name
	// with another signature stays.
	std::erase_if(methods_, [&](const Entry& entry) { return entry.name == name && entry.signature == signature; });
	methods_.push_back({std::string(name), std::string(signature), std::move(question)});
}

void HostActivity::undefine(std::string_view name)
{
	std::erase_if(methods_, [&](const Entry& entry) { return entry.name == name; });
}

// The pointer leads into methods_ and holds only until the next define or undefine.
const HostActivity::Entry* HostActivity::method(std::string_view name, std::string_view signature) const
{
	const auto found = std::find_if(methods_.begin(), methods_.end(),
		[&](const Entry& entry) { return entry.name == name && entry.signature == signature; });
	return found == methods_.end() ? nullptr : &*found;
}

bool HostActivity::call(std::string_view name, std::string_view signature, const Arguments& arguments)
{
	const Entry* entry = method(name, signature);
	if(!entry)
		return false;
	// A method may define others, or end itself.
	const Question question = entry->method;
	question(arguments);
	return true;
}

std::optional<int> HostActivity::callForNumber(
	std::string_view name, std::string_view signature, const Arguments& arguments)
{
	const Entry* entry = method(name, signature);
	// Question(...) makes a copy that lives through the call, since the method may change methods_
	// while it runs.
	const Answer answer = entry ? Question(entry->method)(arguments) : Answer();
	const int* number = std::get_if<int>(&answer);
	return number ? std::optional(*number) : std::nullopt;
}

std::optional<std::string> HostActivity::callForText(
	std::string_view name, std::string_view signature, const Arguments& arguments)
{
	const Entry* entry = method(name, signature);
	const Answer answer = entry ? Question(entry->method)(arguments) : Answer();
	const std::string* text = std::get_if<std::string>(&answer);
	return text ? std::optional(*text) : std::nullopt;
}

void HostActivity::send(std::string_view event, std::string_view value, int code)
{
	waiting_.push_back({std::string(event), std::string(value), code});
}

void HostActivity::poll()
{
	// Counted before the queue is taken, so the end of the video is delivered by this same poll().
	// At 0 the count rests, and the event is sent once for each video.
	if(movieSteps_ > 0 && --movieSteps_ == 0)
		send("Admob", "MovieDone", 0);
	if(waiting_.empty())
		return;
	const Stage::Call call;
	// What is sent from now on arrives at the next step.
	const std::vector<Event> events = std::exchange(waiting_, {});
	for(const Event& event : events)
	{
		// It may put another in its place.
		const Receiver receiver = receiver_;
		// Without a receiver the event is dropped, not kept for a later one.
		if(receiver)
			receiver(event.name, event.value, event.code);
	}
}

void HostActivity::draw(Renderer& renderer)
{
	if(!moviePlaying())
		return;
	const Rect area = Stage::shared().visibleArea();
	// Measures are given for a width of 320: in an area 640 wide a point is 2 and the bar 400
	// long.
	const float point = area.width / 320;

	// A dark screen, a sign for "plays", and how much is left.
	fill(renderer, area, black, 235);
	const Vec2 centre = area.centre();
	const std::array triangle = {
		centre + Vec2{-18, 24} * point, centre + Vec2{-18, -24} * point, centre + Vec2{26, 0} * point};
	renderer.polygon(triangle, {{}, white, 220});
	const float width = 200 * point;
	// With 30 of 120 steps left this is 0.75, which fills 150 of the bar's 200 points.
	const float done = 1 - static_cast<float>(movieSteps_) / movieLength;
	const Rect bar = {centre.x - width / 2, centre.y - 60 * point, width, 4 * point};
	fill(renderer, bar, white, 70);
	fill(renderer, {bar.x, bar.y, width * done, bar.height}, white, 220);
}

void HostActivity::openAddress(std::string_view address)
{
	// Noted in any case, also when opening is switched off or fails.
	opened_.emplace_back(address);
	if(opensAddresses_ && SDL_OpenURL(opened_.back().c_str()) != 0)
		Log::error("can't open " + opened_.back() + ": " + SDL_GetError());
}
