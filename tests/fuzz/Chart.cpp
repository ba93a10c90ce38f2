#include <sstream>

#include "chart/ElementRegister.h"
#include "chart/elements/ElementTypes.h"
#include "chart/elements/StaticRecord.h"
#include "chart/files/EnterSubChart.h"
#include "chart/files/SubChart.h"
#include "chartwriter/ChartWriter.h"
#include "core/ini/IniFile.h"
#include "core/units/UnitConverter.h"
#include "fuzz/driver/Page.h"
#include "sensors/data/Plausible.h"
#include "support/TestChart.h"

// The first element of each type in the practice region.
static std::vector<const IChartElement*> getExamples() {
  static TestChart chart;
  std::vector<const IChartElement*> examples;
  for (int type = 0; type < IChartElement::typeCount; ++type)
    for (int index = 0; index < chart->getStaticElementCount(); ++index)
      if (const IChartElement* element = chart->getChartElement(index); element->getType() == type) {
        examples.push_back(element);
        break;
      }
  return examples;
}

static std::string toRecord(const IChartElement& element) {
  std::ostringstream record;
  element.write(record);
  return record.str();
}

static std::string toForm(const IChartElement& element) {
  IniFile form;
  element.writeToIni(form);
  return form.toString();
}

static void requireOnEarth(ChartPosition position) {
  require(isWithin(position.latitude, -90, 90) && isWithin(position.longitude, -720, 720));
}

// Does all that the program does with an element before drawing it.
static void use(const std::unique_ptr<IChartElement>& element) {
  if (!element) return;
  const units::UnitConverter units(true);
  requireOnEarth(element->getPosition());
  for (int i = 0; i < element->getOutlinePointCount(); ++i) requireOnEarth(element->getOutlinePoint(i));
  for (int i = 0; i < element->getSearchNameCount(); ++i) element->getSearchName(i);
  for (const bool longForm : {false, true}) element->getIndicatedLabel(longForm, &units);
  requireWholePage(element->createHTI(&units));
  element->getComFrequencies();
  element->getNavFrequencies();
  StaticRecord record;
  element->writeStaticData(record);
  require(readChartElement(asBytes(toRecord(*element))) != nullptr);
  toForm(*element);
}

static void feedRecord(std::string_view input) { use(readChartElement(asBytes(input))); }

// Reads the input as the form of one of the pilot's own elements.
static void feedForm(std::string_view input) {
  static AreaTree tree;
  IniFile form;
  form.setFromString(std::string(input));
  const std::unique_ptr<IChartElement> element = readChartElement(form);
  use(element);
  if (element) tree.findLeavesTouchedBy(*element);
}

template <std::string (*write)(const IChartElement&)>
static Seeds writeExamples() {
  Seeds seeds;
  for (const IChartElement* element : getExamples()) seeds.push_back(write(*element));
  return seeds;
}

// ---- a sub-chart: each piece is one of its files ----

static const char* const files[] = {"ElementOffsets.dat", "AreaLeafes.dat", "AreaLeafesAcc.dat", "Names.dat",
                                    "Elements.dat"};

static void loadSubChart(const TempFolder& folder) {
  IniFile descriptor;
  descriptor.set("", "Location", folder.path());
  SubChart subChart(descriptor, "");
  ElementRegister elements;
  TestChartHost host;
  enterSubChart(subChart, 0, elements, host);
  for (const int record : elements.names.getAllElements()) use(subChart.loadChartElement(record));
}

static void feedFiles(std::string_view input) {
  static const TempFolder folder;
  std::vector<std::string_view> pieces = splitPieces(input);
  pieces.resize(std::size(files));
  for (std::size_t i = 0; i < pieces.size(); ++i) writeFile(folder / files[i], std::string(pieces[i]));
  loadSubChart(folder);
}

static Seeds writeFiles() {
  const TempFolder folder;
  ChartWriter writer;
  for (const IChartElement* element : getExamples())
    if (element->getOutlinePointCount() == 1) writer.add(*element);
  writer.write(folder.path(), "Vendor", ".");
  loadSubChart(folder);  // computes the static records
  std::vector<std::string> pieces;
  for (const char* file : files) pieces.push_back(readFile(folder / file));
  return {joinPieces(pieces)};
}

static const Target record("chart-record", feedRecord, writeExamples<toRecord>);
static const Target form("chart-form", feedForm, writeExamples<toForm>);
static const Target subChart("chart-files", feedFiles, writeFiles);
