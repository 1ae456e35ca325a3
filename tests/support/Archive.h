/*
 * Writes the entries with libzip to a file in the writable folder and reads that back.
 */
#pragma once

#include "Files.h"

#include <zip.h>

#include <string>
#include <vector>

// The bytes of a zip archive with these entries.
inline std::string archive(const std::vector<files::ZipEntry>& entries)
{
	const std::string path = files::writable() + "some.zip";
	zip_t* zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
	for(const files::ZipEntry& entry : entries)
		zip_file_add(zip, entry.name.c_str(), zip_source_buffer(zip, entry.bytes.data(), entry.bytes.size(), 0),
			ZIP_FL_ENC_UTF_8);
	// Only here does libzip read the entries' buffers and write the file.
	zip_close(zip);
	return files::read(path);
}
