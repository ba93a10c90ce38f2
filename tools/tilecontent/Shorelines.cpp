/*
 * Turns ncdump's text into shorelines in degrees. The whole dump is held as one string, and each
 * variable is found in it by name and parsed into integers. These arrays then lead from a bin to
 * its range of lines, and from a line to its range of points.
 */
#include "Shorelines.h"

#include <cstdint>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace {

// Reads a variable from the part "data:", where it is written as " name = 1, 2, _, 4 ;".
std::vector<int> readVariable(const std::string& dump, const std::string& name) {
  constexpr int fillValue = -32767;  // ncdump prints this number as "_", even if it is an ordinary value
  // The line break and the " =" keep the search from stopping at a declaration or a longer name.
  const std::string head = "\n " + name + " =";
  const std::size_t start = dump.find(head);
  if (start == dump.npos) throw std::runtime_error("The shorelines lack " + name);
  const std::size_t first = start + head.size();
  std::istringstream words(dump.substr(first, dump.find(';', first) - first));
  std::vector<int> values;
  // std::stoi stops at the comma, so "12," gives 12.
  for (std::string word; words >> word;) values.push_back(word[0] == '_' ? fillValue : std::stoi(word));
  return values;
}

}  // namespace

// The file divides the world into square bins, in rows from the north. Each bin holds its parts of the
// shores.
Shorelines Shorelines::read(const std::string& path) {
  std::ostringstream text;
  // An unreadable file leaves the text empty, so the first get throws.
  text << std::ifstream(path).rdbuf();
  const std::string dump = text.str();
  const auto get = [&](const char* name) { return readVariable(dump, name); };
  const double side = get("Bin_size_in_minutes").at(0) / 60.0;
  const int columns = get("N_bins_in_360_longitude_range").at(0);
  const auto firstLine = get("Id_of_first_segment_in_a_bin"), lineCount = get("N_segments_in_a_bin"),
             cornerLevels = get("Embedded_node_levels_in_a_bin"),
             firstPoint = get("Id_of_first_point_in_a_segment"),
             lineFacts = get("Embedded_npts_levels_exit_entry_for_a_segment"),
             east = get("Relative_longitude_from_SW_corner_of_bin"),
             north = get("Relative_latitude_from_SW_corner_of_bin");
  constexpr int pointCountShift = 9, southWestShift = 9, levelMask = 7;
  // Offsets above 32767 are printed as negative numbers. The cast undoes this: -1 becomes 65535,
  // the full side.
  const auto toDegrees = [side](int steps) { return side * std::uint16_t(steps) / UINT16_MAX; };

  Shorelines shores;
  for (int bin = 0; bin < std::ssize(firstLine); ++bin) {
    // With 36 columns of 10 degrees, bin 37 has its south-west corner at longitude 10, latitude
    // 70.
    const ChartPosition corner{bin % columns * side, 90 - (bin / columns + 1) * side};
    shores.samples.push_back({corner, (cornerLevels.at(bin) >> southWestShift & levelMask) == 0});
    for (int line = firstLine[bin]; line < firstLine[bin] + lineCount.at(bin); ++line) {
      std::vector<ChartPosition>& points = shores.lines.emplace_back();
      // The count sits above the low nine bits: 1541 >> 9 is 3 points.
      const int end = firstPoint.at(line) + (lineFacts.at(line) >> pointCountShift);
      for (int i = firstPoint[line]; i < end; ++i)
        points.push_back(
            {corner.longitude + toDegrees(east.at(i)), corner.latitude + toDegrees(north.at(i))});
    }
  }
  return shores;
}
