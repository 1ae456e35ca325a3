/*
 * Runs an animation file as a node. init() takes the shared data and finds a frame for each image,
 * play() picks a section, engineStep() moves frame_ on, and draw() asks the section's parts for
 * their poses at frame_ and puts their images there. What differs from node to node is in looks_,
 * which runs parallel to the file's images; the data itself is only read. Apart from the nodes,
 * preload() and unload() count holds on files in a table of their own.
 */
#include "Animation.h"

#include "AnimationData.h"
#include "Files.h"
#include "Log.h"
#include "Renderer.h"

#include <cmath>
#include <map>
#include <numbers>

namespace {
// A file that is kept read, by as many as have asked for it.
struct Kept
{
	std::shared_ptr<const AnimationData> data;
	int holds = 0;
};
using Preloaded = std::map<std::string, Kept, std::less<>>;

Preloaded& preloaded()
{
	// Never destroyed, so code that runs while the program ends can still use it.
	static auto& files = *new Preloaded;
	return files;
}

std::string_view withoutEnding(std::string_view name, std::string_view ending)
{
	return name.substr(0, name.ends_with(ending) ? name.size() - ending.size() : name.size());
}

std::string sheetBeside(std::string_view path)
{
	// "hero.sam" gives "hero.plist"; a path without ".sam" just gets ".plist" added.
	return std::string(withoutEnding(path, ".sam")) + ".plist";
}

// A frame of a sheet, with or without its ".png", or else a file.
Frame findPicture(std::string_view name)
{
	const std::optional<Frame> frame = SheetCache::shared().frame(std::string(name) + ".png");
	return frame ? *frame : SheetCache::shared().frameOrFile(name);
}

uint8_t product(float part, int a, int b)
{
	// All three run from 0 to 255, so the result fits a byte: 255, 128 and 128 give 255 * 16384 /
	// 65025 = 64.25, rounded to 64.
	return static_cast<uint8_t>(std::lround(part * static_cast<float>(a * b) / (255 * 255)));
}

// From the image's own space, its middle at 0, 0, to the canvas's, where y grows upward.
Transform placed(const AnimationData::Pose& pose, float canvasHeight)
{
	const float angle = pose.turn * std::numbers::pi_v<float> / 180;
	const float sine = std::sin(angle);
	const float cosine = std::cos(angle);
	// The file counts y downward, so on a canvas 200 high a place at y 50 ends up at 150.
	return {cosine * pose.scale.x, -sine * pose.scale.x, sine * pose.scale.y, cosine * pose.scale.y, pose.place.x,
		canvasHeight - pose.place.y};
}
}

Animation::Animation()
{
	setAnchor({0.5f, 0.5f});
	setEngineSteps(true);
}

Animation::~Animation() = default;

bool Animation::init(std::string_view path, std::string_view sheet)
{
	path_ = path;
	data_ = AnimationData::load(path);
	// The node still works without data: sectionIndex_ stays -1, which keeps draw() and
	// engineStep() from reaching for it.
	if(!data_)
		return true;
	setContentSize(data_->canvas);
	// Names the sheet that letGo() has to release, and so must be empty when none is held.
	sheet_ = sheet.empty() ? sheetBeside(path) : std::string(sheet);
	SheetCache::shared().load(sheet_);
	// The log tells of a missing sheet once, not of each frame in it.
	if(!SheetCache::shared().holds(sheet_))
		sheet_.clear();
	for(const AnimationData::Image& image : data_->images)
	{
		const std::string name = image.name + ".png";
		const std::optional<Frame> frame = SheetCache::shared().frame(name);
		if(!frame && !sheet_.empty())
			Log::missing(name);
		// Exactly one look for each image, found or not: parts and change() use the same index for
		// looks_ and data_->images.
		looks_.emplace_back().original = frame.value_or(Frame{});
	}
	return true;
}

void Animation::play(std::string_view section)
{
	section_ = section;
	// Looked up once here, so that steps and drawings needn't search by name.
	sectionIndex_ = data_ ? data_->findSection(section) : -1;
	frame_ = 0;
	playing_ = true;
	paused_ = false;
}

bool Animation::hasSection(std::string_view section) const
{
	return data_ && data_->findSection(section) >= 0;
}

std::vector<std::string> Animation::sections() const
{
	std::vector<std::string> names;
	if(data_)
		for(const AnimationData::Section& section : data_->sections)
			names.push_back(section.name);
	return names;
}

std::vector<std::string> Animation::images() const
{
	std::vector<std::string> names;
	if(data_)
		for(const AnimationData::Image& image : data_->images)
			names.push_back(image.name);
	return names;
}

void Animation::engineStep()
{
	if(!playing_ || paused_)
		return;
	const float length = sectionIndex_ < 0 ? 0 : data_->sections[sectionIndex_].length;
	// A negative speed runs back and waits at 0. With length 3 and speed 2 the frames are 2, then
	// 4, which is cut to 3 and ends the section.
	frame_ = std::max(0.0f, frame_ + speed_);
	if(frame_ < length)
		return;
	frame_ = length;
	// Must come before the listener, or a play() from within it would be undone.
	playing_ = false;
	// Copies, as the listener may play on or listen in another way.
	const std::string ended = section_;
	// letGo() empties onSectionEnd, and a function must not be destroyed while it runs. Nothing of
	// the node is used after the call, as the listener may have removed it.
	if(const auto listener = onSectionEnd)
		listener(*this, ended);
}

void Animation::change(std::string_view image, const std::function<void(ImageLook&)>& how)
{
	// The names in the file have no ".png". "arm.png" becomes "arm", which fits "hero/arm" and
	// "forearm" alike; an empty name fits every image.
	const std::string_view ending = withoutEnding(image, ".png");
	for(size_t i = 0; i < looks_.size(); ++i)
		if(std::string_view(data_->images[i].name).ends_with(ending))
			how(looks_[i]);
}

void Animation::replaceImage(std::string_view image, std::string_view picture)
{
	const Frame frame = picture.empty() ? Frame{} : findPicture(picture);
	change(image, [&](ImageLook& look) {
		// Kept apart from the frame, so a replacement without a texture draws nothing instead of
		// falling back to the original.
		look.isReplaced = !picture.empty();
		look.replacement = frame;
	});
}

void Animation::setImageColour(std::string_view image, Colour colour)
{
	change(image, [colour](ImageLook& look) { look.colour = colour; });
}

void Animation::setImageOpacity(std::string_view image, int opacity)
{
	change(image, [opacity](ImageLook& look) { look.opacity = static_cast<uint8_t>(std::clamp(opacity, 0, 255)); });
}

void Animation::draw(Renderer& renderer, const Shown& shown)
{
	if(sectionIndex_ < 0 || looks_.empty())
		return;
	// Mirrors the whole canvas: on one 300 wide, x 100 goes to 200.
	const Transform mirror = flippedX_ ? Transform{-1, 0, 0, 1, contentSize().width, 0} : Transform{};
	const Transform canvas = mirror.then(shown.transform);
	for(const AnimationData::Part& part : data_->sections[sectionIndex_].parts)
	{
		const ImageLook& look = looks_[part.image];
		const Frame& frame = look.isReplaced ? look.replacement : look.original;
		if(!frame.texture || !part.isShownAt(frame_))
			continue;
		// poseAt() needs at least one key, which isShownAt() has just made sure of.
		const AnimationData::Pose pose = part.poseAt(frame_);
		const Shown image = {placed(pose, contentSize().height).then(canvas),
			{product(pose.red, look.colour.red, shown.colour.red),
				product(pose.green, look.colour.green, shown.colour.green),
				product(pose.blue, look.colour.blue, shown.colour.blue)},
			product(pose.alpha, look.opacity, shown.opacity)};
		// The size comes from the file, not from the frame, so a replacement is stretched to the
		// size of the image it stands for.
		const auto [width, height] = data_->images[part.image].size;
		if(image.opacity > 0)
			renderer.picture(*frame.texture, frame.rect, {-width / 2, -height / 2, width, height}, image);
	}
}

void Animation::letGo()
{
	// Without looks draw() returns at once.
	looks_.clear();
	onSectionEnd = nullptr;
	if(!sheet_.empty())
		SheetCache::shared().release(std::exchange(sheet_, {}));
}

void Animation::preload(std::string_view path)
{
	std::shared_ptr<const AnimationData> data = AnimationData::load(path);
	if(!data)
		return;
	Kept& kept = preloaded()[std::string(path)];
	// As long as this is held, AnimationData::load() finds the data in memory and doesn't read the
	// file again.
	kept.data = std::move(data);
	++kept.holds;
	if(const std::string sheet = sheetBeside(path); files::exists(sheet))
		SheetCache::shared().load(sheet);
}

void Animation::unload(std::string_view path)
{
	const auto kept = preloaded().find(path);
	if(kept == preloaded().end())
		return;
	SheetCache::shared().release(sheetBeside(path));
	// Gives up only the table's share; nodes that still play the file keep the data through data_.
	if(--kept->second.holds == 0)
		preloaded().erase(kept);
}
