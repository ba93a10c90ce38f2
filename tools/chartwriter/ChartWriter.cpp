/*
 * Gathers chart elements in memory and writes them as the files of a sub-chart. For each element,
 * add appends its bytes and notes its record number under its names and under the tree's leaves
 * that it touches. From these tables write makes the files, and can be called repeatedly because
 * it changes nothing. Both tables are sorted maps, so the bytes depend only on the elements and
 * the order in which they were added.
 */
#include "chartwriter/ChartWriter.h"

#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "chart/files/BinaryFile.h"
#include "chart/files/LeafFiles.h"
#include "chart/files/SubChart.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

template <class Number>
static void appendList(std::string& file, const std::vector<Number>& list) {
  // The count goes first: a list of 4 and 7 becomes 2, 4, 7.
  appendBinary(file, std::int32_t(list.size()));
  for (const Number number : list) appendBinary(file, number);
}

static void writeWhole(const std::filesystem::path& path, const std::string& bytes) {
  std::ofstream file(path, std::ios::binary);
  // The flush belongs to the test, as a full disk may show only when the buffer is written out. A
  // file that couldn't be opened fails here too.
  if (!(file << bytes << std::flush)) throw std::runtime_error("Can't write " + path.string());
}

int ChartWriter::add(const IChartElement& element) {
  const int record = int(offsets.size());
  // The offset is taken before the bytes are appended: after a first element of 40 bytes, the
  // second starts at 40.
  offsets.push_back(std::uint32_t(elements.size()));
  std::ostringstream bytes;
  element.write(bytes);
  elements += bytes.view();
  // Elements that share a name, in whatever case, share one list.
  for (int i = 0; i < element.getSearchNameCount(); ++i)
    recordsByName[convertStringToUpper(element.getSearchName(i))].push_back(record);
  for (const int leaf : tree.findLeavesTouchedBy(element)) recordsByLeaf[leaf].push_back(record);
  return record;
}

std::string ChartWriter::getOffsetsFile() const {
  std::string file;
  appendBinary(file, SubChart::offsetsVersion);
  appendList(file, offsets);
  return file;
}

std::string ChartWriter::getLeavesFile() const {
  std::string file;
  appendBinary(file, leafEntriesVersion);
  for (const auto& [leaf, records] : recordsByLeaf) {
    appendBinary(file, std::int32_t(leaf));
    appendList(file, records);
  }
  return file;
}

// Appends the node for `prefix`, and moves `next` behind all names that begin with it. Gives how many records
// they have.
std::int32_t ChartWriter::appendNameNode(std::string& file, const std::string& prefix,
                                         Names::const_iterator& next) const {
  // Sorted names with a common prefix are neighbours, and the prefix itself comes first, so one
  // pass of `next` serves the whole recursion. For "AB" and "AC" with a record each, the root has
  // the child A, which has the children B and C and no records of its own, and counts 2.
  const auto goesOn = [&] { return next != recordsByName.end() && next->first.starts_with(prefix); };
  const Records own = goesOn() && next->first == prefix ? (next++)->second : Records();
  // The number of children goes before them in the file but is known only after the recursion,
  // hence the separate string.
  std::string children;
  std::int32_t childCount = 0, recordCount = std::int32_t(own.size());
  for (; goesOn(); ++childCount) {
    const char letter = next->first[prefix.size()];
    children += letter;
    recordCount += appendNameNode(children, prefix + letter, next);
  }
  appendBinary(file, childCount);
  file += children;
  appendBinary(file, recordCount);
  appendList(file, own);
  return recordCount;
}

void ChartWriter::write(const std::string& chartRoot, const std::string& vendor,
                        const std::string& area) const {
  const std::filesystem::path root = chartRoot, folder = root / area;
  std::filesystem::create_directories(folder);
  // It isn't an error if there is no such file.
  std::filesystem::remove(folder / "AreaLeafesAcc.dat");
  std::string names;
  auto firstName = recordsByName.begin();
  appendNameNode(names, "", firstName);
  writeWhole(folder / "Names.dat", names);
  writeWhole(folder / "Elements.dat", elements);
  writeWhole(folder / "ElementOffsets.dat", getOffsetsFile());
  writeWhole(folder / "AreaLeafes.dat", getLeavesFile());

  IniFile descriptor;
  descriptor.set("", "Vendor", vendor);
  descriptor.set("", "AreaName", area);
  descriptor.set("", "ChartVersion", "1");
  descriptor.set("", "Location", area);
  // The descriptor comes last, so none is written if one of the data files fails.
  writeWhole(root / (area + ".sci"), descriptor.toString());
}
