/*
 * Draws the altimeter from back to front: the face, the pressure setting, the needles and the
 * bezel. The altitude is read anew for each drawing, and a note takes the needles' place while
 * there is none. A tap on the dial's square goes to the menu bar.
 */
#include "panels/dials/Altimeter.h"

#include "core/math/Angles.h"
#include "core/units/UnitConverter.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "sensors/SensorManager.h"

using irr::core::vector2df;

Altimeter::Altimeter(IPanelContext* context)
    : RoundDial(context),
      face(loadPicture("media/alt_bg.png")),
      tenThousands(loadPicture("media/alt_10000.png")),
      thousands(loadPicture("media/alt_1000.png")),
      hundreds(loadPicture("media/alt_100.png")) {}

void Altimeter::drawDial() {
  const vector2df belowTheHub(0.5f, 0.5f + 1 / 12.0f), aboveTheHub(0.5f, 0.5f - 1 / 12.0f);
  constexpr irr::f32 roomBetweenDigits = 0.37f;
  const SensorManager& sensors = context.getSensorManager();
  drawLayer(face);
  // Drawn before the needles, so that they pass over it.
  drawTextWithin(roomBetweenDigits, sensors.getAltimeterSetting(), belowTheHub);
  if (const std::optional<double> altitude = sensors.getIndicatedAltitude())
    drawNeedles(*altitude);
  else
    drawNoData(aboveTheHub);
  drawBezel();
}

// The altitude is converted first, so a needle's full turn counts in the pilot's unit. At 12500
// the needles stand at 45, 90 (450 less a full turn) and 180 degrees. Layers turn clockwise with
// negative angles, hence the minus sign.
void Altimeter::drawNeedles(double metres) {
  const double altitude = context.getUnitConverter().convert(units::ALTITUDE, metres, units::METRES);
  const auto clockwise = [&](double fullTurn) {
    return DialLayer{.angle = irr::f32(-Angle0to360(altitude / fullTurn * 360))};
  };
  drawLayer(tenThousands, clockwise(100000));
  drawLayer(thousands, clockwise(10000));
  drawLayer(hundreds, clockwise(1000));
}

bool Altimeter::processEvent(const irr::SEvent& event) {
  const bool isTapped = event.EventType == irr::EET_MOUSE_INPUT_EVENT &&
                        event.MouseInput.Event == irr::EMIE_LMOUSE_LEFT_UP &&
                        getSquare().isPointInside({event.MouseInput.X, event.MouseInput.Y});
  // Null for other events and in a program without a menu bar. The result is true in either case,
  // even after a tap that opened the settings.
  IMenuBar* menuBar = isTapped ? context.getPanelManager().getMenuBar() : nullptr;
  if (menuBar) menuBar->showAltimeterSettings();
  return true;
}
