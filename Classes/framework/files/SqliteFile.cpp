/*
 * Wraps an SQLite connection and its prepared statements, which are closed and finalized by their
 * owners. A statement is prepared on an open file, gets its values bound, and is then either
 * stepped with next(), its columns being read between the steps, or taken to its end with run().
 * After next() the caller has to call reset() before binding again, while run() does so itself.
 * Without a statement, reading gives 0 or an empty string.
 */
#include "SqliteFile.h"

#include "Log.h"

#include <algorithm>
#include <set>
#include <sqlite3.h>

namespace {
// On a full disk every value fails in the same way: that is told once.
bool fails(sqlite3* file)
{
	static std::set<std::string> told;
	const char* path = sqlite3_db_filename(file, "main");
	const std::string line = std::string(path ? path : "database") + ": " + sqlite3_errmsg(file);
	if(told.insert(line).second)
		Log::error(line);
	return false;
}
}

SqliteStatement::SqliteStatement(sqlite3* file, std::string_view sql)
{
	sqlite3_stmt* statement = nullptr;
	if(file && sqlite3_prepare_v3(file, sql.data(), static_cast<int>(sql.size()), SQLITE_PREPARE_PERSISTENT, &statement,
				   nullptr) != SQLITE_OK)
		fails(file);
	statement_.reset(statement);
}

void SqliteStatement::Finalize::operator()(sqlite3_stmt* statement) const
{
	sqlite3_finalize(statement);
}

SqliteStatement& SqliteStatement::bind(int place, int number)
{
	if(statement_)
		sqlite3_bind_int(statement_.get(), place, number);
	return *this;
}

SqliteStatement& SqliteStatement::bindText(int place, std::string_view text)
{
	if(statement_)
		sqlite3_bind_text(statement_.get(), place, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT);
	return *this;
}

SqliteStatement& SqliteStatement::bindBytes(int place, std::string_view bytes)
{
	// An empty view may point nowhere, which would be stored as null.
	const char* start = bytes.empty() ? "" : bytes.data();
	if(statement_)
		sqlite3_bind_blob(statement_.get(), place, start, static_cast<int>(bytes.size()), SQLITE_TRANSIENT);
	return *this;
}

bool SqliteStatement::next()
{
	if(!statement_)
		return false;
	const int result = sqlite3_step(statement_.get());
	if(result != SQLITE_ROW && result != SQLITE_DONE)
	{
		failed_ = true;
		fails(sqlite3_db_handle(statement_.get()));
	}
	return result == SQLITE_ROW;
}

bool SqliteStatement::run()
{
	// next() only ever sets failed_, so what an earlier run left is cleared here; without a
	// statement the run counts as failed.
	failed_ = !statement_;
	while(next())
		;
	reset();
	return !failed_;
}

void SqliteStatement::reset()
{
	if(statement_)
		sqlite3_reset(statement_.get());
}

int SqliteStatement::number(int column) const
{
	return statement_ ? sqlite3_column_int(statement_.get(), column) : 0;
}

std::string SqliteStatement::bytes(int column) const
{
	if(!statement_)
		return {};
	// The blob is asked for first, since that call may convert the value and so change its length.
	const void* start = sqlite3_column_blob(statement_.get(), column);
	const int count = sqlite3_column_bytes(statement_.get(), column);
	return start ? std::string(static_cast<const char*>(start), static_cast<size_t>(count)) : std::string();
}

std::string SqliteStatement::text(int column) const
{
	std::string found = bytes(column);
	// Without a zero byte find() gives npos, the largest size, and min() keeps the whole length.
	found.resize(std::min(found.find('\0'), found.size()));
	return found;
}

SqliteFile::SqliteFile(const std::string& path, Open how)
{
	const int create = how == Open::OrCreate ? SQLITE_OPEN_CREATE : 0;
	sqlite3* file = nullptr;
	const int result = sqlite3_open_v2(path.c_str(), &file, SQLITE_OPEN_READWRITE | create, nullptr);
	// SQLite usually hands out a connection even when opening fails, so it is owned before the
	// result is looked at and gets closed either way.
	file_.reset(file);
	if(result != SQLITE_OK)
	{
		Log::error("can't open " + path + ": " + sqlite3_errstr(result));
		file_.reset();
		return;
	}
	// Nothing in a file from elsewhere may call what it shouldn't.
	sqlite3_db_config(file, SQLITE_DBCONFIG_TRUSTED_SCHEMA, 0, nullptr);
	// Another copy of the game may be saving at the moment.
	sqlite3_busy_timeout(file, 2000);
}

void SqliteFile::Close::operator()(sqlite3* file) const
{
	// While statements are left, this form puts the closing off until the last one is finalized,
	// so a SqliteStatement may outlive its file.
	sqlite3_close_v2(file);
}

bool SqliteFile::run(const char* sql)
{
	return file_ && (sqlite3_exec(file_.get(), sql, nullptr, nullptr, nullptr) == SQLITE_OK || fails(file_.get()));
}

bool SqliteFile::isBroken() const
{
	// The code is that of the latest call on this connection, so it has to be asked for before the
	// file is used again.
	const int result = sqlite3_errcode(file_.get());
	return result == SQLITE_CORRUPT || result == SQLITE_NOTADB;
}
