#pragma once

#include "Object.h"

#include <map>
#include <string>
#include <string_view>

// Where content comes from.
enum class DataSource
{
	Package = 1,
	Web = 2,
	LocalCopy = 3,
};

// The settings of a developer's machine: content from a web server instead of the package, and values that can be
// changed between two scenes. Players have none of them.
class GameEnvironmentVariables : public Object
{
public:
	static GameEnvironmentVariables& sharedManager();
	bool init() { return true; }

	// Reads "conf/conf.txt" and the environment file that it names; once, at the start.
	void initEnvironmentsForDevelopment();
	void initEnvironmentsForLocal() {}
	void initEnvironmentsForRelease() {}
	// Reads the values for trying things out anew; at every change of scene.
	void loadTempVals();

	// Absent keys read as "" and 0.
	std::string getEvAsString(std::string_view key) const;
	int getEvAsInt(std::string_view key) const;
	std::string getTempVal_String(std::string_view key) const;
	int getTempVal_Int(std::string_view key) const;

	// Of a kind of resource: 1 images, 2 sounds, 3 effects, 4 voices. The sheets of effects, 5, are always looked for
	// on the server when there is one.
	DataSource sourceOf(int kind) const;

	std::string environmentRoot;
	std::string dataRoot;
	DataSource dataSource = DataSource::Package;
	bool enableDebugCache = false;

private:
	using Values = std::map<std::string, std::string, std::less<>>;

	std::map<int, int> resourceSources_ = {{1, 1}, {2, 1}, {3, 1}, {4, 1}};
	Values environment_;
	Values temporary_;
};
