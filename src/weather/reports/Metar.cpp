/*
 * Condenses a decoded observation into the few facts that a symbol shows. This is done once, in
 * the constructor; a query then copies the result and adds day or night for the longitude asked
 * about.
 */
#include "weather/reports/Metar.h"

#include "core/math/Angles.h"

static void addLayer(SkyCondition& sky, const Observation::Layer& layer) {
  constexpr int highestCeilingFeet = 20000;
  sky.cover = std::max(sky.cover, layer.cover);
  if (layer.cover <= SkyCondition::SCATTERED || !layer.feet || *layer.feet >= highestCeilingFeet) return;
  // The lowest broken or overcast layer wins: SCT010 BKN025 OVC040 gives OVERCAST with a ceiling
  // of 2500 feet.
  sky.ceilingFeet = std::min(*layer.feet, sky.ceilingFeet.value_or(*layer.feet));
}

static void addWeather(SkyCondition& sky, const Observation::Weather& weather) {
  if (weather.presence != Observation::Weather::PRESENT) return;
  sky.thunderstorm |= weather.has(Phenomenon::THUNDER);
  sky.fog |= weather.has(Phenomenon::OBSCURATION) || weather.has("BL");
  const bool isFromTheGround = weather.has("BL") || weather.has("DR");
  // Snow that is blown or drifts up from the ground isn't falling, so "BLSN" sets `fog` but not
  // `snow`.
  const bool rain = weather.has(Phenomenon::RAIN), snow = weather.has(Phenomenon::SNOW) && !isFromTheGround;
  if (!rain && !snow) return;
  sky.rain |= rain;
  sky.snow |= snow;
  sky.heavy |= weather.intensity == Observation::Weather::HEAVY;
  sky.freezing |= weather.has("FZ");
}

static std::optional<SkyCondition> summarize(const Observation& seen) {
  constexpr double poorVisibilityMetres = 5000;
  if (seen.layers.empty()) return std::nullopt;
  SkyCondition sky;
  for (const Observation::Layer& layer : seen.layers) addLayer(sky, layer);
  for (const Observation::Weather& weather : seen.weather) addWeather(sky, weather);
  sky.fog |= seen.visibility && seen.visibility->metres < poorVisibilityMetres;
  if (seen.wind && seen.wind->direction) {
    sky.windDirection = float(*seen.wind->direction);
    sky.windKnots = float(seen.wind->knots);
  }
  return sky;
}

// The order matters: the base takes the report first, then its groups are decoded, then `sky` is
// drawn from `observation`.
Metar::Metar(Report report)
    : Report(std::move(report)), observation(Observation::decode(getGroups())), sky(summarize(observation)) {}

std::optional<SkyCondition> Metar::getSkyCondition(double longitude) const {
  constexpr double secondsPerDegree = 240, degreesPerHour = 15, dawnHour = 8, duskHour = 20;
  constexpr int secondsPerDay = 86400;
  // The sun's time from UTC and longitude: 18:00 is 64800 s or 270 degrees, at longitude -90 that
  // leaves 180, which is 12 h and so day.
  const double solarHour =
      Angle0to360(double(issueTime % secondsPerDay) / secondsPerDegree + longitude) / degreesPerHour;
  std::optional<SkyCondition> there = sky;
  if (there) there->night = solarHour < dawnHour || solarHour > duskHour;
  return there;
}
