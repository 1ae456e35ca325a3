/*
 * Asks for news about the save and, if there is any, opens a dialog with it on the root scene.
 * Without news the text is empty and no dialog opens, which lets the call be repeated.
 */
#include "SaveNews.h"

#include "RootScene.h"
#include "SimpleDialogView.h"
#include "VantoDBUtil.h"

namespace {
constexpr int dialogZ = 105;

// The texts are literals, so the returned view stays valid.
std::string_view wordsFor(VantoDBUtil::News news)
{
	switch(news)
	{
	case VantoDBUtil::News::Rescued:
		return "冒険の記録に傷みが見つかりました。\n読み取れたものはすべて写し取り、\n元の記録も別に残してあります。";
	case VantoDBUtil::News::Lost:
		return "冒険の記録が壊れており、\n読み取ることができませんでした。\n元の記録は別に残してありますが、\n"
			   "物語は初めからとなります。";
	case VantoDBUtil::News::NotSaving:
		return "冒険の記録を残せません。\n端末の空き容量をご確認ください。\nこのまま終えますと、\n"
			   "これからの歩みは失われます。";
	case VantoDBUtil::News::Nothing:
		break;
	}
	return {};
}
}

void showSaveNews(RootScene& root)
{
	if(const std::string_view words = wordsFor(VantoDBUtil::takeNews()); !words.empty())
		SimpleDialogCalc::createSimpleDialogWithText(&root, &root, words, 17, 160, dialogZ);
}
