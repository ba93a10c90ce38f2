// The two files that tell what a sub-chart has in each leaf: the delivered one with the numbers of the
// records, and the one with their static records, which is computed from it.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "chart/IArea.h"

class BinaryFile;

// What touches each leaf, by the leaf's cell number. None of the lists is empty.
using LeafEntries = std::map<int, std::vector<AreaEntry>>;

constexpr std::uint8_t leafEntriesVersion = 1;

// Reads the file as far as it is sound. The entries get the indices of that sub-chart, and no static records
// yet.
LeafEntries readLeafEntries(BinaryFile& file, int subChart);
// False unless the file is complete, and has a static record for each entry and for nothing else.
bool readStaticData(const std::string& path, LeafEntries& leaves);
// A file that can't be written is logged, and computed again at the next start.
void writeStaticData(const std::string& path, const LeafEntries& leaves);
// Marks the static records in the file as not to be trusted until they are written anew. Call it before
// computing them.
void flagStaticData(const std::string& path);
