// The index of a vendor's element holds the number of its sub-chart above that of its record.
#pragma once

namespace chartIndex {

constexpr int recordBits = 23;
constexpr int mostRecords = 1 << recordBits;
constexpr int mostSubCharts = 256;

constexpr int getRecord(int index) { return index & (mostRecords - 1); }
constexpr int getSubChart(int index) { return index >> recordBits; }
constexpr int make(int subChart, int record) { return subChart << recordBits | getRecord(record); }

}  // namespace chartIndex
