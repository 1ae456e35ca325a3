#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

class Renderer;

// The program around the game: on a phone the activity that owns window and advertisements, here a desktop stand-in
// that has no banner to show, plays a short stand-in for a video, and always answers. Its methods are found by name and
// signature, so a call can fail.
class HostActivity
{
public:
	using Arguments = std::vector<long long>;
	using Method = std::function<void(const Arguments&)>;
	// What a question answers.
	using Answer = std::variant<std::monostate, int, std::string>;
	using Question = std::function<Answer(const Arguments&)>;
	// Event name, value, code.
	using Receiver = std::function<void(std::string_view, std::string_view, int)>;

	static HostActivity& shared();

	// A method with the same name and signature is replaced.
	void define(std::string_view name, std::string_view signature, Method method);
	void defineQuestion(std::string_view name, std::string_view signature, Question question);
	void undefine(std::string_view name);
	// False when there is no such method.
	bool call(std::string_view name, std::string_view signature, const Arguments& arguments = {});
	// Nothing when there is no such method, or when it answers something else.
	std::optional<int> callForNumber(
		std::string_view name, std::string_view signature, const Arguments& arguments = {});
	std::optional<std::string> callForText(
		std::string_view name, std::string_view signature, const Arguments& arguments = {});

	// Who hears of what happens outside; always on the main thread, between steps.
	void setReceiver(Receiver receiver) { receiver_ = std::move(receiver); }
	void send(std::string_view event, std::string_view value, int code);
	// Once a step: the video goes on, and what was sent arrives.
	void poll();
	// The video, over everything that the game shows.
	void draw(Renderer& renderer);
	// Whether the game leaves it its place.
	bool bannerShown() const { return bannerShown_; }
	bool moviePlaying() const { return movieSteps_ > 0; }

	void openAddress(std::string_view address);
	// Whether addresses go to the player's browser; tests only look at them.
	void setOpensAddresses(bool opens) { opensAddresses_ = opens; }
	// The addresses that were opened so far.
	const std::vector<std::string>& openedAddresses() const { return opened_; }

private:
	HostActivity();

	struct Event
	{
		std::string name;
		std::string value;
		int code = 0;
	};
	struct Entry
	{
		std::string name;
		std::string signature;
		Question method;
	};
	const Entry* method(std::string_view name, std::string_view signature) const;

	std::vector<Entry> methods_;
	std::vector<Event> waiting_;
	std::vector<std::string> opened_;
	Receiver receiver_;
	int movieSteps_ = 0;
	bool bannerShown_ = false;
	bool opensAddresses_ = true;
};
