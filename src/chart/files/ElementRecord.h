#pragma once

#include <cstdint>
#include <iosfwd>
#include <memory>

#include "chart/elements/IChartElement.h"

// Where a record lies in a file of elements.
struct RecordPlace {
  std::uint32_t begin = 0, end = 0;
};

// Null for a record that can't be read, or holds no element.
std::unique_ptr<IChartElement> readRecord(std::istream& elements, const RecordPlace& place);
