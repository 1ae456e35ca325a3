#pragma once

#include "EffectLib3BaseView.h"

// A composite effect that plays by itself and removes itself when it is over.
class SimpleEffectLib3View : public EffectLib3BaseView
{
public:
	// `fileKey` names an effect that the manager holds. Without `isAutoLoop` it waits for `onStart`.
	static Ref<SimpleEffectLib3View> createSimpleEffect(
		Vec2 position, std::string_view fileKey, VantoCallBack* owner, bool isAutoLoop);
	static Ref<SimpleEffectLib3View> createSimpleEffectWithTarget(
		Vec2 position, Vec2 target, std::string_view fileKey, VantoCallBack* owner, bool isAutoLoop);
	bool init(Vec2 position, Vec2 target, std::string_view fileKey, VantoCallBack* owner, bool isAutoLoop = true);

	void onStart(float delay);
	void startAutoLoop() { setUpdating(true); }
	void onFrame();
	void update() override { onFrame(); }
};
