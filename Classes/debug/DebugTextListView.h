#pragma once

#include "CommonTableView.h"

#include <string>
#include <vector>

// Rows of text; a tap chooses one. The one in use is red.
class DebugTextListView : public CommonTableView
{
public:
	// With the row, from 0 on.
	static constexpr Event<int> chosen = "onTextChosen";

	struct Options
	{
		std::vector<std::string> rows;
		int inUse = -1;
	};
	bool init(const Options& options);
	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int row) override { tell(chosen, row); }

private:
	Options options_;
};
