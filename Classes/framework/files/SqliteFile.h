#pragma once

#include <memory>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

// One prepared statement. Values are bound from 1 on and columns read from 0 on. On a file that did not open it does
// nothing and finds no rows.
class SqliteStatement
{
public:
	SqliteStatement() = default;
	SqliteStatement(sqlite3* file, std::string_view sql);

	// False when the file or its tables weren't there.
	bool isPrepared() const { return statement_ != nullptr; }
	SqliteStatement& bind(int place, int number);
	SqliteStatement& bindText(int place, std::string_view text);
	SqliteStatement& bindBytes(int place, std::string_view bytes);
	// Whether there is another row.
	bool next();
	// To its end; false, and a line in the log, when something failed. Ready to be bound again.
	bool run();
	void reset();

	int number(int column) const;
	std::string bytes(int column) const;
	// Up to the first zero byte.
	std::string text(int column) const;

private:
	struct Finalize
	{
		void operator()(sqlite3_stmt* statement) const;
	};
	std::unique_ptr<sqlite3_stmt, Finalize> statement_;
	bool failed_ = false;
};

// An open SQLite file. What fails is written to the log, with the file's path.
class SqliteFile
{
public:
	enum class Open
	{
		Existing,
		OrCreate,
	};

	SqliteFile() = default;
	SqliteFile(const std::string& path, Open how);

	bool isOpen() const { return file_ != nullptr; }
	bool run(const char* sql);
	// Whether what failed last did so because the file's contents are broken.
	bool isBroken() const;
	SqliteStatement prepare(std::string_view sql) { return {file_.get(), sql}; }

private:
	struct Close
	{
		void operator()(sqlite3* file) const;
	};
	std::unique_ptr<sqlite3, Close> file_;
};
