#pragma once

#include <string>
#include <string_view>

// Keeps saved values from being read or changed at a glance. A check against damage, no protection.
class VantoEncrypt
{
public:
	// A value's text as it is stored: "byte sum_length_Base64" of its scrambled bytes.
	static std::string createEncryptedString(std::string_view text);
	// The text of a stored form, or "" when the form is damaged.
	static std::string createDecodedString(std::string_view stored);
	// Changes letters into letters of the same case, forward or back; the rest stays. For the names of folders.
	static std::string execSimpleEncrypto(std::string_view text, bool forward);
	// 32 lower-case hexadecimal digits.
	static std::string createMd5Str(std::string_view text);

	// Bytes of downloaded tables, changed in place and back.
	static void encryptoByteData(std::string& bytes);
	static void decryptoByteData(std::string& bytes);
};
