/*
 * Chooses the other aircraft worth showing, and draws them as models and as symbols. The
 * constructor does the choosing and stores each target's offset and pixel for its camera, so an
 * object serves one frame and one view. The targets are sorted from far to near: drawing in this
 * order puts near ones on top, and placeHeights goes backwards to let them choose first. It must
 * run before renderSymbols, which writes only heights that have a place.
 */
#include "map3d/scene/Traffic.h"

#include <algorithm>
#include <numbers>
#include <ranges>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/pfd/Canvas.h"
#include "map3d/pfd/FreeRoom.h"
#include "map3d/pfd/TapeTexts.h"
#include "map3d/scene/Camera.h"
#include "map3d/scene/RenderModel.h"
#include "panels/IPanelContext.h"
#include "sensors/SensorManager.h"
#include "sensors/manager/NearestTraffic.h"

static double getClimbAngle(const TrafficElement& target) {
  if (!target.climbFeetPerMinute || !target.groundSpeedKnots) return 0;
  // Both speeds are turned into metres per second. 600 feet per minute are 3.05 and 120 knots are
  // 61.7, which gives 0.049 radians or 2.8 degrees.
  return std::atan2(*target.climbFeetPerMinute * units::metresPerFoot / 60,
                    *target.groundSpeedKnots * units::metresPerNauticalMile / 3600);
}

Traffic::Traffic(IPanelContext& context, const FlightSnapshot& flight, const Camera& camera)
    : camera(camera) {
  constexpr double rangeMetres = 25 * units::metresPerNauticalMile;
  const SensorManager& sensors = context.getSensorManager();
  const auto* traffic = sensors.getData<Traffic_Data>(ISensorData::TRAFFIC);
  // Without traffic data the list stays empty, and the other methods draw nothing.
  if (!traffic) return;
  for (const auto& [address, target] : traffic->targets) {
    const std::optional<double> above = sensors.getHeightAbove(target);
    if (!target.position || !above || sensors.isOwnAircraft(target)) continue;
    // The height is relative to the own aircraft: 150 above an own altitude of 1000 metres gives
    // 1150.
    const irr::core::vector3df place =
        toLocalFrameFloat(*flight.position, *target.position, float(*flight.altitudeMetres + *above));
    const std::optional<irr::core::vector2df> pixel = camera.project(place);
    if (!pixel || !camera.shows(*pixel)) continue;
    if (calcDistance(*flight.position, *target.position) > rangeMetres) continue;
    targets.push_back(
        {place - camera.getPosition(),
         {irr::core::round32(pixel->X), irr::core::round32(pixel->Y)},
         context.getUnitConverter().convert(units::ALTITUDE, *above, units::METRES),
         target.trackDegrees ? std::optional(*target.trackDegrees / degreesPerRadian) : std::nullopt,
         getClimbAngle(target)});
  }
  // Squared lengths give the same order as lengths and save the roots.
  std::ranges::sort(targets, std::greater(),
                    [](const Target& target) { return target.offset.getLengthSQ(); });
  // The farthest are at the front, so with 3 too many the first 3 go.
  if (targets.size() > mostTargetsInView) targets.erase(targets.begin(), targets.end() - mostTargetsInView);
}

// Each model is drawn at a quarter of its true distance, so that it lies within the camera's limits, and with
// a size that looks the same at every distance.
void Traffic::renderModels(irr::video::IVideoDriver& driver, irr::scene::IMesh* model) const {
  // The range of 25 nautical miles, 46.3 km, shrinks to 11.6 km. At a distance d the model stands
  // at 0.25 d and is 0.00625 d high, so it looks 0.025 radians or 1.4 degrees high at any
  // distance.
  constexpr float shareOfWay = 0.25f, heightByDistance = 0.00625f;
  if (!model) return;
  for (const Target& target : targets) {
    // Without a track there is no heading to show, so such a target gets only its symbol.
    if (!target.trackRadians) continue;
    // North is +z, so a track of 0 needs half a turn. The pitch acts first, about the model's own
    // axis, and the yaw then turns the tilted model.
    const Matrix3x3 attitude =  // the model's nose points to -z
        createYawMatrix(*target.trackRadians + std::numbers::pi) * createPitchMatrix(target.climbRadians);
    const float scale = heightByDistance * target.offset.getLength() / model->getBoundingBox().getExtent().Y;
    // Shortening the way from the camera keeps the direction, so the model appears at the target's
    // pixel.
    const irr::core::matrix4 place =
        placeModel(camera.getPosition() + target.offset * shareOfWay, irr::core::vector3df(scale));
    renderModel(driver, {.mesh = model, .transform = place * toEngineMatrix(attitude)});
  }
}

static irr::core::recti getSymbolPlace(const Canvas& canvas, const irr::core::vector2di& pixel) {
  constexpr double shareOfHeight = 0.065;
  // On a canvas 600 pixels high the side is 39, unless the text is higher.
  const int side = std::max(int(canvas.getSize().Height * shareOfHeight), canvas.getTextHeight());
  return boxAround(pixel, {side, side});
}

void Traffic::placeHeights(const Canvas& canvas, FreeRoom& room) {
  for (Target& target : std::views::reverse(targets)) {
    const irr::core::recti symbol = getSymbolPlace(canvas, target.pixel);
    irr::core::dimension2di size = canvas.measure(writeHeightDifference(target.heightAbove));
    size.Width += size.Height / 2;  // keeps lines so far away that they can't be read as a minus sign
    // The distance between the centres at which the two boxes leave a gap of about a pixel: a
    // symbol of 39 and a text of 41 give 40 + 1 = 41.
    const int aside = (symbol.getWidth() + size.Width) / 2 + 1;
    // Pixels count downwards, so the height of a higher aircraft goes above its symbol and that of
    // a lower one below. With a text 21 high this is -31 or 31, and `further` is -49 or 49.
    const int outward = ((symbol.getHeight() + size.Height) / 2 + 1) * (target.heightAbove < 0 ? 1 : -1);
    const int further = outward * 8 / 5;  // clear of a wing of the own aircraft's symbol
    const auto at = [&](int x, int y) { return boxAround(target.pixel + irr::core::vector2di(x, y), size); };
    target.placeOfHeight =
        room.placeText({at(0, outward), at(aside, 0), at(-aside, 0), at(aside, outward), at(-aside, outward),
                        at(0, -outward), at(0, further), at(aside, further), at(-aside, further),
                        at(0, -further), at(aside, -further), at(-aside, -further)});
    // Reserved even if the height found no place, so that later texts keep off the symbol.
    room.reserve(symbol);
  }
}

void Traffic::renderSymbols(Canvas& canvas) const {
  for (const Target& target : targets)
    canvas.drawPicture("traffic3d", getSymbolPlace(canvas, target.pixel), irr::video::SColor(0xFF87A3FF));
  // A second loop, so that no symbol covers a height.
  for (const Target& target : targets)
    if (target.placeOfHeight)
      canvas.drawBareText(writeHeightDifference(target.heightAbove), target.placeOfHeight->getCenter());
}
