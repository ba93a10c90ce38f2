/*
 * Keeps the aircraft in memory, with the index of the current one, and reads and writes them as a
 * whole. Each change to the list or the choice ends in a call of the listener, which gets null
 * when the index fits no aircraft. Reloading also notes whether the file could be read and whether
 * it holds more than was taken from it; saving depends on both notes.
 */
#include "aircraft/AircraftManager.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "core/files/ReplaceFile.h"
#include "core/ini/IniFile.h"
#include "core/ini/IniIterator.h"
#include "core/ini/SectionNumbers.h"
#include "core/text/Strings.h"

static std::string getSection(int index) { return "A" + std::to_string(index); }

// Reading already calls the listener, which works before setListener because the member starts as
// a function that does nothing.
AircraftManager::AircraftManager(std::string path) : path(std::move(path)) { reload(); }

Aircraft* AircraftManager::getAircraft(int index) {
  return index >= 0 && index < getAircraftCount() ? &profiles[index] : nullptr;
}

void AircraftManager::setListener(std::function<void(const Aircraft*)> onCurrentChanged) {
  listener = std::move(onCurrentChanged);
  // Called without a check, so an empty std::function would throw here.
  listener(getCurrentAircraft());
}

void AircraftManager::setCurrentAircraftIndex(int index) {
  current = index;
  listener(getCurrentAircraft());
}

int AircraftManager::addAircraft(Aircraft aircraft) {
  profiles.push_back(std::move(aircraft));
  setCurrentAircraftIndex(getAircraftCount() - 1);
  return current;
}

void AircraftManager::replaceAircraft(int index, Aircraft aircraft) {
  if (Aircraft* old = getAircraft(index)) *old = std::move(aircraft);
  listener(getCurrentAircraft());
}

void AircraftManager::removeAircraft(int index) {
  if (!getAircraft(index)) return;
  profiles.erase(profiles.begin() + index);
  // After the last aircraft is removed, index 0 has none either, and the listener gets null.
  setCurrentAircraftIndex(0);
}

static IniFile describe(const std::vector<Aircraft>& profiles, int current) {
  IniFile file;
  file.set("", "aircraftCount", std::to_string(profiles.size()));
  file.set("", "currentAircraft", std::to_string(current));
  // Sections are numbered anew by index: aircraft read from A0 and A2 are written as A0 and A1.
  for (int i = 0; i < std::ssize(profiles); ++i) profiles[i].writeToIni(file, getSection(i));
  return file;
}

bool AircraftManager::saveAircraft() {
  if (!wasReadable) return false;
  if (holdsOtherText) {
    // The copy comes before the write, and without it the file stays as it is. Once it is made,
    // later saves don't copy again until a reload finds other text.
    keptCopy = keepCopy(path);
    if (!keptCopy) return false;
    holdsOtherText = false;
  }
  return describe(profiles, current).save(path);
}

// Whether the file has sections that weren't read, such as an aircraft that was added by hand without raising
// the count.
static bool hasFurtherSections(const IniFile& file, std::size_t readSections) {
  std::size_t count = 0;
  for (const auto section = file.createNewIterator(); section->hasSection(); section->gotoNextSection())
    count += !section->getCurrentSection().empty();
  return count > readSections;
}

void AircraftManager::reload() {
  const std::optional<IniFile> stored = IniFile::openToChange(path);
  wasReadable = stored.has_value();
  const IniFile file = stored.value_or(IniFile());
  const std::vector<int> numbers = getSectionNumbers(file, "aircraftCount", "A");
  profiles.assign(numbers.size(), Aircraft());
  for (int i = 0; i < getAircraftCount(); ++i) profiles[i].readFromIni(file, getSection(numbers[i]));

  const int flown = convertStringTo<int>(file.get("", "currentAircraft"));
  std::error_code isMissing;
  // On an error file_size gives the highest value rather than 0, so the error is tested as well,
  // after the call has set it.
  const bool hasText = std::filesystem::file_size(path, isMissing) > 0 && !isMissing;
  // A list that was saved empty has no aircraft either, but nothing worth a copy. It is compared
  // using the file's own current number, so that this number makes no difference.
  const bool isOwnEmptyList = file.toString() == describe({}, flown).toString();
  holdsOtherText =
      hasText && ((profiles.empty() && !isOwnEmptyList) || hasFurtherSections(file, profiles.size()));

  // The file names the current aircraft by section number, the manager by index: with sections 0,
  // 2 and 5, a stored 5 becomes index 2.
  const auto current = std::ranges::find(numbers, flown);
  setCurrentAircraftIndex(current == numbers.end() ? none : int(current - numbers.begin()));
}
