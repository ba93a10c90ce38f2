/*
 * Fills in the forms for the pilot's elements and checks what arrives in the elements. Some tests
 * run the real windows in a TestApp, whose frame callback types into editors and taps a button;
 * others give ElementForm a callback that sets the values itself. ElementForm passes such a
 * callback one section at a time as ini values, and the element is then set from getValues(). A
 * form can start from an existing element, and what it does not show has to come through
 * unchanged.
 */
#include <gtest/gtest.h>

#include "SmallElements.h"
#include "chart/elements/AirspaceElement.h"
#include "chart/elements/ElementTypes.h"
#include "chart/elements/GroundGeometryElement.h"
#include "chart/elements/ObstructionElement.h"
#include "chart/forms/ElementForm.h"
#include "core/text/Strings.h"
#include "core/text/UnicodeCfgParser.h"
#include "dialogs/editor/EditSection.h"
#include "gui/elements/widgets/BeautifulCheckBox.h"
#include "support/Finger.h"
#include "support/TestApp.h"
#include "support/TestChart.h"

namespace {

// The real forms. The pilot taps one button in each frame, and types nothing.
class ElementEditing : public testing::Test {
 protected:
  // Returns the index of the element, or nothing if the chain of forms was not completed.
  // getButton is asked in each frame, after formsShown was raised, so it can choose the button by
  // the number of the form, counted from 1.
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
    // Read before the typed values can replace it. The whole text is set at every form, also the
    // sections that are not on show.
    if (section.empty() && shownWidth) *shownWidth = values.get("", "width");
    values.setFromString(typed);
    return true;
  });
  Element element;
  element.setFromIni(form.getValues());
  return element;
}

// What can be changed in a form, from top to bottom.
void listEditors(irr::gui::IGUIElement* element, std::vector<irr::gui::IGUIElement*>& editors) {
  // Does not look inside an editor it has found, since a combo box is itself made of further gui
  // elements.
  if (dynamic_cast<irr::gui::IGUIEditBox*>(element) || dynamic_cast<irr::gui::IGUIComboBox*>(element) ||
      dynamic_cast<BeautifulCheckBox*>(element))
    return editors.push_back(element);
  for (irr::gui::IGUIElement* child : element->getChildren()) listEditors(child, editors);
}

// Gives it another value than the one it shows. Returns how that is stored.
std::string change(irr::gui::IGUIElement* editor, int number) {
  if (auto* box = dynamic_cast<BeautifulCheckBox*>(editor)) {
    box->setChecked(!box->isChecked());
    return box->isChecked() ? "1" : "0";
  }
  if (auto* list = dynamic_cast<irr::gui::IGUIComboBox*>(editor)) {
    list->setSelected(int(list->getItemCount()) - 1);
    return convertWStringToUtf8String(list->getItem(list->getItemCount() - 1));
  }
  // Typing the number that is there already would prove nothing.
  EXPECT_NE(editor->getText(), std::to_wstring(number));
  editor->setText(std::to_wstring(number).c_str());
  return std::to_string(number);
}

using FormValues = std::map<std::string, std::string>;

// Changes each field of the form. Each number comes once.
FormValues changeAll(irr::gui::IGUIElement* root, const std::wstring& fields, int number) {
  FormValues typed;
  std::vector<irr::gui::IGUIElement*> editors;
  listEditors(root, editors);
  // Fields and editors are walked side by side, so their order must agree. A field that is
  // NOT_EDITABLE has no editor and must not move the iterator.
  auto editor = editors.begin();
  UnicodeCfgParser parser(4);
  parser.parse(fields);
  for (const UnicodeCfgParser::Record& field : parser.getResult())
    if (field[3] != L"NOT_EDITABLE")
      typed[convertWStringToUtf8String(field[0])] = change(*editor++, number++);
  return typed;
}

}  // namespace

TEST_F(ElementEditing, WhatIsTypedIntoEachFieldOfEachFormIsFoundInTheElement) {
  for (int type = 0; type < IChartElement::typeCount; ++type) {
    std::map<std::string, FormValues> typed;  // by section
    ElementForm form{IChartElement::Type(type)};
    ASSERT_TRUE(form.fillIn([&](IniFile& values, const std::string& section, const std::wstring& fields) {
      // Refers to the section and the fields of this form, so it is set anew for each.
      // typed.size() is read before the section is added: the first form counts from 2, the second
      // from 3, and values that land in the wrong section are noticed.
      app.onFrame = [&] {
        typed[section] =
            changeAll(app.device->getGUIEnvironment()->getRootGUIElement(), fields, 2 + int(typed.size()));
        tap(app.device.get(), findByText(app.device->getGUIEnvironment()->getRootGUIElement(), L"Ok"));
      };
      return editSection(&app, &values, section, fields);
    }));
    const int index = chart->addCustomChartElementFromIni(form.getValues());
    // The values pass through the element, its file and a second form before they are compared.
    chart.reload();
    ElementForm next(*chart->getChartElement(index));
    next.fillIn([&](const IniFile& values, const std::string& section, const std::wstring&) {
      typed[section].erase("Arc");  // nothing uses it
      for (const auto& [key, value] : typed[section])
        EXPECT_EQ(values.get(section, key, "missing"), value) << type << " " << section << " " << key;
      return true;
    });
  }
}

TEST_F(ElementEditing, AMastIsAsHighAsItIsTypedBesideTheLabels) {
  ElementForm form{IChartElement::OBSTRUCTION};
  ASSERT_TRUE(form.fillIn([&](IniFile& values, const std::string& section, const std::wstring& fields) {
    app.onFrame = [&] {
      irr::gui::IGUIElement* root = app.device->getGUIEnvironment()->getRootGUIElement();
      std::vector<irr::gui::IGUIElement*> editors;
      listEditors(root, editors);
      for (const auto& [label, feet] :
           {std::pair(L"Altitude AGL [feet]: ", L"300"), {L"Altitude MSL [feet]: ", L"1900"}}) {
        const int height = findByText(root, label)->getAbsolutePosition().getCenter().Y;
        // The editor beside a label is the one whose height spans the middle of the label. Its
        // lower edge does not count, so that of two rows that touch only one fits.
        const auto beside = std::ranges::find_if(editors, [&](const irr::gui::IGUIElement* editor) {
          const irr::core::recti place = editor->getAbsolutePosition();
          return place.UpperLeftCorner.Y <= height && height < place.LowerRightCorner.Y;
        });
        ASSERT_NE(beside, editors.end());
        (*beside)->setText(feet);
      }
      tap(app.device.get(), findByText(root, L"Ok"));
    };
    return editSection(&app, &values, section, fields);
  }));
  ObstructionElement mast;
  mast.setFromIni(form.getValues());
  EXPECT_EQ(std::tie(mast.AGL, mast.MSL), std::tuple(300, 1900));
}

TEST_F(ElementEditing, EachTypeIsCreatedByItsChainOfFormsAndAnEditThatTypesNothingChangesNothing) {
  const int forms[] = {5, 1, 1, 1, 1, 1, 1, 3, 3, 1};
  const ChartPosition preset{-123.456789, -1.5}, vertex{8.5, 49.5};
  // 236.543211 - 360 = -123.456789, the longitude of the preset.
  const ChartPosition told{236.543211, -1.5};  // as receivers tell the west
  // By type. Types 0, 1 and 8 do not take the position that is handed to the form.
  const ChartPosition places[] = {vertex, {0, 0}, preset, preset, preset,
                                  preset, preset, preset, vertex, preset};
  for (int type = 0; type < IChartElement::typeCount; ++type) {
    SCOPED_TRACE(type);
    const int index = -1 - type;
    ASSERT_EQ(edit(type, std::nullopt, accept, told), index);
    EXPECT_EQ(formsShown, forms[type]);
    chart.reload();
    const IChartElement& element = *chart->getChartElement(index);
    EXPECT_EQ(element.getType(), type);
    EXPECT_EQ(element.getPosition().longitude, places[type].longitude);
    EXPECT_EQ(element.getPosition().latitude, places[type].latitude);
    // Kept as text, and the element is asked for again below, because the edit may replace the one
    // that the reference leads to.
    const std::string before = element.createDescriptionString();
    ASSERT_EQ(edit(type, index, accept), index);
    EXPECT_EQ(chart->getChartElement(index)->createDescriptionString(), before);
  }
  EXPECT_EQ(elementAs<AirspaceElement>(chart->getChartElement(-1))->bottomReference, AirspaceElement::MSL);
  EXPECT_EQ(elementAs<AirportElement>(chart->getChartElement(-8))->Fuel, "100LL, JETA1");
}

TEST_F(ElementEditing, TheFirstFormThatIsNotAcceptedEndsTheChainAndLeavesNoFile) {
  // An airport has three forms. After Cancel in the second, the third must not come up.
  EXPECT_FALSE(
      edit(IChartElement::AIRPORT, std::nullopt, [&] { return formsShown == 2 ? L"Cancel" : L"Ok"; }));
  EXPECT_EQ(formsShown, 2);
  // A pending change of screen ends the form without a result, though the button to tap is Ok.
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
  // In turn: a public waypoint, the pilot's element of another type, and an index without an
  // element.
  for (const int index : {0, -1, -2}) {
    EXPECT_FALSE(edit(IChartElement::WAYPOINT, index, accept));
    EXPECT_EQ(formsShown, 0);
  }
}

TEST(ElementForm, AnEditKeepsWhatTheAirportsFormsDoNotShow) {
  AirportElement airport = airportAt("A", {1, 1});
  // Tower becomes Freq0 in the form, so a count of 2 and a filled Freq1 add Info beside it.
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
  // One end has only a longitude, the other only a latitude. The two must not be joined to one
  // place.
  const auto airport = typeInto<AirportElement>(ElementForm(IChartElement::AIRPORT),
                                                "RunCnt = 1\n[Run0]\nLong0 = 8\nLat1 = 49\n");
  EXPECT_FALSE(airport.runways.at(0).hasThreshold());
}

TEST(ElementForm, ALinesWidthIsAskedInHalfMetresAndAnEditKeepsTheRest) {
  using Ground = GroundGeometryElement;
  // Half a metre is 5 in the stored width, so 40 gives 200, and 123 is shown as 24. Left alone, it
  // stays 123 and does not become 24 * 5 = 120. The result is kept between 0 and 65535, a change
  // of geotype sets it to 0, and an area ignores a typed width.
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
    // The width has the lower 16 bits. The 7 above them must survive each edit.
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
