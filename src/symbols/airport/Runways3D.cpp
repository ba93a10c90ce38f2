/*
 * Draws each runway of an airport as a stretched model with its number as the picture. Position,
 * length and bearing come from the two corrected thresholds, and the height from the airport's
 * elevation. The model and pictures are kept for later calls.
 */
#include "symbols/airport/Runways3D.h"

#include <algorithm>
#include <cctype>

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/RunwayEnds.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"
#include "gui/EngineHelpers.h"
#include "symbols/IMap3D.h"

// The number on the runway, from 0 to 35. 0 stands for 36.
static int getNumber(const std::string& name, double bearing) {
  const auto isFigure = [&](std::size_t i) {
    return i < name.size() && std::isdigit(static_cast<unsigned char>(name[i]));
  };
  // "09L" gives 9 and "36" gives 0. A name without two leading figures, such as "9L" or "N", falls
  // back on the bearing: 274 degrees gives 27. The remainder turns 36 into 0, as `pictures` ends
  // at 35.
  return (isFigure(0) && isFigure(1) ? std::stoi(name.substr(0, 2)) : int(std::lround(bearing / 10))) % 36;
}

irr::video::ITexture* Runways3D::getPicture(int number) {
  // A reference to the slot, so that the assignment below stores the picture. A slot that is still
  // null is tried again at the next call.
  irr::video::ITexture*& picture = pictures[number];
  if (!picture)
    picture = getPictureTexture(
        app, (number < 10 ? "media/runway0" : "media/runway") + std::to_string(number) + ".png");
  return picture;
}

void Runways3D::draw(const AirportElement& airport, IMap3D& view) {
  constexpr double widenedBy = 50, smallest = 10;  // metres
  if (!airport.elevationFeet) return;
  if (!model) model = loadModel(app, "airport");
  for (const Runway& runway : airport.runways) {
    const auto [first, second] = selectAndCorrectThresholdPositions(airport, runway);
    // Measured to the nearer threshold, so the height is lowered from either end of the runway.
    const double nearest =
        std::min(calcDistance(view.getPosition(), first), calcDistance(view.getPosition(), second));
    double height = *airport.elevationFeet * units::metresPerFoot;
    // An aircraft that is this near is on the runway or above it, whatever its altimeter says.
    if (nearest < runway.lengthFeet * units::metresPerFoot)
      height = std::min(height, view.getCameraHeight() - 1);

    const double bearing = calcBearing(first, second);
    // A runway 100 feet wide becomes 50 + 30.48 = 80.48 metres. The lower bound keeps a runway
    // whose ends coincide from shrinking to nothing.
    const irr::core::vector3df size(
        float(std::max(smallest, widenedBy + runway.Width * units::metresPerFoot)), 1,
        float(std::max(smallest, calcDistance(first, second))));
    view.renderModel({.mesh = model,
                      .transform = placeModel(toLocalFrameFloat(view.getPosition(), second, float(height)),
                                              size, float(bearing)),
                      .look = PlacedModel::ON_GROUND,
                      .picture = getPicture(getNumber(runway.Name0, bearing))});
  }
}
