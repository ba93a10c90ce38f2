/*
 * Copies one record out of a stream and hands the bytes to the element parser.
 */
#include "chart/files/ElementRecord.h"

#include <istream>
#include <vector>

#include "chart/elements/ElementTypes.h"

std::unique_ptr<IChartElement> readRecord(std::istream& elements, const RecordPlace& place) {
  std::vector<std::byte> bytes(place.end - place.begin);
  // Flags left by an earlier failed read would make this one fail, too.
  elements.clear();
  elements.seekg(place.begin);
  elements.read(reinterpret_cast<char*>(bytes.data()), std::streamsize(bytes.size()));
  return elements ? readChartElement(bytes) : nullptr;
}
