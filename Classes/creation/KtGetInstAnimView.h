#pragma once

#include "AlphaLayer.h"
#include "VantoCallBack.h"

// A tool that the player gets during a tea talk: a ring closes on it, a bell rings, and its card opens.
class KtGetInstAnimView : public AlphaLayer, public VantoCallBack
{
public:
	static constexpr Event<> closed = {"onKtGetInstAnimViewClose"};

	struct Options
	{
		int instId = 0;
		// Where it stands.
		Vec2 instPos;
		float delay = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onStart(Vec2 place);
	void showTool();
	void onToolClosed();

	int instId_ = 0;
};
