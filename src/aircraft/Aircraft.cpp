/*
 * Moves an aircraft between its struct and one section of an INI file, and looks after its check
 * lists. Reading and writing go through the same table of integers and the same numbered list
 * keys, so the two can't drift apart. Texts are brought to UTF-8 as they are read, and written as
 * they stand.
 */
#include "aircraft/Aircraft.h"

#include <utility>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

static constexpr std::pair<const char*, int Aircraft::*> storedIntegers[] = {
    {"Vso", &Aircraft::vso}, {"Vs", &Aircraft::vs},   {"Vfe", &Aircraft::vfe},
    {"Vno", &Aircraft::vno}, {"Vne", &Aircraft::vne}, {"Vsse", &Aircraft::vsse},
    {"Vbe", &Aircraft::vbe}, {"Vbg", &Aircraft::vbg}, {"icaoAddress", &Aircraft::icaoAddress}};
static constexpr char itemSeparator = '|';

// Texts in older files are Latin-1.
static std::string toUtf8(const std::string& stored) {
  // A text that survives the way to wide characters and back is taken as UTF-8. Otherwise each
  // byte is one character, since the Latin-1 codes are the first 256 of Unicode: a lone byte E9
  // becomes é, which is C3 A9 in UTF-8.
  if (convertWStringToUtf8String(convertUtf8ToWString(stored)) == stored) return stored;
  std::wstring characters;
  // The bytes are read as unsigned, or those from 80 hex up would turn negative where char is
  // signed.
  for (const unsigned char byte : stored) characters += wchar_t(byte);
  return convertWStringToUtf8String(characters);
}

static std::vector<std::string> splitItems(const std::string& text) {
  std::vector<std::string> items;
  if (!text.empty()) items = parseSeparatedString(text + itemSeparator, itemSeparator);
  for (std::string& item : items) item = toUtf8(item);
  return items;
}

static std::string joinItems(const std::vector<std::string>& items) {
  std::string text;
  for (const std::string& item : items) text += item + itemSeparator;
  // Drops the separator after the last item: "a" and "b" give "a|b|" at first, then "a|b".
  if (!text.empty()) text.pop_back();
  return text;
}

static std::string getListKey(int index) { return "L" + std::to_string(index); }

void Aircraft::readFromIni(const IniFile& file, const std::string& section) {
  name = toUtf8(file.get(section, "Name"));
  callsign = toUtf8(file.get(section, "callsign"));
  for (const auto& [key, integer] : storedIntegers)
    this->*integer = convertStringTo<int>(file.get(section, key));
  inverseGlideRatio = convertStringTo<double>(file.get(section, "inverseGlideRatio"));

  checkLists.clear();
  const int count = convertStringTo<int>(file.get(section, "ListCount"));
  for (int i = 0; i < count; ++i) {
    const std::string key = getListKey(i);
    // Ends at the first number that has neither key, so a ListCount of 5 with only L0 and L1 gives
    // two lists. One key is enough, as a list may lack its name or its items.
    if (!file.isAvailable(section, key) && !file.isAvailable(section, key + ".Name")) break;
    checkLists.push_back({toUtf8(file.get(section, key + ".Name")), splitItems(file.get(section, key))});
  }
}

void Aircraft::writeToIni(IniFile& file, const std::string& section) const {
  file.set(section, "Name", name);
  file.set(section, "callsign", callsign);
  for (const auto& [key, integer] : storedIntegers) file.set(section, key, convertToString(this->*integer));
  file.set(section, "inverseGlideRatio", convertToString(inverseGlideRatio));

  file.set(section, "ListCount", convertToString(getCheckListCount()));
  for (int i = 0; i < getCheckListCount(); ++i) {
    file.set(section, getListKey(i) + ".Name", checkLists[i].name);
    file.set(section, getListKey(i), joinItems(checkLists[i].items));
  }
}

CheckList* Aircraft::getCheckList(int index) {
  return index >= 0 && index < getCheckListCount() ? &checkLists[index] : nullptr;
}

int Aircraft::createCheckList() {
  checkLists.emplace_back();
  return getCheckListCount() - 1;
}

void Aircraft::removeCheckList(int index) {
  // The lookup serves as the range check, so a wrong index does nothing. Later lists move down by
  // one index.
  if (getCheckList(index)) checkLists.erase(checkLists.begin() + index);
}
