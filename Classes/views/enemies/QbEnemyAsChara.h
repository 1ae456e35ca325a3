#pragma once

#include "QbEnemyBase.h"

class FullCharaView;

// An enemy that is somebody of the story.
class QbEnemyAsChara : public QbEnemyBase
{
public:
	bool init(const Options& options);
	void _execAppearAnim() override;
	void execAppearWithOutAnim() override { showAtOnce(0.5f, 0.1f); }
	void onEnemyAtk(float delay) override;
	void onEnemyAtk_Finish(float delay) override;
	void onReceiveBattleHitEvent() override;
	void update() override;

private:
	enum Face
	{
		Idle,
		Attacking,
		Hurt,
	};
	void showFace(Face face);
	FullCharaView* portrait() const;

	int charaId_ = 0;
	// Until the face is calm again.
	int faceFrames_ = 0;
};
