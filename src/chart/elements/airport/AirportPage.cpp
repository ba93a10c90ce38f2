/*
 * Builds the details page of an airport: its kind, a warning about poor accuracy, the elevation,
 * each runway with its traffic pattern, then fuel and remarks. The helpers return plain pieces of
 * text, and createAirportPage puts them in order. Unknown values are either named as such or left
 * out with their heading.
 */
#include "chart/elements/airport/AirportPage.h"

#include <cmath>

#include "chart/elements/AirportElement.h"
#include "chart/elements/records/DetailsText.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"

// Each part but the last brings its own trailing space, as in "private towered airport".
static std::string describeKind(const AirportElement& airport) {
  std::string text = airport.isPrivate ? "private " : "";
  text += airport.isTowered ? "towered " : "uncontrolled (or no known tower) ";
  if (airport.isMilitary) text += "military ";
  if (airport.isClosed) text += "closed ";
  text += airport.isHeliport ? "heliport" : "airport";
  if (airport.hasGliders) text += " (special e.g. glider/ultralight activities)";
  return text;
}

// Called only for grades below GOOD_ACCURACY, so whatever is neither unknown nor low is medium.
static std::string nameAccuracy(int grade) {
  return grade == UNKNOWN_ACCURACY ? "Unknown" : grade == LOW_ACCURACY ? "Low" : "Medium";
}

static std::string nameSurface(Runway::Surface surface) {
  switch (surface) {
    case Runway::SOLID:
      return "solid";
    case Runway::CRACKED:
      return "cracked";
    case Runway::GRASS:
      return "grass";
    case Runway::UNKNOWN:
      return "unknown surface";
    default:
      // Every surface without a case above is named water, so a new solid one needs its own case.
      return "water";
  }
}

static std::string nameEnd(const Runway& runway, bool first) {
  // Keeps double quotes in a designator out of the page.
  return replaceString(runway.getDesignator(first), "\"", "'");
}

static std::string describeRunway(const Runway& runway, const units::UnitConverter* units) {
  const unsigned unit = units->getUnit(units::DISTANCE);
  // The pilot's unit of distance only selects metres or feet; a runway is never given in
  // kilometres. `units` must not be null once the airport has a runway.
  const bool isMetric = unit == units::METRES || unit == units::KILOMETRES;
  const auto size = [&](int feet) {
    // Less than a foot counts as unknown. 3000 feet become "914" in metres, rounded from 914.4.
    return feet < 1 ? "unknown" : std::to_string(std::lround(feet * (isMetric ? units::metresPerFoot : 1)));
  };
  return size(runway.lengthFeet) + " x " + size(runway.Width) + (isMetric ? " m (" : " ft (") +
         nameSurface(runway.Type) +
         (runway.hasLights ? ")\nLights available" : ")\nNo known lights available");
}

// Empty when nothing is known of the traffic pattern.
static std::string describePattern(const AirportElement& airport, const Runway& runway) {
  const auto describeEnd = [&](bool first) {
    const Runway::PatternSide side = runway.getPatternSide(first);
    return "RWY " + nameEnd(runway, first) + ": " +
           (side == Runway::RIGHT  ? "right"
            : side == Runway::LEFT ? "left"
                                   : "unknown");
  };
  // The altitude is given in feet whatever units the pilot has chosen.
  std::string text =
      airport.patternAltitudeFeet ? std::to_string(*airport.patternAltitudeFeet) + " feet; " : "";
  // Sides below UNKNOWN_SIDE are known. One known end is enough to name both, as in "RWY 09: left,
  // RWY 27: unknown".
  if (runway.patternSide0 < Runway::UNKNOWN_SIDE || runway.patternSide1 < Runway::UNKNOWN_SIDE)
    text += describeEnd(true) + ", " + describeEnd(false);
  return text;
}

std::string createAirportPage(const AirportElement& airport, const units::UnitConverter* units) {
  DetailsText page;
  page.text(describeKind(airport));
  // The grades are ordered, so this covers all that are worse than good.
  if (airport.Accuracy < GOOD_ACCURACY)
    page.title("Warning: " + nameAccuracy(airport.Accuracy) + " accuracy.");
  // An elevation of 0 is a known one; only a missing one becomes "-".
  page.title("Elevation: " +
             (airport.elevationFeet ? formatAltitudeWithUnit(*airport.elevationFeet, units) : "-") + " ");
  for (const Runway& runway : airport.runways) {
    page.title("RWY: " + nameEnd(runway, true) + "-" + nameEnd(runway, false))
        .text(describeRunway(runway, units));
    // A known altitude alone already makes the pattern non-empty.
    if (const std::string pattern = describePattern(airport, runway); !pattern.empty())
      page.text("Traffic pattern: " + pattern);
  }
  if (!airport.Fuel.empty()) page.title("Fuel: " + airport.Fuel);
  return page.remarks(airport.remarks).toHTI();
}
