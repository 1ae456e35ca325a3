#pragma once

#include "Families.h"
#include "Recipes.h"
#include "SmallPackage.h"

// A test's own package with the tables and scripts that the game ships with, but without pictures and sounds.
class ShippedContent : public SmallPackage
{
public:
	ShippedContent()
	{
		packing::Problems problems;
		packing::Package plan;
		const packing::Source source = {"package", packing::readLists("package/pictures", problems)};
		packing::packTables(source, plan, problems);
		packing::packScripts(source, plan, problems);
		for(const packing::PackedFile& file : plan.files())
			write(file.path, file.make ? file.make() : file.source);
		EXPECT_TRUE(problems.none()) << problems.texts().front();
	}
};
