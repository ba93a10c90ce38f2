/*
 * Decodes METAR texts and compares what comes out with expected words, distances and sky
 * conditions. Each text passes through decode, which reads it as seen from a fixed moment and
 * makes a Metar of it. From there the tests take two paths: getObservation gives the full figures,
 * which describeObservation puts into words, and getSkyCondition gives the few facts for a symbol,
 * which summarize turns into a short string.
 */
#include <gtest/gtest.h>

#include "core/units/UnitConverter.h"
#include "weather/PlainWords.h"
#include "weather/reports/Metar.h"

namespace {

constexpr std::int64_t noonOf26December2026 = 1798286400;

// Adds the report's type, so the cases begin with the station. If the text can't be read, value()
// throws and the test fails.
Metar decode(const std::string& text) {
  return Metar(Report::read("METAR " + text, noonOf26December2026).value());
}

// The figures are those that the npm package metar-taf-parser reads, converted by hand.
TEST(Metar, ReadsAmericanAndEuropeanReports) {
  const units::UnitConverter metric(false);
  // The words are in metric units, rounded: 31016G27KT gives 16 × 1.852 = 29.6, so 30 km/h, and
  // gusts of 50 km/h. FEW045 is 4500 ft, so 1372 m. M00 must come out as 0 °C, without a minus
  // sign.
  const struct {
    const char *report, *words;
  } cases[] = {
      {"KJFK 261251Z 31016G27KT 10SM FEW045 BKN250 M02/M14 A3012 RMK AO2 PK WND 30030/1210 SLP199",
       "Wind: from 310° at 30 km/h, gusts to 50 km/h\nVisibility: 16 km\nClouds: few at 1372 m\n"
       "Clouds: broken at 7620 m\nTemperature: -2 °C\nDew point: -14 °C\nPressure: 1020 mbar"},
      {"KSFO 260956Z 00000KT 1/4SM R28R/1200V2000FT FG VV002 11/11 A2998 RMK AO2",
       "Wind: calm\nVisibility: 0.40 km\nWeather: fog\nClouds: sky obscured, vertical visibility 61 m\n"
       "Temperature: 11 °C\nDew point: 11 °C\nPressure: 1015 mbar"},
      {"KORD 261851Z AUTO 09012KT 1 1/2SM -FZRA BR SCT004 OVC009 M01/M02 A2971 RMK AO2 SNB12",
       "Wind: from 090° at 22 km/h\nVisibility: 2.4 km\nWeather: light freezing rain\nWeather: mist\n"
       "Clouds: scattered at 122 m\nClouds: overcast at 274 m\nTemperature: -1 °C\nDew point: -2 "
       "°C\nPressure: 1006 mbar"},
      {"KMIA 262053Z 14022G38KT 2SM +TSRA BKN015CB OVC040 24/23 A2989 RMK FRQ LTGIC",
       "Wind: from 140° at 41 km/h, gusts to 70 km/h\nVisibility: 3.2 km\nWeather: thunderstorm with heavy "
       "rain\n"
       "Clouds: broken at 457 m, cumulonimbus\nClouds: overcast at 1219 m\nTemperature: 24 °C\nDew point: 23 "
       "°C\nPressure: 1012 mbar"},
      {"KDEN 260553Z VRB03KT M1/4SM +SN BLSN VV005 M12/M14 A3041",
       "Wind: variable at 6 km/h\nVisibility: less than 0.40 km\nWeather: heavy snow\nWeather: blowing snow\n"
       "Clouds: sky obscured, vertical visibility 152 m\nTemperature: -12 °C\nDew point: -14 °C\nPressure: "
       "1030 mbar"},
      {"EDDF 261220Z 24008KT 200V280 CAVOK 08/02 Q1024 NOSIG",
       "Wind: from 240° at 15 km/h, varying from 200° to 280°\nVisibility: 10 km or more\n"
       "Clouds: none of significance\nTemperature: 8 °C\nDew point: 2 °C\nPressure: 1024 mbar"},
      {"UUEE 260300Z 35006MPS 9999 VCSH SCT020CB M08/M11 Q1031 RESN BECMG 1500 SHSN",
       "Wind: from 350° at 22 km/h\nVisibility: 10 km or more\nWeather: showers nearby\nWeather: recent "
       "snow\n"
       "Clouds: scattered at 610 m, cumulonimbus\nTemperature: -8 °C\nDew point: -11 °C\nPressure: 1031 "
       "mbar"},
      {"EFHK 261820Z 18025G40KT 2500 SHRASN FEW008 BKN014 01/M00 Q0976",
       "Wind: from 180° at 46 km/h, gusts to 74 km/h\nVisibility: 2.5 km\nWeather: showers of rain and snow\n"
       "Clouds: few at 244 m\nClouds: broken at 427 m\nTemperature: 1 °C\nDew point: 0 °C\nPressure: 976 "
       "mbar"},
      {"ETHF 261220Z AUTO /////KT //// // BKN/// 05/// Q////", "Clouds: broken\nTemperature: 5 °C"},
  };
  // In the last case slashes stand for values that the station didn't measure. They must be left
  // out rather than shown as zero: BKN/// keeps its cover without a height, and 05/// gives a
  // temperature but no dew point.
  for (const auto& [report, words] : cases)
    EXPECT_EQ(describeObservation(decode(report).getObservation(), metric), words) << report;
}

// Read plainly, 21/2 would be 10.5 miles, but it means 2 1/2: the first digit is the whole miles
// and the rest the fraction. 11/16 must stay a plain fraction of 0.6875, as it is less than one
// already.
TEST(Metar, SomeStationsLeaveOutTheBlankBeforeAFraction) {
  for (const auto& [group, miles] : {std::pair("2 1/2SM", 2.5),
                                     {"21/2SM", 2.5},
                                     {"11/2SM", 1.5},
                                     {"13/4SM", 1.75},
                                     {"P21/2SM", 2.5},
                                     {"11/16SM", 0.6875},
                                     {"3/4SM", 0.75},
                                     {"12SM", 12.}})
    EXPECT_NEAR(decode(std::string("KXXX 261150Z ") + group).getObservation().visibility->metres,
                miles * 1609.344, 1)
        << group;
}

std::string summarize(const std::optional<SkyCondition>& sky) {
  if (!sky) return "nothing";
  // A ceiling of -1 means that there is none. The wind is rounded to whole knots: 6 MPS is 11.66
  // kt and appears as 12.
  std::string text = std::to_string(sky->cover) + " at " + std::to_string(sky->ceilingFeet.value_or(-1)) +
                     ", " + std::to_string(std::lround(sky->windKnots)) + " kt";
  // The names are added in this order whatever the order in the report, so the expected strings
  // must follow it.
  for (const auto& [isSet, name] : {std::pair(sky->fog, " fog"),
                                    {sky->heavy, " heavy"},
                                    {sky->freezing, " freezing"},
                                    {sky->rain, " rain"},
                                    {sky->snow, " snow"},
                                    {sky->thunderstorm, " thunder"}})
    if (isSet) text += name;
  return text;
}

TEST(Metar, TheSymbolShowsOnlyWhatIsThereNow) {
  for (const auto& [groups, sky] : {
           // The broken layer at 25000 ft sets the cover to 3 but is no ceiling. Further down,
           // what follows TEMPO, BECMG or RMK is ignored, as are weather nearby (VCTS) and recent
           // weather (RESN), and a variable wind counts as 0 kt.
           std::pair("31016G27KT 10SM FEW045 BKN250", "3 at -1, 16 kt"),
           {"22015KT 4000 -DZ BR BKN006 OVC012 TEMPO 2000 +RA BKN003", "4 at 600, 15 kt fog rain"},
           {"35006MPS 9999 VCTS SCT020CB RESN BECMG 1500 SHSN", "2 at -1, 12 kt"},
           {"09012KT 6SM -FZRA SCT004 OVC009 RMK TS", "4 at 900, 12 kt freezing rain"},
           {"VRB20KT 4SM +TSRAGR BKN015CB", "3 at 1500, 0 kt heavy rain snow thunder"},
           {"05004KT 0800 FZFG VV001", "4 at 100, 4 kt fog"},
           {"27030KT 6000 BLSN NSC", "0 at -1, 30 kt fog"},
           {"CAVOK", "0 at -1, 0 kt"},
           {"24008KT 9999 08/02 Q1024 TEMPO OVC005", "nothing"},
       })
    EXPECT_EQ(summarize(decode(std::string("XXIN 261150Z ") + groups).getSkyCondition(0)), sky) << groups;
}

TEST(Metar, NightGoesByTheSunAtTheStation) {
  const Metar metar = decode("XXIN 261150Z CAVOK");
  // At 11:50 UTC, with an hour for every 15°, the sun's time is 08:30 at -50° and 19:50 at 120°,
  // both still day, but 06:50 at -75° and 21:10 at 140°, both night. 285° is the same place as
  // -75° and must give the same answer.
  for (const auto& [longitude, night] :
       {std::pair(0, false), {-50, false}, {-75, true}, {285, true}, {120, false}, {140, true}})
    EXPECT_EQ(metar.getSkyCondition(longitude)->night, night) << longitude;
}

}  // namespace
