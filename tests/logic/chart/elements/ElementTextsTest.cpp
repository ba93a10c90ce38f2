/*
 * Checks the texts that a pilot gets to see or search for: map labels, detail pages, search names
 * and the names of navigation frequencies. Elements are made from short forms through element(),
 * and shown() reads a page back by capturing what the document prints. The last test covers the
 * hidden pairs that can follow the visible part of a remark, both parsing and writing.
 */
#include <gtest/gtest.h>

#include "chart/elements/ElementTypes.h"
#include "chart/elements/RemarksExtension.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "dialogs/hypertext/Document.h"
#include "support/Devices.h"

namespace {

// Forms hold heights and lengths in feet, so 1000 is shown as 1000 with the first converter and as
// 305 with the second.
const units::UnitConverter feet(true), metres(false);

// Creates an element from the lines of its form, which are separated by "|".
std::unique_ptr<IChartElement> element(const std::string& lines, const std::string& remarks = "") {
  // The lines have to begin with the type's name, as "Type=" is put before them.
  IniFile form;
  form.setFromString("Type=" + replaceString(lines, "|", "\n") + "\n");
  // Set separately because the lines may end within a section such as [Run1], where an appended
  // Rem would be lost to the element. It also lets remarks contain "|".
  form.set("", "Rem", remarks);
  return readChartElement(form);
}

// The texts of the element's page in the viewer, each followed by "|".
std::string shown(const IChartElement& element, const units::UnitConverter& units = feet) {
  // Declared before the page, which uses it, so that it is destroyed after the page.
  const auto device = createNullDevice();
  hypertext::Document page(device.get(), "");
  page.setHTI(element.createHTI(&units));
  testing::internal::CaptureStdout();
  page.print();
  std::string texts;
  // A line with "TEXT: " begins a new text. Other lines are continuations and go before the
  // closing "|" of the last text, unless they begin with "-" or "Divide", which the printout uses
  // for other things.
  for (const std::string& line : parseSeparatedString(testing::internal::GetCapturedStdout(), '\n')) {
    if (const std::size_t start = line.find("TEXT: "); start != line.npos)
      texts += line.substr(start + 6) + "|";
    else if (!line.starts_with("-") && !line.starts_with("Divide") && !texts.empty())
      texts.insert(texts.size() - 1, "\n" + line);
  }
  return texts;
}

// The first runway has no names, so they come from its direction: 87 degrees gives 09 and the
// opposite end 27. It also has no width. The second has names, one with a quotation mark, and a
// traffic pattern value of 2, for which no side is shown.
const char* const airport =
    "AIRPORT|Ident=ED-1|Name=A B|Ele=1000|TPAlt=800|Prv=1|Gldr=1|Accuracy=1|Fuel=100LL|RunCnt=2|"
    "[Run0]|Type=GRASS|Dir=87|Len=3000|TP0=1|TP1=0|Light=1|App1Cnt=1|App1[0].Name=ILS|App1[0].MHZ=110|App1[0]"
    ".KHZ=300|"
    "[Run1]|Type=WATER|Name0=N\"|Name1=S|Len=1000|Width=100|TP0=2|TP1=2";

}  // namespace

TEST(ElementTexts, LabelsNameTheKindInTheirLongForm) {
  // The value -999999 reads as SFC at the bottom and UNL at the top. Reference 0 stands for AGL, 1
  // for MSL and 2 for flight levels, where 6500 becomes FL65; an unknown reference such as 7
  // leaves the number without a suffix. A POI altitude of 32767 is shown as nothing.
  const struct {
    const char *form, *shortLabel, *longLabel;
  } cases[] = {
      {"AIRPORT|Name=Hofen", "", "Hofen - Airport"},
      {"AIRPORT|Ident=EDXY|Name=Klinik|Heli=1", "EDXY", "EDXY - Klinik - Heliport"},
      {"AIRPORT|Ident=SEA|Name=Bay|Clsd=1|RunCnt=1|[Run0]|Type=WATER", "SEA",
       "SEA (closed, water) - Bay - Airport"},
      {"AIRPORT|Name=Bay|Clsd=1", "", "(closed) Bay - Airport"},
      {"AIRSPACE|Class=D|name=ALPHA|Bot=1000|Top=-999999|mslReferenceBottom=1", "Class D",
       "Class: D\n[305MSL - UNL]\nALPHA"},
      {"AIRSPACE|Class=E|excludes=1|Bot=-999999|Top=2500", "Class E",
       "EXCLUDED from Class: E\n[SFC - 762 AGL]"},
      {"AIRSPACE|Class=C|Bot=6500|Top=10000|mslReferenceBottom=2|mslReferenceTop=2", "Class C",
       "Class: C\n[FL65 - FL100]"},
      {"AIRSPACE|Class=TP", "TP", "Traffic Pattern"},
      {"AIRSPACE|Class=TP|Top=1000|mslReferenceTop=7", "TP", "Traffic Pattern\n305 "},
      {"AIRWAY_SEGMENT|Name=Z1", "Z1", "Z1 - Airway"},
      {"OBSTRUCTION|MSL=1000", "Obstruction", "305 MSL - Obstruction"},
      {"WAYPOINT|Ident=LORAM|pub=1", "LORAM", "LORAM - Waypoint"},
      {"WAYPOINT|Ident=LORAM", "LORAM", "Waypoint (non public)"},
      {"MARK|Name=Home", "Home", "Home - Mark"},
      {"NDB|Ident=AB|Name=Sample", "AB", "AB - Sample - NDB"},
      {"VOR|Ident=ABC|Name=Sample|VORType=VORDME", "ABC", "ABC - Sample - VORDME"},
      {"GROUNDGEOMETRY|type=9|name=A7", "A7", "Highway: A7"},
      {"GROUNDGEOMETRY|type=4", "Apron", "Apron"},
      {"GROUNDGEOMETRY|type=99|name=X", "X", "X"},
      {"POI|type=peak|name=Horn|Alt=-15", "Horn", "Horn -5 m MSL (peak)"},
      {"POI|name=Nowhere|Alt=32767", "Nowhere", "Nowhere ()"},
  };
  for (const auto& each : cases) {
    // The short label has to do without a unit converter.
    EXPECT_EQ(element(each.form)->getIndicatedLabel(false, nullptr), each.shortLabel);
    EXPECT_EQ(element(each.form)->getIndicatedLabel(true, &metres), each.longLabel);
  }
}

TEST(ElementTexts, AnAirportsPageTellsOfItsRunwaysInThePilotsUnits) {
  // Lengths and elevation are converted, 3000 feet to 914 m, but the traffic pattern altitude
  // stays in feet. TP0=1 means left and TP1=0 means right.
  EXPECT_EQ(shown(*element(airport), metres),
            "private uncontrolled (or no known tower) airport (special e.g. glider/ultralight activities)|"
            "Warning: Low accuracy.|Elevation: 305 m |RWY: 09-27|914 x unknown m (grass)\nLights available|"
            "Traffic pattern: 800 feet; RWY 09: left, RWY 27: right|RWY: N'-S|305 x 30 m (water)\nNo known "
            "lights available|"
            "Traffic pattern: 800 feet; |Fuel: 100LL|");
  // An elevation of -6000 counts as unknown and gives "-". Accuracy 3 brings no warning, unlike 1
  // above.
  EXPECT_EQ(shown(*element("AIRPORT|Ele=-6000|Accuracy=3|Heli=1|Towered=1")),
            "towered heliport|Elevation: - |");
}

TEST(ElementTexts, EachTypeHasItsPage) {
  EXPECT_EQ(shown(*element("WAYPOINT")), "No detailed description available.|");
  EXPECT_EQ(shown(*element("POI")), "n/A|");
  EXPECT_EQ(shown(*element("VOR|Tacan=70X|FSS=Radio")), "Tacan channel: 70X|FSS:|Radio|");
  // The value of maa is left out because maaAvail is not set.
  EXPECT_EQ(shown(*element("AIRWAY_SEGMENT|mea=5000|meaAvail=1|maa=9000|highAltUsage=1"), metres),
            "MEA (min. enroute altitude): 1524 msl|Airway is used for high altitudes.|");
  EXPECT_EQ(shown(*element("OBSTRUCTION|MSL=1000|AGL=300")),
            "No lights available, position may be inaccurate|Altitude MSL: 1000 ft|Altitude AGL: 300 ft|");
  // The weight is held in units of 100 kg, so 57 gives 5700 kg, and an altitude of 32767 is not
  // mentioned.
  EXPECT_EQ(shown(*element("GROUNDGEOMETRY|type=4|altitude=32767|maxWeight=57")),
            "Apron\n\nMax. weight: 5700 kg|");
  // Compares just the beginning, up to the general advice that follows. The pairs behind \x02
  // become lines of their own: t is the transponder code, and fn names the frequency fr.
  EXPECT_TRUE(
      shown(*element("AIRSPACE|Class=RAS|Top=500", "Call first\x02t=7000;fr=118.1;fn=Radar"))
          .starts_with(
              "Airspace Class: RAS\n[SFC - 500 AGL]|Remarks:|Call first|Transponder Code: 7000|Radar: 118.1|"
              "Class description:|Regulated airspace (not otherwise covered).|Please check"));
}

TEST(ElementTexts, RemarksAreShownAsTheyAreWithTheirLinesBroken) {
  // A semicolon followed by a run of spaces and a written-out \n both break the line. Quotation
  // marks, \L and # must not act as commands of the page, and the part behind \x02 stays hidden.
  EXPECT_EQ(shown(*element("MARK", "say \"hi\"\\L\"x.hti\";          second\\n# third\\\x02hidden=1")),
            "Remarks:|say \"hi\"\\L\"x.hti\"\nsecond\n# third\\|");
}

TEST(ElementTexts, TheSearchGetsNamesAndTheirWords) {
  // Joins the names in the order of their index, which puts whole names before single words.
  const auto namesOf = [](const char* form) {
    const auto named = element(form);
    std::string names;
    for (int i = 0; i < named->getSearchNameCount(); ++i) names += named->getSearchName(i) + "|";
    return names;
  };
  // The ident is split at its hyphen into ED and 1, whereas the name adds just B. The NDB's name
  // below is not split at all.
  EXPECT_EQ(namesOf(airport), "ED-1|A B|ED|1|B|");
  EXPECT_EQ(namesOf("AIRPORT|Ident=XXAB|Name=Hofen"), "XXAB|Hofen|");
  EXPECT_EQ(namesOf("NDB|Ident=AB|Name=Two Words"), "AB|Two Words|");
  // A waypoint that isn't public and a mark offer no names.
  EXPECT_EQ(
      namesOf("WAYPOINT|Ident=LORAM|pub=1") + namesOf("WAYPOINT|Ident=HIDDEN") + namesOf("MARK|Name=Home"),
      "LORAM|");
}

TEST(ElementTexts, NavigationFrequenciesAreNamedByWhatTheyServe) {
  // The approach belongs to App1, the far end of the runway with direction 87, hence RWY 27.
  EXPECT_EQ(element(airport)->getNavFrequencies(), (FrequencyGroups{{"RWY 27 ILS", {{110, 300}}}}));
  // A TACAN channel has no frequency in MHz, so it is part of the name and the pair is 0, 0; the
  // NDB below is treated likewise.
  EXPECT_EQ(element("VOR|VORType=VORTAC|MHZ=112|KHZ=300|Tacan=70X")->getNavFrequencies(),
            (FrequencyGroups{{"TACAN: 70X", {{0, 0}}}, {"VOR", {{112, 300}}}}));
  EXPECT_EQ(element("NDB|Freq=385")->getNavFrequencies(), (FrequencyGroups{{"NDB: 385 khz", {{0, 0}}}}));
}

TEST(RemarksExtension, PairsFollowTheLastMarker) {
  // A backslash takes the next character literally, so "K\=X" is the key K=X. The first of two
  // equal keys wins. A block without '=' or with a backslash at its end gives no pair.
  const struct {
    const char* block;
    RemarksExtensions pairs;
  } cases[] = {{"TP=1;Code=7000;", {{"Code", "7000"}, {"TP", "1"}}},
               {"A=1;A=2", {{"A", "1"}}},
               {R"(K\=X=a\;b=c)", {{"K=X", "a;b=c"}}},
               {"K", {}},
               {"K=v\\", {}},
               {"", {}}};
  for (const auto& each : cases) {
    std::string visible;
    RemarksExtensions pairs;
    // The block is added at run time because a letter such as A or C directly after \x02 in the
    // literal would be read as another hex digit. The earlier marker remains part of the visible
    // text.
    parseRemarksExtension(std::string("a\x02z\x02") + each.block, &visible, &pairs);
    EXPECT_EQ(visible, "a\x02z");
    EXPECT_EQ(pairs, each.pairs) << each.block;
  }
  // Pairs are written in the order of their keys, with '=', ';' and backslash escaped. Without
  // pairs no marker is added.
  EXPECT_EQ(addExtensionsToRemark("R", {{"t", "1;\\"}, {"m=", "x"}}), "R\x02m\\==x;t=1\\;\\\\");
  EXPECT_EQ(addExtensionsToRemark("R", {}), "R");
}
