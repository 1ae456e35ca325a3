#pragma once

#include "FaceCharaView.h"
#include "FullCharaView.h"
#include "NudeCharaView.h"
#include "StoryActor.h"

// Who and what stands on the stage of a story.

class EventPictureView : public Sprite, public StoryActor
{
public:
	void tint(Colour colour, Timing timing) override;
	void flip(bool flipped) override { setFlippedX(flipped); }
};

class EventFullCharaView : public FullCharaView, public StoryActor
{
public:
	void tint(Colour colour, Timing timing) override;
	void flip(bool flipped) override { setFlip(flipped); }
	void reDrawFace(int eye, int mouth) override;
	FullCharaView* portrait() const override { return const_cast<EventFullCharaView*>(this); }
};

// A portrait in a window with a frame. The kinds differ by their pictures and by who looks out.
class EventWindowView : public AlphaLayer, public StoryActor
{
public:
	struct Options
	{
		int charaId = 0;
		// Where the window opens to; each kind has its own.
		int posType = 0;
		float scale = 1;
	};

protected:
	// Answers the clip into which the portrait goes.
	Node* build(float side, std::string_view window, std::string_view frame, bool flipped);
	// Behind its frame.
	void show(const Ref<Node>& portrait);
	template <class T>
	T* shown() const
	{
		return child(clipTag)->child<T>(portraitTag);
	}

private:
	static constexpr int backTag = 10000;
	static constexpr int clipTag = 10001;
	static constexpr int frameTag = 10002;
	static constexpr int portraitTag = 1;
};

class EventCutInCharaView : public EventWindowView
{
public:
	bool init(const Options& options);
	FullCharaView* getCutInCharaView() const { return shown<FullCharaView>(); }
	void reDrawFace(int eye, int mouth) override;
	void tint(Colour colour, Timing timing) override;
	FullCharaView* portrait() const override { return getCutInCharaView(); }
};

class EventNudeCharaView : public EventWindowView
{
public:
	bool init(const Options& options);
	NudeCharaView* getMainCharaView() const { return shown<NudeCharaView>(); }
	void setAllColor(Colour colour) { getMainCharaView()->setAllColor(colour); }
	void reDrawFace(int eye, int mouth) override;
	// At once; over time they stay as they are.
	void tint(Colour colour, Timing timing) override;
};

class EventFaceCharaView : public EventWindowView
{
public:
	bool init(const Options& options);
	FaceCharaView* getFaceCharaView() const { return shown<FaceCharaView>(); }
	void reDrawFace(int eye, int mouth) override;
	void tint(Colour colour, Timing) override { getFaceCharaView()->setAllColor(colour); }
	void flip(bool flipped) override { getFaceCharaView()->setFlip(flipped); }
};
