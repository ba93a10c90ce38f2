// Writes the chart of the practice region: practicechart DESCRIPTION CHART_ROOT
#include <iostream>

#include "chartwriter/ChartWriter.h"
#include "chartwriter/RegionChart.h"

// Reads the region's description, turns it into chart elements, hands each to one ChartWriter and
// writes the chart; a std::exception on the way is printed and gives exit code 1.
int main(int argumentCount, char** arguments) try {
  if (argumentCount != 3) throw std::runtime_error("Usage: practicechart DESCRIPTION CHART_ROOT");
  ChartWriter writer;
  for (const auto& element : createRegionElements(readDescription(arguments[1]))) writer.add(*element);
  writer.write(arguments[2], "practice", "Practice");
} catch (const std::exception& failure) {
  std::cerr << failure.what() << "\n";
  return 1;
}
