#pragma once

#include "AlphaLayer.h"

#include <functional>
#include <span>
#include <string>
#include <vector>

class Gallery;

// One page of the gallery. Some pages have several sheets, by number: a character, a kind of dialog, a longer text.
struct GalleryPage
{
	std::string_view name;
	void (*build)(Gallery& page, int number) = nullptr;
	int first = 1;
};

// Shows the game's finished parts side by side, for those who work on them: in the driver, `gallery icons` or
// `gallery full 3`.
class Gallery : public AlphaLayer, public VantoCallBack
{
public:
	// Shows a page over the current scene, in place of the one before. Answers what is wrong, else nothing.
	static std::string open(std::string_view pageAndNumber);
	static std::vector<std::string> pages();

	bool init(const GalleryPage& page, int number);
	void update() override;
	void eventFromView(std::string_view, const Data&) override {}

	// Puts things in rows, from the upper left corner on, each with a line below it.
	template <class T>
	T* put(const Ref<T>& thing, Size size, std::string_view caption = "")
	{
		place(add(thing), size, caption);
		return thing.get();
	}
	// The next thing begins a row.
	void breakRow(float gap = 4);
	// What a widget's owner does in every frame.
	void everyFrame(std::function<void()> step) { steps_.push_back(std::move(step)); }
	// The lower edge of what was put so far.
	float bottom() const { return top_ - rowHeight_; }

protected:
	void onEnd() override;

private:
	void place(Node* thing, Size size, std::string_view caption);

	float left_ = 0;
	float top_ = 0;
	float rowHeight_ = 0;
	std::vector<std::function<void()>> steps_;
};

// The pages stand where their subjects do.
std::span<const GalleryPage> galleryWidgets();
std::span<const GalleryPage> galleryPortraits();
std::span<const GalleryPage> galleryEffects();
std::span<const GalleryPage> galleryDialogs();
std::span<const GalleryPage> galleryScripts();
std::span<const GalleryPage> galleryCreation();
std::span<const GalleryPage> galleryTales();
std::span<const GalleryPage> galleryBattle();
std::span<const GalleryPage> galleryCards();
std::span<const GalleryPage> gallerySpare();
std::span<const GalleryPage> galleryParty();
std::span<const GalleryPage> galleryRaising();
std::span<const GalleryPage> galleryBonuses();
