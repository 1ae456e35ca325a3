#pragma once

#include "BaseScene.h"
#include "DebugEventListView.h"

// Everything that can be read or heard, by its kind: what is chosen plays, and leads back to the same page of its list.
// Its arguments are the kind, the page, and for companions' stories the companion.
class DebugEventScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	struct Kind;
	static const Kind kinds[];

	void onKindChosen(int row);
	void openKind(int id, int page);
	void onCharaEventList(int charaId);
	void openList(std::vector<DebugEventListView::Row> rows, int page);
	void onEventSelected(const DebugEventListView::Choice& choice);
	void goHome();

	const Kind* kind_ = nullptr;
	int charaId_ = 0;
	int page_ = 0;
};
