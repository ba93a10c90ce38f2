/*
 * Sets up a sub-chart from its descriptor and finds its records through a table of offsets. The
 * constructor opens the elements and then reads the table, whose last bound is the size of the
 * elements file. Loading an element looks up two neighbouring bounds and reads what lies between
 * them. A table that fails a check is emptied, which leaves the sub-chart without elements.
 */
#include "chart/files/SubChart.h"

#include <algorithm>
#include <filesystem>

#include "chart/files/BinaryFile.h"
#include "chart/files/ChartIndex.h"
#include "core/Logger.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

static std::string resolveLocation(std::string location, const std::string& chartRoot) {
  if (!location.starts_with('/')) location = chartRoot + location;
  if (location.ends_with('/')) location.pop_back();
  return location;
}

// The size of the file, as far as offsets of 32 bits reach into it.
static std::uint32_t getUsableSize(const std::string& path) {
  std::error_code failure;
  const std::uintmax_t size = std::filesystem::file_size(path, failure);
  return failure ? 0 : std::uint32_t(std::min<std::uintmax_t>(size, UINT32_MAX));
}

SubChart::SubChart(const IniFile& descriptor, const std::string& chartRoot)
    : vendor(descriptor.get("", "Vendor")),
      name(descriptor.get("", "AreaName")),
      location(resolveLocation(descriptor.get("", "Location"), chartRoot)),
      version(convertStringTo<int>(descriptor.get("", "ChartVersion"))) {
  logStringConsole("SubChart location: " + location);
  reopenElements();
  readOffsets();
}

void SubChart::reopenElements() {
  // A new stream, because the buffer has to be set before a file is opened.
  elements = std::ifstream();
  elements.rdbuf()->pubsetbuf(nullptr, 0);  // unbuffered: records are small, and read in any order
  elements.open(getElementsPath(), std::ios::binary);
}

void SubChart::readOffsets() {
  const std::string path = location + "/ElementOffsets.dat";
  BinaryFile file(path);
  if (!file.isOpen()) return writeLog("Can't read " + path + "\n");
  if (file.read<std::int32_t>() != offsetsVersion) file.markDamaged();
  bounds.resize(file.readCount(sizeof(std::uint32_t)));
  for (std::uint32_t& offset : bounds) offset = file.read<std::uint32_t>();
  // The added end makes each record a pair of neighbours: offsets 0, 40 and 100 in a file of 160
  // bytes give three records, the last from 100 to 160.
  bounds.push_back(getUsableSize(getElementsPath()));

  if (!file.isSound() || getElementCount() > chartIndex::mostRecords)
    writeLog("Damaged, or of another format: " + path + "\n");
  else if (!std::ranges::is_sorted(bounds))
    writeLog("Monotony in offsets broken! Bad data!\n" + path + " doesn't fit " + getElementsPath() + "\n");
  else
    return;
  needsUpdate = true;
  bounds = {};
}

std::unique_ptr<IChartElement> SubChart::loadChartElement(int record) {
  // getPlace() doesn't check its argument, and would read beyond the bounds.
  if (record < 0 || record >= getElementCount()) return nullptr;
  std::unique_ptr<IChartElement> element = readRecord(elements, getPlace(record));
  if (!element) writeLog("Damaged record " + std::to_string(record) + " in " + getElementsPath() + "\n");
  return element;
}
