#pragma once

#include <optional>
#include <string>

class IPanelContext;

// All that the glide panels compute with. Units are metres and seconds unless a name says otherwise.
struct GlideState {
  // Reads all values except the averages, which each panel keeps in its own way.
  static GlideState read(IPanelContext& context);

  std::optional<double> altitudeMetres;
  std::optional<double> groundSpeedMetresPerSecond, verticalSpeedMetresPerSecond;
  std::optional<double> averageGroundSpeedMetresPerSecond, averageVerticalSpeedMetresPerSecond;

  // The place to which the current leg leads.
  std::wstring destination = L"n/A";
  std::optional<double> wayToGo;                 // along the leg
  std::optional<double> straightDistance;        // as the crow flies
  std::optional<double> airportElevationMetres;  // only an airport has one

  // Figures of the current aircraft.
  std::optional<int> minimumSinkKnots, bestGlideKnots;
  std::optional<double> bestGlideRatio;  // 40 for 1:40
};
