#pragma once

#include <string>
#include <vector>

class IniFile;

// The numbers, ascending, of the sections of that name, "P0" and on, below the number under the key. Some may
// be missing, and a broken file has enormous ones: visit these, and never all numbers up to the last.
std::vector<int> getSectionNumbers(const IniFile& file, const std::string& countKey, const std::string& name);
