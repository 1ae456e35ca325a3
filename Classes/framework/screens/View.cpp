/*
 * Puts children into nodes, stages how they appear and go, and keeps files loaded for a view. The
 * building methods of View pass the view itself to the free functions, which make each node
 * through makeChild. For files, keep and unload choose the loader by the ending of the name, and
 * held_ records what letGo has to release. Both must choose alike, or a file would be released
 * from a place that never loaded it.
 */
#include "View.h"

#include "Animation.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "SheetCache.h"
#include "Sound.h"
#include "VantoTextureCacheManager.h"
#include "ViewHelper.h"

namespace {
bool isPicture(std::string_view path)
{
	return path.ends_with(".png") || path.ends_with(".jpg");
}

void keep(std::string_view path)
{
	if(path.ends_with(".plist"))
		SheetCache::shared().load(path);
	else if(path.ends_with(".sam"))
		Animation::preload(path);
	else if(isPicture(path))
		VantoTextureCacheManager::cacheTextureData(path);
	else
		sound::preloadEffect(path);
}

void unload(std::string_view path)
{
	if(path.ends_with(".plist"))
		SheetCache::shared().release(path);
	else if(path.ends_with(".sam"))
		Animation::unload(path);
	else if(isPicture(path))
		VantoTextureCacheManager::clearCacheData(path);
	else
		sound::unloadEffect(path);
}

ActionPtr lifeOf(const Flash& how)
{
	std::vector<ActionPtr> steps;
	const auto add = [&](float seconds, ActionPtr step) {
		// Counts whole hundredths: 0.2 gives 20 and the step is taken, 0.005 gives 0 and it is
		// dropped.
		if(static_cast<int>(seconds * 100) > 0)
			steps.push_back(std::move(step));
	};
	add(how.delay, action::wait(how.delay));
	add(how.fadeIn, action::fadeTo(how.fadeIn, 255));
	add(how.hold, action::wait(how.hold));
	add(how.fadeOut, action::fadeTo(how.fadeOut, 0));
	if(how.then)
		steps.push_back(action::call(how.then));
	steps.push_back(action::remove());
	return action::sequence(std::move(steps));
}
}

void expect(std::vector<std::string> files)
{
	// Sounds are left out, and an animation is asked for by its sheet: "hero.sam" becomes
	// "hero.plist".
	std::erase_if(files, [](const std::string& file) { return file.ends_with(".mp3"); });
	for(std::string& file : files)
		if(file.ends_with(".sam"))
			file.replace(file.size() - 4, 4, ".plist");
	SheetCache::shared().expect(files);
}

Node* putInto(Node& parent, std::initializer_list<Child> children)
{
	// Stays null for an empty list.
	Node* last = nullptr;
	for(const Child& child : children)
		last = parent.add(makeChild(child), child.z, child.tag);
	return last;
}

Node* putInto(Node& parent, const Child& child)
{
	return parent.add(makeChild(child), child.z, child.tag);
}

Node* revealIn(Node& parent, const Child& child, Timing timing)
{
	Node* node = putInto(parent, child);
	node->setOpacity(0);
	fadeIn(node, std::move(timing));
	return node;
}

Node* flashIn(Node& parent, const Child& child, const Flash& how)
{
	Node* node = putInto(parent, child);
	node->setOpacity(0);
	node->run(lifeOf(how));
	// With the defaults this is 0.2 + 0.2 + 0.2 = 0.6 seconds. Growing and rising wait for the
	// same delay as the fade and last this long. Growth is relative: a scale of 2 with a growth of
	// 1.5 ends at 3.
	const float seconds = how.shownSeconds();
	if(how.growth != 1)
		runAfter(node, how.delay, action::scaleTo(seconds, node->scale().x * how.growth, node->scale().y * how.growth));
	if(how.rise != 0)
		runAfter(node, how.delay, action::moveBy(seconds, ViewHelper::getScalePos(0, how.rise)));
	return node;
}

Node* View::put(const Child& child)
{
	return putInto(*this, child);
}

Node* View::put(std::initializer_list<Child> children)
{
	return putInto(*this, children);
}

Node* View::reveal(const Child& child, Timing timing)
{
	return revealIn(*this, child, std::move(timing));
}

void View::veil(Colour colour, int opacity, Timing timing)
{
	fadeTo(add(GameViewUtil::createFadeMaskLayer(colour, 0)), opacity, std::move(timing));
}

Node* View::flash(const Child& child, const Flash& how)
{
	return flashIn(*this, child, how);
}

void View::timeline(std::initializer_list<Moment> moments)
{
	for(const Moment& moment : moments)
		after(moment.seconds, moment.what);
}

void View::hold(std::string_view path)
{
	keep(path);
	held_.emplace_back(path);
}

void View::hold(const std::vector<std::string>& files)
{
	expect(files);
	for(const std::string& file : files)
		hold(file);
}

void View::letGoOf(std::string_view path)
{
	// Takes out a single entry, so a path held twice has to be let go twice.
	if(const auto found = std::find(held_.begin(), held_.end(), path); found != held_.end())
	{
		held_.erase(found);
		unload(path);
	}
}

void View::letGo()
{
	// The list is emptied before the unloading starts, so a second call finds nothing left to
	// release.
	for(const std::string& path : std::exchange(held_, {}))
		unload(path);
	Layer::letGo();
}
