#pragma once

#include "BaseScene.h"
#include "ConfigActions.h"

class InfoFooter;
struct InfoPlace;

// The diary's menu: what the player holds, the tales and stories of before, and the settings. Whatever is read again
// leads back to its place in the list.
class InfoScene : public BaseScene
{
public:
	static std::vector<std::string> sheets(const std::vector<int>& arguments);
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	// The first four are the tabs of the footer.
	enum Content
	{
		Nothing = 0,
		Items = 1,
		Tales = 2,
		Chapters = 3,
		Settings = 4,
		Stories = 6,
	};
	void addGround();
	void goBackTo(const InfoPlace& place);
	void onTab(int tab);
	void goHome();
	void show(Content content, const std::string& title, const std::function<Ref<Node>()>& make);
	void showItems();
	void showTales();
	void showChapters();
	void showStories(int chapter);
	void hideFooter(bool isHidden);
	void onSetting(int row);

	// --- What is chosen in them.
	void onDrawItemDetail(int category, int id);
	void onKtMtg(int taleId);
	void onHarunote(int pageId);
	void ask(const std::string& question, std::function<void()> onAgreed);
	void playEvent(int eventId);
	void playMtg(int taleId);
	void playHarunote(int pageId);
	void replay(const InfoPlace& place, int id, SceneId player);

	Content content_ = Nothing;
	int chapter_ = 0;
	Node* shown_ = nullptr;
	View* layer_ = nullptr;
	Label* title_ = nullptr;
	InfoFooter* footer_ = nullptr;
	ConfigActions settings_{*this};
};
