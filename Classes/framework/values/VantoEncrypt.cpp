/*
 * Scrambles texts and byte blocks reversibly and writes MD5 digests. A stored text is moved by the
 * key word, summed and then Base64-encoded; decoding undoes these steps in reverse and gives "" as
 * soon as a check fails. Letter shifting for names works on its own, with a distance taken from
 * the text's length.
 */
#include "VantoEncrypt.h"

#include "Base64.h"
#include "VantoUtil.h"

#include <cstdint>
#include <numeric>
#include <openssl/evp.h>

namespace {
// Saves written with another word can't be read.
constexpr std::string_view keyWord = "Komorebiame";

// Moves the first `count` bytes by the key word's letters, forward or back.
void moveBytes(std::string& bytes, size_t count, int direction)
{
	// The cast wraps within a byte, so moving back restores each value exactly.
	for(size_t i = 0; i < count; ++i)
		bytes[i] = static_cast<char>(bytes[i] + direction * keyWord[i % keyWord.size()]);
}

size_t allButLast(const std::string& bytes)
{
	// Stored texts keep their last byte unmoved; both directions must leave out the same one.
	return bytes.empty() ? 0 : bytes.size() - 1;
}

int byteSum(std::string_view bytes)
{
	// Counted as unsigned, so that bytes above 127 add the same whether char is signed or not.
	const auto add = [](uint32_t sum, char byte) { return sum + static_cast<uint8_t>(byte); };
	return static_cast<int>(std::accumulate(bytes.begin(), bytes.end(), uint32_t(0), add));
}

char moveLetter(char letter, char first, int distance)
{
	constexpr int letterCount = 26;
	// Adding 26 keeps a backward move from going negative: 'b' by -3 gives (1 - 3 + 26) % 26 = 24,
	// 'y'.
	return static_cast<char>(first + (letter - first + distance + letterCount) % letterCount);
}
}

std::string VantoEncrypt::createEncryptedString(std::string_view text)
{
	std::string bytes(text);
	moveBytes(bytes, allButLast(bytes), 1);
	const std::string letters = base64::encode(bytes);
	return std::to_string(byteSum(bytes)) + "_" + std::to_string(letters.size()) + "_" + letters;
}

std::string VantoEncrypt::createDecodedString(std::string_view stored)
{
	const size_t sumEnd = stored.find('_');
	const size_t lengthEnd = stored.find('_', sumEnd + 1);
	if(sumEnd == std::string_view::npos || lengthEnd == std::string_view::npos)
		return {};
	const int sum = VantoUtil::toInt(stored.substr(0, sumEnd));
	const int length = VantoUtil::toInt(stored.substr(sumEnd + 1, lengthEnd - sumEnd - 1));
	const std::string_view letters = stored.substr(lengthEnd + 1);
	// The sign is tested before the cast, which would turn a negative length into a huge one.
	// Letters beyond the length are ignored.
	if(length < 0 || static_cast<size_t>(length) > letters.size())
		return {};
	std::optional<std::string> bytes = base64::decode(letters.substr(0, static_cast<size_t>(length)));
	// The sum was taken over the moved bytes, so it is checked before they are moved back.
	if(!bytes || byteSum(*bytes) != sum)
		return {};
	moveBytes(*bytes, allButLast(*bytes), -1);
	return *bytes;
}

std::string VantoEncrypt::execSimpleEncrypto(std::string_view text, bool forward)
{
	// Between 1 and 25, so each letter changes. The length stays the same, so the way back finds
	// the same distance: "abc" moves by 4 to "efg".
	const int distance = 1 + static_cast<int>(text.size() % 25);
	std::string changed(text);
	for(char& letter : changed)
	{
		if(letter >= 'a' && letter <= 'z')
			letter = moveLetter(letter, 'a', forward ? distance : -distance);
		else if(letter >= 'A' && letter <= 'Z')
			letter = moveLetter(letter, 'A', forward ? distance : -distance);
	}
	return changed;
}

std::string VantoEncrypt::createMd5Str(std::string_view text)
{
	constexpr std::string_view digits = "0123456789abcdef";
	unsigned char digest[EVP_MAX_MD_SIZE];
	unsigned length = 0;
	if(!EVP_Digest(text.data(), text.size(), digest, &length, EVP_md5(), nullptr))
		return {};
	std::string written;
	for(unsigned i = 0; i < length; ++i)
	{
		written += digits[digest[i] >> 4];
		written += digits[digest[i] & 15];
	}
	return written;
}

// Moves the last byte too, unlike the stored texts, so the two forms can't be exchanged.
void VantoEncrypt::encryptoByteData(std::string& bytes)
{
	moveBytes(bytes, bytes.size(), 1);
}

void VantoEncrypt::decryptoByteData(std::string& bytes)
{
	moveBytes(bytes, bytes.size(), -1);
}
