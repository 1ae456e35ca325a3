#include "Workshop.h"

#include "Crafts.h"
#include "SourceText.h"

#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <charconv>
#include <chrono>
#include <cstdio>
#include <fstream>
#include <mutex>
#include <thread>

namespace packing {
namespace {
namespace fs = std::filesystem;

constexpr std::chrono::milliseconds seenPause(100);
constexpr std::chrono::milliseconds loggedPause(5000);
constexpr std::chrono::milliseconds notedPause(3000);

// What the folder holds, with a fingerprint for each file.
constexpr const char* ledgerName = ".packed";
using Ledger = std::map<std::string, uint64_t, std::less<>>;

uint64_t fingerprint(std::string_view bytes, uint64_t start)
{
	const uint64_t hash = std::hash<std::string_view>()(bytes) ^ start;
	// 0 marks a file that isn't finished.
	return hash == 0 ? 1 : hash;
}

Ledger readLedger(const fs::path& out)
{
	Ledger ledger;
	for(const auto& line : splitAt(readFile(out / ledgerName).value_or(""), '\n'))
	{
		uint64_t hash = 0;
		const auto [end, error] = std::from_chars(line.data(), line.data() + line.size(), hash, 16);
		if(error == std::errc() && end != line.data() + line.size())
			ledger.emplace(end + 1, hash);
	}
	return ledger;
}

bool writeWhole(const fs::path& path, std::string_view bytes)
{
	// Under another name first, so that a full disk or a stop in between never leaves half a file.
	const fs::path fresh = path.string() + ".new";
	std::error_code error;
	fs::create_directories(path.parent_path(), error);
	{
		std::ofstream stream(fresh, std::ios::binary);
		stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
		stream.close();
		if(!stream)
		{
			fs::remove(fresh, error);
			return false;
		}
	}
	fs::rename(fresh, path, error);
	return !error;
}

bool writeLedger(const fs::path& out, const Ledger& ledger)
{
	std::string text;
	for(const auto& [path, hash] : ledger)
	{
		char number[24];
		std::snprintf(number, sizeof number, "%016lx ", static_cast<unsigned long>(hash));
		text += number + path + "\n";
	}
	return writeWhole(out / ledgerName, text);
}

// A power cut may empty files that were finished just before.
bool isWhole(const fs::path& path, const PackedFile& file)
{
	std::error_code error;
	const uintmax_t size = fs::file_size(path, error);
	return !error && (size > 0 || (!file.make && file.source.empty()));
}

void removeStale(const fs::path& out, const Package& package, Ledger& ledger)
{
	std::set<std::string_view> planned;
	for(const auto& file : package.files())
		planned.insert(file.path);
	for(auto entry = ledger.begin(); entry != ledger.end();)
	{
		if(planned.contains(entry->first))
		{
			++entry;
			continue;
		}
		std::error_code error;
		fs::path path = out / entry->first;
		fs::remove(path, error);
		// Removing a folder fails, as it should, while it still holds something.
		for(path = path.parent_path(); !error && path != out; path = path.parent_path())
			fs::remove(path, error);
		entry = ledger.erase(entry);
	}
}

// The files still to be made, and how far the work has come.
class Workshop
{
public:
	Workshop(const fs::path& out, Ledger& ledger) : out_(out), ledger_(ledger) {}

	void order(const PackedFile& file, uint64_t hash) { orders_.push_back({&file, hash}); }
	size_t count() const { return orders_.size(); }

	bool work()
	{
		std::stable_sort(orders_.begin(), orders_.end(),
			[](const Order& a, const Order& b) { return a.file->effort > b.file->effort; });
		std::vector<std::jthread> hands;
		for(unsigned i = 0; i < std::max(1U, std::thread::hardware_concurrency()); i++)
			hands.emplace_back([this] { makeFiles(); });
		hands.clear();
		return failed_.none();
	}
	void printFailures() const { failed_.print(); }

private:
	struct Order
	{
		const PackedFile* file = nullptr;
		uint64_t hash = 0;
	};

	void makeFiles()
	{
		for(size_t i = next_++; i < orders_.size(); i = next_++)
		{
			const PackedFile& file = *orders_[i].file;
			const std::string made = file.make ? file.make() : std::string();
			const bool empty = file.make && made.empty();
			const bool written = !empty && writeWhole(out_ / file.path, file.make ? made : file.source);
			const std::lock_guard lock(mutex_);
			if(written)
				ledger_[file.path] = orders_[i].hash;
			else
				failed_.add({(out_ / file.path).string()},
					empty ? "this file couldn't be made" : "this file couldn't be written");
			noteProgress();
			showProgress();
		}
	}

	// Whoever stops it in between goes on there the next time.
	void noteProgress()
	{
		const auto now = std::chrono::steady_clock::now();
		if(now - noted_ < notedPause)
			return;
		noted_ = now;
		writeLedger(out_, ledger_);
	}

	void showProgress()
	{
		done_++;
		const auto now = std::chrono::steady_clock::now();
		const bool isSeen = isatty(STDERR_FILENO);
		// A log gets a line now and then, and none for what is done in a moment.
		if(done_ == orders_.size() ? !isSeen : now - shown_ < (isSeen ? seenPause : loggedPause))
			return;
		shown_ = now;
		std::fprintf(stderr, isSeen ? "\rDrawing and sounding: %zu of %zu " : "Drawing and sounding: %zu of %zu\n",
			done_, orders_.size());
	}

	const fs::path& out_;
	Ledger& ledger_;
	std::vector<Order> orders_;
	std::atomic<size_t> next_ = 0;
	std::mutex mutex_;
	size_t done_ = 0;
	std::chrono::steady_clock::time_point shown_ = std::chrono::steady_clock::now();
	std::chrono::steady_clock::time_point noted_ = shown_;
	Problems failed_;
};
}

bool makePackage(const Package& package, const fs::path& sources, const fs::path& out)
{
	Ledger ledger = readLedger(out);
	const Ledger before = ledger;
	const Crafts crafts(sources);
	Workshop workshop(out, ledger);
	for(const auto& file : package.files())
	{
		const uint64_t hash = fingerprint(file.source, file.make ? crafts.fingerprintFor(file.path) : 0);
		uint64_t& known = ledger[file.path];
		if(known == hash && isWhole(out / file.path, file))
			continue;
		known = 0;
		workshop.order(file, hash);
	}
	removeStale(out, package, ledger);
	if(workshop.count() == 0 && ledger == before)
		return true;

	// Written before the work, too: after a stop in between, the next run knows every file that may lie there.
	bool noted = writeLedger(out, ledger);
	const bool made = noted && workshop.work();
	noted = noted && writeLedger(out, ledger);
	if(!noted)
	{
		std::fprintf(stderr, "%s: can't write here\n", out.c_str());
		return false;
	}
	const char* start = isatty(STDERR_FILENO) ? "\r" : "";
	std::fprintf(stderr, "%scontent: %zu files made, %zu in all\n", start, workshop.count(), package.files().size());
	workshop.printFailures();
	return made;
}
}
