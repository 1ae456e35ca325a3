#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

namespace packing {
// What a script's head lists: names of files, to which its commands refer by their numbers from 1 on.
class NameList
{
public:
	int32_t number(const std::string& name)
	{
		const auto found = std::find(names_.begin(), names_.end(), name);
		const auto index = static_cast<int32_t>(found - names_.begin());
		if(found == names_.end())
			names_.push_back(name);
		return index + 1;
	}
	const std::vector<std::string>& names() const { return names_; }
	std::string joined() const
	{
		std::string all;
		for(const std::string& name : names_)
			all += (all.empty() ? "" : "+") + name;
		return all;
	}

private:
	std::vector<std::string> names_;
};
}
