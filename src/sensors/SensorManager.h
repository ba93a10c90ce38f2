#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "sensors/ISensor.h"
#include "sensors/ISensorFactory.h"
#include "sensors/ISensorForwarder.h"
#include "sensors/manager/AltitudeSource.h"
#include "sensors/manager/BatteryMonitor.h"
#include "sensors/manager/DefaultSensors.h"
#include "sensors/manager/ForwarderList.h"
#include "sensors/manager/Playback.h"
#include "sensors/manager/TrafficWarnings.h"
#include "sensors/manager/VerticalSpeedFilter.h"
#include "sensors/setup/IConfigOverride.h"

class IRadioManager;
class ISensorContext;
class ISensorDataReceiver;
class IniFile;
class Pressure_Data;

// Owns all sensors and forwarders and drives them once a frame. Every consumer reads through `getData`,
// which knows the sensor chosen for each quantity: sensor 0 is the null sensor, which has none that can be
// trusted. Main thread only.
class SensorManager {
 public:
  using PLAYBACK_STATE = Playback::State;
  using enum Playback::State;

  explicit SensorManager(ISensorContext* context);
  ~SensorManager();
  SensorManager(const SensorManager&) = delete;
  SensorManager& operator=(const SensorManager&) = delete;

  // The order of registration is stored in the configuration. Sections that name an unknown kind are skipped.
  void addSensorFactory(std::unique_ptr<ISensorFactory> factory);
  void addSensorForwarderFactory(std::unique_ptr<ISensorForwarderFactory> factory);
  const std::vector<std::unique_ptr<ISensorFactory>>& getSensorFactories() const { return factories; }
  ISensorForwarderFactory* getForwarderFactory(int index) const { return forwarders.getFactory(index); }
  int getForwarderFactoryCount() const { return forwarders.getFactoryCount(); }

  // Told at the end of every update, in the order of registration.
  void registerSensorDataReceiver(ISensorDataReceiver* receiver);
  void unregisterSensorDataReceiver(ISensorDataReceiver* receiver);

  // In the order in which the pilot sees them.
  void addSensorConfigOverride(std::unique_ptr<IConfigOverride> profile) {
    profiles.push_back(std::move(profile));
  }
  // Asks the pilot for his sensors at the start of the next frame, and loads them.
  void requestSensorSetup() { isSetupRequested = true; }
  // The frame loop's, while no code of a panel or of the menu runs.
  void carryOutRequests();
  // The sensor setup by hand. What has been written to the configuration counts only when it returns true.
  bool selectSensorSettings(IniFile* config);

  void loadSensorSettingsFromIni(IniFile* config);
  void unload();
  // Makes the sensor of that section the default for all that its kind supplies; 0 takes the null sensor for
  // all.
  void setAllPossibleDefaults(IniFile* config, int sensor);

  // A call from within, by a sensor that runs a dialog, does nothing.
  void Update();
  void OnScreenChanged();

  // Never null: without a better one it is the null sensor.
  ISensor* getDefaultSensor(ISensorData::Type type) const { return defaults.get(type); }
  // The default sensor's newest record of the type, which must be a `Record`. Null without data: the sensor
  // has none, none that is plausible, or has failed. Whoever shows the value then says "n/A".
  template <class Record>
  Record* getData(ISensorData::Type type) const {
    return defaults.getData<Record>(type);
  }
  // Nothing where `getData` gives none.
  std::optional<ChartPosition> getPosition() const { return defaults.getPosition(); }
  std::optional<double> getHeadingOrTrack() const { return defaults.getHeadingOrTrack(); }  // degrees
  // Where the aircraft was last known to be, however long ago: good for a map to stay at, and for no figure.
  std::optional<ChartPosition> getLastKnownPosition() const {
    return getPosition() ? getPosition() : lastKnownPosition;
  }
  // Since they were set up. Sensors that have never told an attitude aren't expected to.
  bool hasEverToldAttitude() const { return isAttitudeExpected; }
  ISensor* getSensorInterface(int index) const;
  int getSensorInterfaceCount() const { return static_cast<int>(sensors.size()); }
  std::vector<ISensor*> getSensorInterfaces(ISensorData::Type type) const;
  // True when any sensor acted on it.
  bool OnCalibrationButtonPressed();
  // The sensor unit's radios, which its sensor owns; null without that sensor.
  void setActiveRadioManager(IRadioManager* radios) { radioManager = radios; }
  IRadioManager* getActiveRadioManager() const { return radioManager; }

  // Of the default sensor of that type; broken numbers are wrong whatever the sensor says.
  ISensor::WarningLevel getWarning(ISensorData::Type type) const { return defaults.getWarning(type); }
  // The worst warning among position, attitude, heading and altitude.
  ISensor::WarningLevel getDefaultSensorsWarningLevel() const;
  double getFilteredVerticalSpeed() const { return verticalSpeed.getVerticalSpeed(); }  // metres per second
  bool isVerticalSpeedKnown() const { return verticalSpeed.isKnown(); }
  // The aircraft that is no traffic to itself; without a call sign or an ICAO address: empty and -1.
  void setOwnAircraft(const std::string& callSign, int icaoAddress) {
    traffic.setOwnAircraft(callSign, icaoAddress);
  }
  bool isOwnAircraft(const TrafficElement& target) const { return traffic.isOwnAircraft(target); }
  bool isWarnedOf(const TrafficElement& target) const { return traffic.isWarnedOf(target); }
  // Metres that the target flies above this aircraft; nothing where either altitude is unknown.
  std::optional<double> getHeightAbove(const TrafficElement& target) const {
    return altimeter.getHeightAbove(target);
  }

  // 0 no battery found, 1 discharging, 2 on external power.
  int getBatteryState() const { return battery.getState(); }
  double getBatteryFill() const { return battery.getFill(); }  // 0 to 1
  // Fill per second; false while it isn't known.
  bool getBatteryChargeSpeed(double& speed) const { return battery.getChargeSpeed(speed); }
  double getLastChargeSpeedMeasurementTime() const { return battery.getLastMeasurementTime(); }

  // Outside pressure before inside pressure; null without a usable one.
  Pressure_Data* getMostSuitablePressureData() const { return altimeter.getMostSuitablePressureData(); }
  double getIndicatedAltitude() const { return altimeter.getIndicatedAltitude(); }  // metres
  // False while no sensor tells that altitude: who shows it then says "n/A".
  bool isAltitudeKnown() const { return altimeter.isAltitudeKnown(); }
  double getSeaLevelPressure() const { return altimeter.getSeaLevelPressure(); }  // hPa
  std::wstring getAltimeterSetting() const { return altimeter.getSetting(); }
  void setFallbackSeaLevelPressure(double hPa) { altimeter.fallbackSeaLevelPressure = hPa; }
  double getFallbackSeaLevelPressure() const { return altimeter.fallbackSeaLevelPressure; }
  void setForceAltimeterFallback(bool force) { altimeter.forceFallback = force; }
  bool getForceAltimeterFallback() const { return altimeter.forceFallback; }
  void setForceGNSSAltitude(bool force) { altimeter.forceGNSSAltitude = force; }
  bool getForceGNSSAltitude() const { return altimeter.forceGNSSAltitude; }

  // Takes the forwarder over and keeps it in the configuration where its kind allows.
  void addSensorForwarder(int factory, std::unique_ptr<ISensorForwarder> forwarder) {
    forwarders.add(factory, std::move(forwarder));
  }
  // The same for one that the forwarder section of that number describes already; -1 for none.
  void addSensorForwarder(std::unique_ptr<ISensorForwarder> forwarder, int section) {
    forwarders.append(std::move(forwarder), section);
  }
  void deleteSensorForwarder(int index) { forwarders.remove(index); }
  void setAllForwarderPause(bool pause) { forwarders.setPause(pause); }
  ISensorForwarder* getSensorForwarder(int index) const { return forwarders.get(index); }
  int getSensorForwarderCount() const { return forwarders.getCount(); }

  // The replay of recorded logs follows these.
  PLAYBACK_STATE getPlaybackState() const { return playback.state; }
  void setPlaybackState(PLAYBACK_STATE state) { playback.state = state; }
  float getPlaybackSpeed() const { return playback.speed; }
  void setPlaybackSpeed(float factor) { playback.speed = factor; }
  bool getPlaybackLoop() const { return playback.loop; }
  void setPlaybackLoop(bool loop) { playback.loop = loop; }
  void registerSeekableSensor(ISeekableSensor* sensor) { playback.registerSeekableSensor(sensor); }
  // The sensor whose position the playback controls show; null without one.
  ISeekableSensor* getPrimarySeekableSensor() const { return playback.getPrimarySensor(); }
  void showPlaybackGUI();

 private:
  void setUpSensors();
  void chooseSensorConfigOverride(IniFile& config, bool canSave);
  void loadSensors(IniFile& config);
  void updateSensors();
  void tellReceivers();

  ISensorContext& context;
  std::vector<std::unique_ptr<ISensorFactory>> factories;
  std::vector<std::unique_ptr<ISensor>> sensors;  // the null sensor first, and always
  std::vector<ISensorDataReceiver*> receivers;    // null for one that has signed off
  SetupProfiles profiles;
  IRadioManager* radioManager = nullptr;
  bool isSetupRequested = false;
  bool isUpdating = false;
  std::optional<ChartPosition> lastKnownPosition;
  bool isAttitudeExpected = false;

  DefaultSensors defaults;
  ForwarderList forwarders;
  Playback playback;
  BatteryMonitor battery;
  AltitudeSource altimeter;
  VerticalSpeedFilter verticalSpeed;
  TrafficWarnings traffic;
};
