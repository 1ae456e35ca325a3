/*
 * Saves typed values as encrypted text. On the way in, a value becomes text according to its kind,
 * is encrypted and goes to `VantoDBUtil` under its base64 key; `load` goes the other way and also
 * detects damage. Reading needs the same kind as saving, since it selects both the row and the way
 * the text is parsed.
 */
#include "VantoUtil.h"

#include "Base64.h"
#include "Log.h"
#include "VantoDBUtil.h"
#include "VantoEncrypt.h"

#include <set>

namespace {
constexpr std::string_view elementEnd = "@";

std::string textForm(const Data& value, int kind)
{
	if(kind == VantoUtil::Map)
		return VantoUtil::serializeHashToString(value.map());
	if(kind != VantoUtil::List)
		return value.text();
	std::string text;
	// Each element is followed by the mark, the last one too: "a" and "b" become "a@b@", and an
	// empty list becomes "".
	for(const Data& element : value.list())
		text.append(element.text()).append(elementEnd);
	return text;
}

Data readTextForm(const std::string& text, int kind)
{
	if(kind == VantoUtil::Map)
		return VantoUtil::unSerializeStringToHash(text);
	if(kind == VantoUtil::List)
		return VantoUtil::splitString(text, elementEnd);
	return text;
}

void tellOnceOfDamage(std::string_view key)
{
	static std::set<std::string, std::less<>> told;
	// `second` is true just for a key that is new in the set, which keeps repeated reads from
	// filling the log.
	if(told.emplace(key).second)
		Log::error("the saved value " + std::string(key) + " can't be read");
}

// What is saved under a key. Something that can't be read has no text.
struct SavedText
{
	std::string text;
	bool isDamaged = false;
};

SavedText load(std::string_view key, int kind)
{
	const std::string stored = VantoDBUtil::getValueFromUserDB(base64::encode(key), kind);
	std::string text = VantoEncrypt::createDecodedString(stored);
	// No text is damage only if something was stored that isn't the encrypted form of an empty
	// text.
	const bool isDamaged = text.empty() && !stored.empty() && stored != VantoEncrypt::createEncryptedString("");
	if(isDamaged)
		tellOnceOfDamage(key);
	return {std::move(text), isDamaged};
}
}

void VantoUtil::setValueToUserDefault(std::string_view key, const Data& value, int kind)
{
	VantoDBUtil::setValueToUserDB(
		base64::encode(key), VantoEncrypt::createEncryptedString(textForm(value, kind)), kind);
}

bool VantoUtil::getValueFromUserDefault(std::string_view key, int kind, Data& value)
{
	const SavedText saved = load(key, kind);
	// Missing, damaged and empty values all end here, and the caller's `value` keeps what it had.
	if(saved.text.empty())
		return false;
	value = readTextForm(saved.text, kind);
	return true;
}

void VantoUtil::removeValueFromUserDefault(std::string_view key, int kind)
{
	VantoDBUtil::removeValueFromUserDB(base64::encode(key), kind);
}

bool VantoUtil::isSavedValueDamaged(std::string_view key, int kind)
{
	return load(key, kind).isDamaged;
}

int VantoUtil::getIntValueUserDefault(std::string_view key)
{
	// Stays a default `Data` when nothing could be loaded, and its number is then the answer.
	Data value;
	getValueFromUserDefault(key, Number, value);
	return value.number();
}
