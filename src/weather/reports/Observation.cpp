/*
 * Decodes the groups of a METAR one after another. `Decoder::read` offers each group to the
 * readers in turn until one takes it, and what they find gathers in `seen`. The readers get their
 * `GroupReader` by value, so a failed attempt uses up nothing for the next. A group that no reader
 * takes adds nothing to the result, and the first group of a trend or the remarks ends the
 * decoding.
 */
#include "weather/reports/Observation.h"

#include "core/units/UnitConverter.h"
#include "weather/reports/GroupReader.h"

namespace {

using units::UnitConverter;
using Visibility = Observation::Visibility;
using Weather = Observation::Weather;
using Layer = Observation::Layer;

// Shared by "9999" and "CAVOK", so that both read as 10 km or more.
constexpr Visibility unlimited{10000, Visibility::AT_LEAST};

// Each `read...` function takes a whole group of its kind, or leaves the observation as it is.
class Decoder {
 public:
  void read(std::string_view text) {
    const GroupReader group(text);
    // The number is cleared with each group, so it counts just for the one right after it. In "1
    // 1/2SM" the "1" is stored below, and "1/2SM" then gets it as `milesBefore` and gives 1.5
    // miles.
    const int milesBefore = std::exchange(wholeMiles, 0);
    if (readWind(group) || readSwing(group) || readMetres(group) || readMiles(group, milesBefore)) return;
    if (readClearSky(text) || readLayer(group) || readWeather(group)) return;
    if (readTemperatures(group) || readPressure(group)) return;
    if (text.size() == 1) wholeMiles = GroupReader(text).takeNumber(1).value_or(0);
  }

  Observation seen;

 private:
  bool readWind(GroupReader group);
  bool readSwing(GroupReader group);
  bool readMetres(GroupReader group);
  bool readMiles(GroupReader group, int milesBefore);
  bool readClearSky(std::string_view text);
  bool readLayer(GroupReader group);
  bool readWeather(GroupReader group);
  bool readTemperatures(GroupReader group);
  bool readPressure(GroupReader group);

  int wholeMiles = 0;  // "1 1/2SM" is two groups
};

// Nothing without a known unit, by which `readWind` tells that the group is no wind.
std::optional<double> takeKnotsPerUnit(GroupReader& group) {
  const auto& knotsPer = UnitConverter::speedFactors[units::KNOTS];
  if (group.take("KT")) return 1;
  if (group.take("MPS")) return knotsPer[units::METRES_PER_SECOND];
  if (group.take("KMH")) return knotsPer[units::KILOMETRES_PER_HOUR];
  return std::nullopt;
}

// "31016G27KT", "VRB03MPS"
bool Decoder::readWind(GroupReader group) {
  const std::optional<int> direction = group.takeNumber(3);
  // Without three digits the group must begin with "VRB", and the direction then stays empty.
  if (direction ? *direction > 360 : !group.take("VRB")) return false;
  const std::optional<int> speed = group.takeNumber(2, 3);
  const std::optional<int> gust = group.take("G") ? group.takeNumber(2, 3) : std::nullopt;
  const std::optional<double> factor = takeKnotsPerUnit(group);
  if (!speed || !factor || !group.isAtEnd()) return false;
  // The first wind is kept. A later one is still taken, so that no other reader tries it.
  if (!seen.wind)
    seen.wind = {direction, *speed * *factor, gust ? std::optional(*gust * *factor) : std::nullopt};
  return true;
}

// "200V280"
bool Decoder::readSwing(GroupReader group) {
  // `from` is read before `to`, as the declarators are evaluated in order; both use up the same
  // group.
  const std::optional<int> from = group.takeNumber(3),
                           to = group.take("V") ? group.takeNumber(3) : std::nullopt;
  if (!from || !to || !group.isAtEnd() || !seen.wind) return false;
  seen.wind->swing = {*from, *to};
  return true;
}

// "4000", "9999NDV". A second visibility, the least in some direction, isn't taken.
bool Decoder::readMetres(GroupReader group) {
  constexpr int tenKilometresOrMore = 9999;
  constexpr Visibility nothing{50, Visibility::BELOW};
  const std::optional<int> metres = group.takeNumber(4);
  group.take("NDV");
  if (!metres || !group.isAtEnd() || seen.visibility) return false;
  // 9999 and 0000 are bounds and not measures: 10 km or more, and less than 50 m.
  seen.visibility = *metres == tenKilometresOrMore ? unlimited
                    : *metres == 0                 ? nothing
                                                   : Visibility{double(*metres)};
  return true;
}

// "10SM", "P6SM", "M1/4SM", and "21/2SM" of stations that leave out the blank
bool Decoder::readMiles(GroupReader group, int milesBefore) {
  const auto bound = group.take("P")   ? Visibility::AT_LEAST
                     : group.take("M") ? Visibility::BELOW
                                       : Visibility::EXACTLY;
  const std::optional<int> number = group.takeNumber(1, 2);
  const bool isFraction = group.take("/");
  const std::optional<int> divisor = isFraction ? group.takeNumber(1, 2) : 1;
  // Without a slash the divisor is 1. A slash with no number after it counts as 0 here and is
  // refused, like a written 0, before anything is divided.
  if (!number || divisor.value_or(0) == 0 || !group.take("SM") || !group.isAtEnd()) return false;
  // "21/2SM" reads as 21 over 2, so its first digit is the whole miles: 2 and 1/2, or 2.5.
  // "11/16SM" stays a fraction, since 11 is less than 16.
  const bool lacksBlank = isFraction && *number >= 10 && *number >= *divisor;  // no fraction is a whole mile
  const int whole = lacksBlank ? *number / 10 : 0;
  const double miles = milesBefore + whole + double(*number - 10 * whole) / *divisor;
  seen.visibility = {miles * UnitConverter::lengthFactors[units::METRES][units::STATUTE_MILES], bound};
  return true;
}

bool Decoder::readClearSky(std::string_view text) {
  constexpr std::string_view words[] = {"CAVOK", "CLR", "SKC", "NSC", "NCD"};
  if (!std::ranges::count(words, text)) return false;
  if (text == "CAVOK") seen.visibility = unlimited;
  // The default layer records that the sky was reported. With no layer at all, `summarize` in
  // Metar.cpp gives no sky condition.
  if (seen.layers.empty()) seen.layers.emplace_back();
  return true;
}

std::optional<Layer> takeCover(GroupReader& group) {
  using enum SkyCondition::Cover;
  for (const auto& [code, cover] :
       {std::pair("FEW", FEW), {"SCT", SCATTERED}, {"BKN", BROKEN}, {"OVC", OVERCAST}})
    if (group.take(code)) return Layer{cover, {}};
  // A vertical visibility counts as overcast, so "VV002" gives a ceiling of 200 feet in the
  // summary.
  return group.take("VV") ? std::optional(Layer{OVERCAST, {}, Layer::VERTICAL_VISIBILITY}) : std::nullopt;
}

// "BKN015CB", "VV002". An automatic station writes strokes for what it can't tell.
bool Decoder::readLayer(GroupReader group) {
  std::optional<Layer> layer = takeCover(group);
  if (!layer) return false;
  // Heights are in hundreds of feet, so 015 is 1500. With "BKN///" there is no number and `feet`
  // stays empty.
  if (const std::optional<int> hundreds = group.takeNumber(3)) layer->feet = 100 * *hundreds;
  while (group.take("/")) {
  }
  if (group.take("CB")) layer->kind = Layer::CUMULONIMBUS;
  if (group.take("TCU")) layer->kind = Layer::TOWERING_CUMULUS;
  // Kept only when the whole group was understood, so one with an unknown ending adds no layer.
  if (group.isAtEnd()) seen.layers.push_back(*layer);
  return group.isAtEnd();
}

// "+TSRA", "VCSH", "RESN"
bool Decoder::readWeather(GroupReader group) {
  Weather weather;
  weather.intensity = group.take("-") ? Weather::LIGHT : group.take("+") ? Weather::HEAVY : Weather::MODERATE;
  weather.presence = group.take("VC")   ? Weather::NEARBY
                     : group.take("RE") ? Weather::RECENT
                                        : Weather::PRESENT;
  do {
    const auto part =
        std::ranges::find_if(phenomena, [&](const Phenomenon& it) { return group.take(it.code); });
    if (part == std::end(phenomena)) return false;
    weather.parts.push_back(*part);
  } while (!group.isAtEnd());
  // Reached only when all codes were known. "+TSRA" gives HEAVY with the parts TS and RA; an
  // unknown rest leaves `seen` untouched.
  seen.weather.push_back(std::move(weather));
  return true;
}

std::optional<int> takeCelsius(GroupReader& group) {
  // The "M" stands for minus: "M02" is -2.
  const int sign = group.take("M") ? -1 : 1;
  const std::optional<int> degrees = group.takeNumber(2);
  return degrees ? std::optional(sign * *degrees) : std::nullopt;
}

// "M02/M14", "08/"
bool Decoder::readTemperatures(GroupReader group) {
  const std::optional<int> air = takeCelsius(group);
  if (!air || !group.take("/")) return false;
  const std::optional<int> dewPoint = takeCelsius(group);
  // A dew point that wasn't measured may be left out or written as strokes, so "08/" and "08///"
  // both give just the air's 8 degrees.
  group.take("//");
  if (!group.isAtEnd() || seen.celsius) return false;
  seen.celsius = air;
  seen.dewPointCelsius = dewPoint;
  return true;
}

// "Q1024", "A3012"
bool Decoder::readPressure(GroupReader group) {
  const double hundredthOfInch =
      UnitConverter::pressureFactors[units::MILLIBARS][units::INCHES_OF_MERCURY] / 100;
  // A factor of 0 marks a group with neither letter, and the product is then refused below.
  // "Q1024" gives 1024; "A3012" is 30.12 inches, about 1020 hPa.
  const double factor = group.take("Q") ? 1 : group.take("A") ? hundredthOfInch : 0;
  const double hectopascals = factor * group.takeNumber(4).value_or(0);
  if (hectopascals == 0 || !group.isAtEnd()) return false;
  if (!seen.hectopascals) seen.hectopascals = hectopascals;
  return true;
}

bool endsObservation(std::string_view group) {
  constexpr std::string_view words[] = {"RMK", "NOSIG", "TEMPO", "BECMG", "INTER", "PROB", "FM"};
  // Compared by their beginnings, as some carry numbers, such as "PROB30".
  return std::ranges::any_of(words, [&](std::string_view word) { return group.starts_with(word); });
}

}  // namespace

Observation Observation::decode(std::span<const std::string_view> groups) {
  Decoder decoder;
  for (const std::string_view group : groups) {
    // What follows is forecast or remark. Read on, the shower in "TEMPO SHRA" would count as
    // present weather.
    if (endsObservation(group)) break;
    decoder.read(group);
  }
  return std::move(decoder.seen);
}
