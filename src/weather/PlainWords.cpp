/*
 * Writes an observation as labelled lines of English. `describeObservation` walks through the
 * parts that are present and gives each to a helper, and the values pass through `write`, which
 * converts them from the report's unit to the pilot's and adds the label. Directions stay in
 * degrees. Parts that weren't observed leave no line, so the result can be empty.
 */
#include "weather/PlainWords.h"

#include <cmath>

#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "weather/reports/Observation.h"

namespace {

using units::UnitConverter;

// `unit` is the one that `value` is in; the pilot's own unit is known to `units`. Whole numbers go
// through `lround`, so a small negative value gives "0" and not "-0".
std::string write(const UnitConverter& units, units::Quantity quantity, double value, unsigned unit,
                  int decimals = 0) {
  const double converted = units.convert(quantity, value, unit);
  return (decimals == 0 ? std::to_string(std::lround(converted)) : roundToString(converted, decimals)) + " " +
         convertWStringToUtf8String(units.getUnitLabel(quantity));
}

// Adding 1000 and cutting off the first digit pads to three places: 70 becomes 1070 and then
// "070".
std::string writeDirection(int degrees) { return std::to_string(1000 + degrees).substr(1) + "\u00B0"; }

std::string describeWind(const Observation::Wind& wind, const UnitConverter& units) {
  // A mean wind of 0 with gusts is no calm, so it goes on to be described.
  if (wind.knots == 0 && !wind.gustKnots) return "calm";
  std::string text = wind.direction ? "from " + writeDirection(*wind.direction) : "variable";
  text += " at " + write(units, units::SPEED, wind.knots, units::KNOTS);
  if (wind.gustKnots) text += ", gusts to " + write(units, units::SPEED, *wind.gustKnots, units::KNOTS);
  if (wind.swing)
    text +=
        ", varying from " + writeDirection(wind.swing->first) + " to " + writeDirection(wind.swing->second);
  return text;
}

std::string describeVisibility(const Observation::Visibility& visibility, const UnitConverter& units) {
  const double inPilotsUnit = units.convert(units::DISTANCE, visibility.metres, units::METRES);
  // Small distances need more decimals. In kilometres, 400 m is 0.4 and gets two, 4000 m is 4 and
  // gets one, 10000 m is 10 and gets none.
  const int decimals = inPilotsUnit < 1 ? 2 : inPilotsUnit < 10 ? 1 : 0;
  const std::string distance = write(units, units::DISTANCE, visibility.metres, units::METRES, decimals);
  if (visibility.bound == Observation::Visibility::BELOW) return "less than " + distance;
  return visibility.bound == Observation::Visibility::AT_LEAST ? distance + " or more" : distance;
}

const char* getWordBetween(const Phenomenon& first, const Phenomenon& second) {
  if (first.kind == Phenomenon::THUNDER) return " with ";
  // Tested before the descriptors, so "SH" is joined by "of" whatever its kind.
  if (first.code == "SH") return " of ";
  return first.kind == Phenomenon::DESCRIPTOR || second.kind == Phenomenon::DESCRIPTOR ? " " : " and ";
}

std::string describeWeather(const Observation::Weather& weather) {
  using Weather = Observation::Weather;
  // With a thunderstorm, "light" and "heavy" belong to what falls from it.
  const std::size_t graded = weather.parts.size() > 1 && weather.parts[0].kind == Phenomenon::THUNDER ? 1 : 0;
  std::string text = weather.presence == Weather::RECENT ? "recent " : "";
  for (std::size_t i = 0; i < weather.parts.size(); ++i) {
    if (i > 0) text += getWordBetween(weather.parts[i - 1], weather.parts[i]);
    // For "+TSRA" `graded` is 1, so "heavy" stands after "with" and before the rain. For "+RA" it
    // is 0 and "heavy" comes first. A moderate intensity is left unsaid.
    if (i == graded && weather.intensity != Weather::MODERATE)
      text += weather.intensity == Weather::LIGHT ? "light " : "heavy ";
    text += weather.parts[i].words;
  }
  return weather.presence == Weather::NEARBY ? text + " nearby" : text;
}

std::string describeLayer(const Observation::Layer& layer, const UnitConverter& units) {
  using Layer = Observation::Layer;
  // Indexed by `SkyCondition::Cover`, so the order must follow that enum, from CLEAR to OVERCAST.
  constexpr const char* covers[] = {"none of significance", "few", "scattered", "broken", "overcast"};
  const std::string height = layer.feet ? write(units, units::ALTITUDE, *layer.feet, units::FEET) : "";
  // Returns before the cover is named: the decoder gives a vertical visibility the cover OVERCAST,
  // which would be read out as a cloud layer.
  if (layer.kind == Layer::VERTICAL_VISIBILITY)
    return layer.feet ? "sky obscured, vertical visibility " + height : "sky obscured";
  std::string text = covers[layer.cover];
  if (layer.feet) text += " at " + height;
  if (layer.kind != Layer::PLAIN)
    text += layer.kind == Layer::CUMULONIMBUS ? ", cumulonimbus" : ", towering cumulus";
  return text;
}

}  // namespace

std::string describeObservation(const Observation& seen, const UnitConverter& units) {
  std::string lines;
  const auto add = [&](const std::string& line) { lines += lines.empty() ? line : "\n" + line; };
  const auto asTemperature = [&](int celsius) {
    return write(units, units::TEMPERATURE, celsius, units::CELSIUS);
  };
  if (seen.wind) add("Wind: " + describeWind(*seen.wind, units));
  if (seen.visibility) add("Visibility: " + describeVisibility(*seen.visibility, units));
  for (const Observation::Weather& weather : seen.weather) add("Weather: " + describeWeather(weather));
  for (const Observation::Layer& layer : seen.layers) add("Clouds: " + describeLayer(layer, units));
  if (seen.celsius) add("Temperature: " + asTemperature(*seen.celsius));
  if (seen.dewPointCelsius) add("Dew point: " + asTemperature(*seen.dewPointCelsius));
  // Whole inches would hide nearly all changes: 1024 hPa is 30.24 inches, but 1024 as millibars.
  const int decimals = units.getUnit(units::PRESSURE) == units::INCHES_OF_MERCURY ? 2 : 0;
  if (seen.hectopascals)
    add("Pressure: " + write(units, units::PRESSURE, *seen.hectopascals, units::MILLIBARS, decimals));
  return lines;
}
