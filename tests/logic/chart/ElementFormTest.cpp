#include <gtest/gtest.h>

#include "SmallElements.h"
#include "chart/elements/AirspaceElement.h"
#include "chart/elements/ElementTypes.h"
#include "chart/elements/GroundGeometryElement.h"
#include "chart/forms/ElementForm.h"
#include "support/Finger.h"
#include "support/TestApp.h"
#include "support/TestChart.h"

namespace {

// The real forms. The pilot taps one button in each frame, and types nothing.
class ElementEditing : public testing::Test {
 protected:
  std::optional<int> edit(int type, std::optional<int> index, const std::function<std::wstring()>& getButton,
                          std::optional<ChartPosition> position = std::nullopt) {
    formsShown = 0;
    app.onFrame = [&] {
      ++formsShown;
      tap(app.device.get(), findByText(app.device->getGUIEnvironment()->getRootGUIElement(), getButton()));
    };
    return chart.factories[type]->edit(app, chart, index, position);
  }
  static std::wstring accept() { return L"Ok"; }

  TestApp app;
  TestChart chart = TestChart::empty();
  int formsShown = 0;
};

// The element that the form gives when the pilot changes the values in `typed`, an ini text, and accepts
// everything.
template <class Element>
Element typeInto(ElementForm form, const std::string& typed, std::string* shownWidth = nullptr) {
  form.fillIn([&](IniFile& values, const std::string& section, const std::wstring&) {
    if (section.empty() && shownWidth) *shownWidth = values.get("", "width");
    values.setFromString(typed);
    return true;
  });
  Element element;
  element.setFromIni(form.getValues());
  return element;
}

}  // namespace

TEST_F(ElementEditing, EachTypeIsCreatedByItsChainOfFormsAndAnEditThatTypesNothingChangesNothing) {
  const int forms[] = {5, 1, 1, 1, 1, 1, 1, 3, 3, 1};
  const ChartPosition preset{123.456789, -1.5}, vertex{8.5, 49.5};
  const ChartPosition places[] = {vertex, {0, 0}, preset, preset, preset,
                                  preset, preset, preset, vertex, preset};
  for (int type = 0; type < IChartElement::typeCount; ++type) {
    SCOPED_TRACE(type);
    const int index = -1 - type;
    ASSERT_EQ(edit(type, std::nullopt, accept, preset), index);
    EXPECT_EQ(formsShown, forms[type]);
    chart.reload();
    const IChartElement& element = *chart->getChartElement(index);
    EXPECT_EQ(element.getType(), type);
    EXPECT_EQ(element.getPosition().longitude, places[type].longitude);
    EXPECT_EQ(element.getPosition().latitude, places[type].latitude);
    const std::string before = element.createDescriptionString();
    ASSERT_EQ(edit(type, index, accept), index);
    EXPECT_EQ(chart->getChartElement(index)->createDescriptionString(), before);
  }
  EXPECT_EQ(elementAs<AirspaceElement>(chart->getChartElement(-1))->bottomReference, AirspaceElement::MSL);
  EXPECT_EQ(elementAs<AirportElement>(chart->getChartElement(-8))->Fuel, "100LL, JETA1");
}

TEST_F(ElementEditing, TheFirstFormThatIsNotAcceptedEndsTheChainAndLeavesNoFile) {
  EXPECT_FALSE(
      edit(IChartElement::AIRPORT, std::nullopt, [&] { return formsShown == 2 ? L"Cancel" : L"Ok"; }));
  EXPECT_EQ(formsShown, 2);
  app.screen = SCREEN_CHANGE_PENDING;
  EXPECT_FALSE(edit(IChartElement::AIRSPACE, std::nullopt, accept));
  EXPECT_EQ(chart.host.customChanges, 0);
  EXPECT_FALSE(std::filesystem::exists(chart.setup.customFolder + "e-1.ini"));
}

TEST_F(ElementEditing, OnlyOneOfThePilotsElementsOfThatTypeOpensAForm) {
  const auto waypoint = waypointAt("W", {1, 1});
  chart.write({&waypoint});
  chart.reload();
  chart->addCustomChartElement(airportAt("A", {1, 1}));
  for (const int index : {0, -1, -2}) {
    EXPECT_FALSE(edit(IChartElement::WAYPOINT, index, accept));
    EXPECT_EQ(formsShown, 0);
  }
}

TEST(ElementForm, AnEditKeepsWhatTheAirportsFormsDoNotShow) {
  AirportElement airport = airportAt("A", {1, 1});
  airport.frequencyGroups["Tower"] = {{118, 100}, {119, 200}};
  airport.runways.resize(1);
  airport.runways[0].approaches1.push_back({"ILS", {110, 300}});
  const auto edited = typeInto<AirportElement>(ElementForm(airport),
                                               "FreqCnt = 2\n[Freq1]\nName = Info\nMHZ0 = 123\nKHZ0 = 50\n");
  EXPECT_EQ(edited.frequencyGroups,
            FrequencyGroups({{"Info", {{123, 50}}}, {"Tower", {{118, 100}, {119, 200}}}}));
  EXPECT_EQ(edited.runways.at(0).approaches1.size(), 1u);
}

TEST(ElementForm, AThresholdNeedsBothOfItsFigures) {
  const auto airport = typeInto<AirportElement>(ElementForm(IChartElement::AIRPORT),
                                                "RunCnt = 1\n[Run0]\nLong0 = 8\nLat1 = 49\n");
  EXPECT_FALSE(airport.runways.at(0).hasThreshold());
}

TEST(ElementForm, ALinesWidthIsAskedInHalfMetresAndAnEditKeepsTheRest) {
  using Ground = GroundGeometryElement;
  const struct {
    Ground::GeoType before;
    std::string typed, shown;
    std::uint64_t size;
  } cases[] = {{Ground::LINE, "", "24", 123},          {Ground::LINE, "width = 40", "24", 200},
               {Ground::LINE, "width = -3", "24", 0},  {Ground::LINE, "width = 99999", "24", 65535},
               {Ground::LINE, "geotype = 1", "24", 0}, {Ground::AREA, "width = 40", "0", 123},
               {Ground::AREA, "geotype = 0", "0", 0}};
  for (const auto& [before, typed, expectedShown, size] : cases) {
    SCOPED_TRACE(typed);
    Ground ground;
    ground.geotype = before;
    ground.additionalData = 0x70000 + 123;
    ground.description = "kept";
    ground.maxWeight = 57;
    std::string shown;
    const auto edited = typeInto<Ground>(ElementForm(ground), typed + "\n", &shown);
    EXPECT_EQ(shown, expectedShown);
    EXPECT_EQ(edited.additionalData, 0x70000 + size);
    EXPECT_EQ(edited.description, "kept");
    EXPECT_EQ(edited.maxWeight, 57);
  }
}
