/*
 * Turns the pilot's choice of a receiver into settings for the one GDL90 sensor kind. Each profile
 * ends in the protected constructor, which keeps a flavor word and a port beside the tile that the
 * pilot sees. When a profile is chosen, these two values are handed on under the sensor's kind
 * name. The device profiles therefore differ only in their tile, flavor and port, and share all
 * other behaviour.
 */
#include "devices/gdl90/GDL90Configs.h"

#include "devices/gdl90/GDL90Sensor.h"

GDL90Config::GDL90Config(ICommonAppContext& context, SensorManager& manager, Tile tile, std::string flavor,
                         int port)
    : OneSensorConfig(context, manager, std::move(tile)), flavor(std::move(flavor)), port(port) {}

// Both values go out as text, so port 4000 becomes "4000". The result of `useOnly` is passed on
// unchanged.
bool GDL90Config::OnConfigChosen(IniFile* config) {
  return useOnly(*config, GDL90Sensor::kindName, {{"port", std::to_string(port)}, {"flavor", flavor}});
}

GDL90Config::GDL90Config(ICommonAppContext& context, SensorManager& manager)
    : GDL90Config(context, manager,
                  {L"Stratux or Compatible GDL90 Device", "media/gdl90Icon.png",
                   L"Join the receiver's Wi-Fi, and Velmora shows what it can tell: position, attitude, "
                   L"heading, traffic and weather. Calibrate it the way its maker says. Velmora listens at "
                   L"port 4000; for another port or a cable choose \"Custom\"."},
                  "Generic") {}

TalosConfig::TalosConfig(ICommonAppContext& context, SensorManager& manager)
    : GDL90Config(context, manager,
                  {L"TalosRuvuriro Device", "media/talosIcon.png",
                   L"It measures attitude, air data, position and the angle of attack, of which it warns by "
                   L"sight and sound, and hears ADS-B traffic and weather on both frequencies. It can be "
                   L"tethered by USB; the PRO models have a backup battery. Velmora reads all of its data."},
                  "Talos") {}

// The one profile here that replaces the default port: it passes 43211, where the others leave out
// the argument and get 4000.
LevilConfig::LevilConfig(ICommonAppContext& context, SensorManager& manager)
    : GDL90Config(context, manager,
                  {L"Levil Aviation Device", "media/levilIcon.png",
                   L"It gives airspeed and altitude from pitot and static pressure, the attitude, a position "
                   L"by GPS with WAAS and, on some models, ADS-B traffic. It also records the whole flight."},
                  "Levil", 43211) {}

PilotAwareConfig::PilotAwareConfig(ICommonAppContext& context, SensorManager& manager)
    : GDL90Config(
          context, manager,
          {L"PilotAware", "media/pilotAwareIcon.png",
           L"The PilotAware Rosetta shows you the aircraft around you, and you to them. Set it to send "
           L"GDL90."},
          "PilotAware") {}
