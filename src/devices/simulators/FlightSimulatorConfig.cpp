/*
 * Asks which flight simulator the pilot uses and makes that simulator's sensor the only one
 * through useOnly().
 */
#include "devices/simulators/FlightSimulatorConfig.h"

#include "devices/simulators/FlightGearSensor.h"
#include "devices/simulators/XPlaneSensor.h"
#include "dialogs/ChooseFromListDialog.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"

FlightSimulatorConfig::FlightSimulatorConfig(ICommonAppContext& context, SensorManager& manager)
    : OneSensorConfig(
          context, manager,
          {L"Flight Simulator", "media/gamepadIcon.png",
           L"Practise with Velmora at home: X-Plane or FlightGear gives it the flight. The help's "
           L"page \"Flight simulators\" says what to set there."}) {}

bool FlightSimulatorConfig::OnConfigChosen(IniFile* config) {
  // The answer is the position in this list, so a changed order needs the numbers below changed as
  // well.
  const int choice = startChooseFromListDialog(
      &context, L"Please select your Flight Simulator:",
      {{L"FlightGear"}, {L"XPlane"}, {L"Cancel", context.getSkin().getButtonStyle("redNormal")}});
  if (choice == 0) return useOnly(*config, FlightGearSensor::kindName);
  // Cancel is 2 and gives false without a call of useOnly(), so the configuration isn't touched.
  return choice == 1 && useOnly(*config, XPlaneSensor::kindName);
}
