#pragma once

#include "AlphaLayer.h"
#include "CharaDetailPhrases.h"

class Label;

// The window in which a companion speaks.
class CharaDetailPhraseView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);
	// Right above the footer's buttons.
	static float upperEdge();
	// Of its upper edge's middle.
	void setPos(Vec2 place);
	void drawMessage(const CHARA_DETAIL_PHRASE_INFO& phrase, float delay);
	// Where the mark lies that plays the voice again; only while there is one.
	bool isReplayTouched(Vec2 point) const;
	void onReplayVoice();
	void execPlayVoice();

private:
	int charaId_ = 0;
	Vec2 place_;
	Label* text_ = nullptr;
	Node* replayMark_ = nullptr;
	bool isReplayable_ = false;
	std::string voiceName_;
	int voiceSoundId_ = 0;
	double voiceStartTime_ = 0;
};
