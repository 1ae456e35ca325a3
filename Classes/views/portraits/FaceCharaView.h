#pragma once

#include "CharaPortrait.h"

// A character's face in a square.
class FaceCharaView : public CharaPortrait
{
public:
	static Ref<FaceCharaView> createFaceCharaView(int charaId, float size, bool autoBlink);
	// Character 0 is a face without features, until another one is shown.
	bool init(int charaId, float size);
	void reDrawChara(int charaId);

private:
	float size_ = 0;
};
