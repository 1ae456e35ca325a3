#pragma once

#include "CharaPortrait.h"

// A character's face in a square.
class FaceCharaView : public CharaPortrait
{
public:
	struct Options
	{
		// 0 is a face without features, until another one is shown.
		int charaId = 0;
		float size = 0;
		bool autoBlink = false;
	};
	bool init(const Options& options);
	void reDrawChara(int charaId);

private:
	float size_ = 0;
	std::string_view sheet_;
};
