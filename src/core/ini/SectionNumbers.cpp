/*
 * Goes through the sections that exist instead of counting up to the limit, so that an enormous
 * count in the file costs no time.
 */
#include "core/ini/SectionNumbers.h"

#include <algorithm>

#include "core/ini/IniIterator.h"
#include "core/text/Strings.h"

std::vector<int> getSectionNumbers(const IniFile& file, const std::string& countKey,
                                   const std::string& name) {
  const int limit = convertStringTo<int>(file.get("", countKey));
  std::vector<int> numbers;
  for (const auto section = file.createNewIterator(); section->hasSection(); section->gotoNextSection()) {
    const std::string& title = section->getCurrentSection();
    const int number = title.starts_with(name) ? convertStringTo<int>(title.substr(name.size())) : -1;
    // Comparing with the number written out again turns away titles such as "P01", so no number is
    // listed twice.
    if (number >= 0 && number < limit && title == name + std::to_string(number)) numbers.push_back(number);
  }
  // The sections come in byte order, which puts "P10" before "P2".
  std::ranges::sort(numbers);
  return numbers;
}
