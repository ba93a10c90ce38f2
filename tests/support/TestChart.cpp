/*
 * Gives a test a real chart in a folder of its own, read by the same FileChart class that reads
 * any chart from files. Both constructors first make the factories and the setup that points to
 * them, then put files in place, then call reload, which opens the chart. Files that are written
 * later, or changes to the setup, reach the chart only with the next reload. Meanwhile the host
 * collects what the chart reports, and can cancel its progress screen.
 */
#include "support/TestChart.h"

#include "app/ChartElementKinds.h"
#include "chart/FileChart.h"
#include "chartwriter/ChartWriter.h"
#include "chartwriter/RegionChart.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "support/Paths.h"

std::unique_ptr<IProgressScreen> TestChartHost::openProgress(Cancel cancel) {
  struct Screen : IProgressScreen {
    Screen(TestChartHost& host, bool canCancel) : host(host), canCancel(canCancel) {}
    // The text is recorded even if this call then cancels. An empty cancelAt has to be tested for,
    // because find would see an empty string in any text and cancel at once.
    bool renderAll(const std::wstring& text, double) override {
      host.progress.push_back(text);
      return canCancel && !host.cancelAt.empty() && text.find(host.cancelAt) != std::wstring::npos;
    }
    TestChartHost& host;
    bool canCancel;
  };
  return std::make_unique<Screen>(*this, cancel == CANCELLABLE);
}

void installPracticeChart(const std::string& chartRoot) {
  std::filesystem::create_directories(chartRoot);
  std::filesystem::copy(buildFolder() + "media/packages/practice/ChartData", chartRoot,
                        std::filesystem::copy_options::recursive);
}

ChartSetup TestChart::createSetup() const {
  // Uses folder and factories, so both must stay declared before setup in the class. The setup
  // keeps only a pointer to the factories.
  return {.chartFolder = folder / "ChartData/",
          .imagesFolder = folder / "Images/",
          .logsFolder = folder / "Logs/",
          .customFolder = folder / "customElements/",
          .terrainFolder = folder / "Terrain/",
          .vendor = "",
          .factories = &factories};
}

TestChart::TestChart() : factories(createChartElementFactories()), setup(createSetup()) {
  installPracticeChart(setup.chartFolder);
  reload();
}

TestChart::TestChart(const std::vector<const IChartElement*>& elements)
    : factories(createChartElementFactories()), setup(createSetup()) {
  if (!elements.empty()) write(elements);
  reload();
}

std::unique_ptr<TestChart> TestChart::around(ChartPosition centre) {
  const auto region =
      createRegionElements(readDescription(sourceFolder() + "tools/practice/region.txt"), centre);
  std::vector<const IChartElement*> elements;
  // The pointers are only borrowed: region owns the elements until the constructor below has
  // written them to files.
  for (const auto& element : region) elements.push_back(element.get());
  return std::make_unique<TestChart>(elements);
}

TestChart::~TestChart() = default;

void TestChart::write(const std::vector<const IChartElement*>& elements, const std::string& vendor,
                      const std::string& area) {
  ChartWriter writer;
  for (const IChartElement* element : elements) writer.add(*element);
  writer.write(setup.chartFolder, vendor, area);
}

void TestChart::reload() {
  // The old chart goes before the new one is built, so that the two never share the folders and
  // the host. Pointers to the old chart or its elements are invalid afterwards.
  chart.reset();
  chart = std::make_unique<FileChart>(setup, host);
}

int TestChart::find(const std::string& name) {
  // ChartWriter files names in upper case, so the name sought is converted too.
  return chart->getMatchingChartElements(convertStringToUpper(name), 0).at(0);
}

int TestChart::find(IChartElement::Type type, const std::string& partOfLabel) {
  const units::UnitConverter units(true);
  for (int index = 0; index < chart->getStaticElementCount(); ++index) {
    const IChartElement* element = chart->getChartElement(index);
    // An empty partOfLabel is found in any label, so the first element of the type is taken.
    if (element && element->getType() == type &&
        element->getIndicatedLabel(true, &units).find(partOfLabel) != std::string::npos)
      return index;
  }
  throw std::out_of_range("the chart has no such element: " + partOfLabel);
}
