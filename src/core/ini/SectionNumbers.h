#pragma once

#include <string>
#include <vector>

class IniFile;

// The numbers, ascending, of the sections that are called `name` and a number, such as "P0", as far as they
// are below the value of `countKey`. Numbers may be missing, or enormous in a broken file: so loop over this
// list, and never over all numbers up to the last.
std::vector<int> getSectionNumbers(const IniFile& file, const std::string& countKey, const std::string& name);
