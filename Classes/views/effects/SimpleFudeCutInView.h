#pragma once

#include "AlphaLayer.h"

class ClipNode;

// A window with a brushed edge that slides in from one side.
class SimpleFudeCutInView : public AlphaLayer
{
public:
	struct Options
	{
		bool isLeft = false;
		bool isDeco = false;
	};
	bool init(const Options& options);
	void execAnimWithDelay(float delay);
	void execAnim();
	// So many seconds after it has begun to come in.
	void setAutoRemove(float delay);
	void onRemove();
	void setWindowColor(Colour colour);
	// What is added here is cut by the window's edge.
	void addViewToClipNode(const Ref<Node>& view);
	Node* getViewOnClipNode(int tag) const;

private:
	ClipNode* clip() const;

	bool isLeft_ = false;
	bool isAutoRemove_ = false;
	float autoRemoveDelay_ = 0;
};
