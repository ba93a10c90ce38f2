/*
 * Turns the setup tile that the pilot picks into a sensor configuration built around the attitude
 * sensor. OnConfigChosen() first settles what can fail or be cancelled, such as a check for
 * sensors, a question or a connection, and only then lets useAttitudeSensor() write the setup with
 * the defaults of one mode. It returns false as soon as one of these steps fails. The profile with
 * a separate traffic receiver then adds a second sensor to the setup.
 */
#include "ahrs/profiles/IMUConfigs.h"

#include "ahrs/AttitudeSensor.h"
#include "ahrs/AvailableSensors.h"
#include "ahrs/profiles/BluetoothDialog.h"
#include "ahrs/unit/ConnectToUnit.h"
#include "core/Logger.h"
#include "dialogs/ChooseFromListDialog.h"
#include "gui/skin/Skin.h"
#include "sensors/ISensorContext.h"
#include "sensors/SensorManager.h"
#include "sensors/setup/SensorSetup.h"

using enum IMUSettings::ConfigMode;

// Ends the description of all that uses this computer's own sensors.
static const std::wstring needsScript =
    L" Nothing is measured without a script of yours: the README tells how.";

// application is the same context under the type ISensorContext, which BluetoothDialog takes.
IMUConfig::IMUConfig(ISensorContext& context, SensorManager& manager, Tile tile)
    : OneSensorConfig(context, manager, std::move(tile)), application(context) {}

bool IMUConfig::useAttitudeSensor(IniFile& config, IMUSettings::ConfigMode mode) const {
  return useOnly(config, AttitudeSensor::kindName, IMUSettings::getDefaultValues(mode));
}

std::optional<bool> IMUConfig::askForAttitude(const std::wstring& title, const std::wstring& with,
                                              const std::wstring& without) const {
  // The answer counts the entries of this list: 0 is with, 1 is without. Any other value ends as a
  // cancel.
  const int choice = startChooseFromListDialog(
      &context, title, {{with}, {without}, {L"Cancel", context.getSkin().getButtonStyle("redNormal")}});
  // If the sensors are missing, choice is still 0, and the next line gives nothing. The wish for
  // attitude is thus not quietly turned into a profile without it.
  if (choice == 0 && requireSensors(application, checkInternalSensorAvailability(application))) return true;
  return choice == 1 ? std::optional(false) : std::nullopt;
}

InternalSensorConfig::InternalSensorConfig(ISensorContext& context, SensorManager& manager)
    : IMUConfig(context, manager,
                {L"Tablet/Phone Sensors\n(AHRS)", "media/tabletIcon.png",
                 L"Velmora works out attitude, heading and position from this computer's own gyroscope, "
                 L"accelerometer, magnetometer and GNSS receiver. Mount it firmly, calibrate it before "
                 L"take-off, and don't move it in flight. The help tells more under \"A true attitude\"." +
                     needsScript}) {}

bool InternalSensorConfig::OnConfigChosen(IniFile* config) {
  // The check comes first, so that config stays as it was on a computer without the sensors.
  return requireSensors(application, checkInternalSensorAvailability(application)) &&
         useAttitudeSensor(*config, INTERNAL_AHRS);
}

InternalGNSSConfig::InternalGNSSConfig(ISensorContext& context, SensorManager& manager)
    : IMUConfig(context, manager,
                {L"Int. GPS/GNSS only\n(no AHRS)", "media/gnssIcon.png",
                 L"Only this computer's GNSS receiver: position, altitude, speed and track. The maps work, "
                 L"but there is no attitude: the horizon reads \"n/A\"." +
                     needsScript}) {}

bool InternalGNSSConfig::OnConfigChosen(IniFile* config) {
  // Needs no check of the motion sensors, because this mode does without attitude.
  return useAttitudeSensor(*config, INTERNAL_GNSS_ONLY);
}

QuorixGyroluxConfig::QuorixGyroluxConfig(ISensorContext& context, SensorManager& manager, UnitAddress unit)
    : IMUConfig(context, manager,
                {L"Quorix Gyrolux", "media/gyroluxIcon.png",
                 L"The sensor unit that was made for Velmora, and needs none of the aircraft's instruments. "
                 L"It gives attitude and heading, the position (GPS, Galileo, GLONASS, BeiDou and QZSS, "
                 L"with WAAS, EGNOS, MSAS and GAGAN), ADS-B traffic and weather, and the localizer and "
                 L"glideslope of an ILS. Switch it on and join its Wi-Fi first."}),
      unit(std::move(unit)) {}

bool QuorixGyroluxConfig::OnConfigChosen(IniFile* config) {
  // The fallback speed is that of freshly made FusionSettings, not one read from config.
  return tryConnectToGyrolux(application, unit, FusionSettings().fallbackSpeed) &&
         useAttitudeSensor(*config, GYROLUX);
}

// The receiver's kind is kept as a name and looked up among the factories only when the pilot
// chooses the tile.
GDL90WeatherTrafficConfig::GDL90WeatherTrafficConfig(ISensorContext& context, SensorManager& manager,
                                                     std::string receiverKind)
    : IMUConfig(context, manager,
                {L"Tablet/Phone + GDL90 Traffic/Weather", "media/combinationIcon.png",
                 L"For a GDL90 receiver that tells no position or attitude: those come from this computer's "
                 L"own sensors, and traffic and weather from the receiver, at port 4000." +
                     needsScript}),
      receiverKind(std::move(receiverKind)) {}

bool GDL90WeatherTrafficConfig::OnConfigChosen(IniFile* config) {
  // Looked up before the pilot is asked anything, so that an unknown kind ends here with config
  // unchanged. A negative index means that no factory has that name.
  const int receiver = findSensorFactory(manager.getSensorFactories(), receiverKind);
  if (receiver < 0) {
    writeLog("Fatal error: SensorFactories not found.\n");
    return false;
  }
  const std::optional<bool> hasAttitude =
      askForAttitude(L"Please select your preferred Tablet/Phone sensor usage:",
                     L"Tablet/Phone Sensors with AHRS", L"GPS/GNSS only");
  // hasAttitude is tested first, because an empty optional must not be read. A false inside it is
  // no cancel: it selects INTERNAL_GNSS_ONLY.
  if (!hasAttitude || !useAttitudeSensor(*config, *hasAttitude ? INTERNAL_AHRS : INTERNAL_GNSS_ONLY))
    return false;
  // The receiver is added only now, because useAttitudeSensor() makes the attitude sensor the only
  // one: a receiver added earlier would be lost again.
  SensorSetup setup(*config, manager.getSensorFactories());
  const int added = setup.addWithSettings(receiver, {{"port", "4000"}, {"flavor", "Generic"}});
  // Traffic and uplinked weather come from the receiver just added, while the attitude sensor
  // keeps its other tasks.
  for (const auto type : {ISensorData::TRAFFIC, ISensorData::UAT_UPLINK}) setup.setDefaultSensor(type, added);
  return true;
}

ExternalGPSConfig::ExternalGPSConfig(ISensorContext& context, SensorManager& manager)
    : IMUConfig(context, manager,
                {L"Ext. GPS/GNSS\n(using Bluetooth\u00AE)", "media/extIcon.png",
                 L"The position comes from a Bluetooth\u00AE GNSS receiver. If you wish, this computer's "
                 L"gyroscope, accelerometer and magnetometer add the attitude."}) {}

bool ExternalGPSConfig::OnConfigChosen(IniFile* config) {
  const std::optional<bool> hasAttitude = askForAttitude(
      L"Please select your combination:", L"AHRS via tablet/phone gyroscope etc.", L"Ext. GPS/GNSS only");
  // The order matters: a cancelled question opens no Bluetooth dialog, and without a receiver that
  // answers, config is left alone. By the time config is written, ask() has already stored the
  // receiver.
  return hasAttitude && BluetoothDialog(application).ask() &&
         useAttitudeSensor(*config, *hasAttitude ? EXT_GNSS_AND_AHRS : EXT_GNSS_ONLY);
}
