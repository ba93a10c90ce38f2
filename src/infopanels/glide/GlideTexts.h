// The texts of the two glide panels. They take no account of terrain or wind.
#pragma once

#include <optional>
#include <string>
#include <vector>

struct GlideState;
namespace units {
class UnitConverter;
}

enum class GlideUnits { NM_FEET, KM_METRES };
// The glide computer's table, row by row. The cells of a row share its width evenly.
std::vector<std::vector<std::wstring>> createGlideTable(const GlideState& state, GlideUnits units);

struct GlideInfoTexts {
  // Each ratio with the altitude above the sea at which it would bring the aircraft to its destination.
  std::wstring chosenRatio, altitudeAtChosen;
  std::wstring measuredRatio, altitudeAtMeasured;
  std::wstring averageVerticalSpeed;
};
// With a `pilotRatio` of 0 the aircraft's own glide ratio is used.
GlideInfoTexts createGlideInfoTexts(const GlideState& state, int pilotRatio,
                                    const units::UnitConverter& units);
