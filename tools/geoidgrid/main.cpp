// Writes the program's table of geoid heights from a published grid, a GTX file: a header, then rows from
// south to north, all in big-endian numbers.
#include <bit>
#include <cmath>
#include <fstream>
#include <iostream>
#include <iterator>
#include <stdexcept>
#include <string>

#include "core/math/GeoidGrid.h"

namespace {

// Keeps the whole file in memory and decodes numbers on demand. The constructor accepts only a
// grid of the whole earth, so at() finds a value by arithmetic alone.
class GtxGrid {
 public:
  explicit GtxGrid(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    bytes.assign(std::istreambuf_iterator<char>(file), {});
    // A file that can't be opened gives no bytes, so it fails here too, before any field is read.
    if (bytes.size() < headerSize) throw std::runtime_error("can't read " + path);
    south = read<double, std::uint64_t>(0);
    west = read<double, std::uint64_t>(8);
    latitudeStep = read<double, std::uint64_t>(16);
    longitudeStep = read<double, std::uint64_t>(24);
    rows = read<std::int32_t, std::uint32_t>(32);
    columns = read<std::int32_t, std::uint32_t>(36);
    // For example, 721 rows and 1440 columns at steps of 0.25 degrees need 40 + 4 * 721 * 1440 =
    // 4153000 bytes. Both poles have a row, hence rows - 1; the first meridian isn't repeated.
    const bool isWhole = bytes.size() == headerSize + sizeof(float) * rows * columns;
    if (!isWhole || std::lround(columns * longitudeStep) != 360 ||
        std::lround((rows - 1) * latitudeStep) != 180)
      throw std::runtime_error(path + " isn't a grid of the whole earth");
  }

  // The value at the grid point nearest to the position.
  float at(double longitude, double latitude) const {
    const long row = std::lround((latitude - south) / latitudeStep);
    // The remainder wraps round the earth: in a quarter-degree grid that begins at -180, longitude
    // 359.75 gives 2159, thus column 719 at -0.25.
    const long column = std::lround((longitude - west) / longitudeStep) % columns;
    return read<float, std::uint32_t>(headerSize + sizeof(float) * (row * columns + column));
  }

 private:
  static constexpr std::size_t headerSize = 40;

  template <class Value, class Bits>
  Value read(std::size_t place) const {
    Bits bits = 0;
    // The first byte ends up highest, whatever the machine's own order. The unsigned cast keeps a
    // byte from 0x80 on from being sign-extended over the higher bits.
    for (std::size_t i = 0; i < sizeof(Bits); ++i)
      bits = bits << 8 | static_cast<unsigned char>(bytes[place + i]);
    return std::bit_cast<Value>(bits);
  }

  std::string bytes;
  double south, west, latitudeStep, longitudeStep;
  long rows, columns;
};

void writeTable(const std::string& path, const GtxGrid& grid) {
  std::ofstream out(path);
  out << "#include \"core/math/GeoidGrid.h\"\n"
         "const std::array<std::uint16_t, GeoidGrid::rows * GeoidGrid::columns> undulations = {\n";
  for (int row = 0; row < GeoidGrid::rows; ++row) {
    for (int column = 0; column < GeoidGrid::columns; ++column) {
      const double longitude = double(column) / GeoidGrid::nodesPerDegree;
      const double latitude = 90 - double(row) / GeoidGrid::nodesPerDegree;
      out << std::lround((grid.at(longitude, latitude) + GeoidGrid::offset) * GeoidGrid::stepsPerMetre)
          << ',';
    }
    out << '\n';
  }
  out << "};\n";
  if (!out.flush()) throw std::runtime_error("can't write " + path);
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    std::cerr << "Usage: geoidgrid RESULT.cpp GRID.gtx\n";
    return 1;
  }
  try {
    // The grid is read before writeTable opens the result, so an unusable grid leaves an existing
    // result untouched.
    writeTable(arguments[1], GtxGrid(arguments[2]));
  } catch (const std::exception& error) {
    std::cerr << "geoidgrid: " << error.what() << "\n";
    return 1;
  }
}
