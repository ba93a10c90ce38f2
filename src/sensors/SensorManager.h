#pragma once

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
#include "sensors/setup/ISetupProfile.h"

class IRadioManager;
class ISensorContext;
class ISensorDataReceiver;
class IniFile;
class Pressure_Data;

// Owns all sensors and forwarders and drives them once a frame. `getData` gives each quantity from the sensor
// that was chosen for it. Sensor 0 is the null sensor, whose data can't be trusted. Main thread only.
class SensorManager {
 public:
  using PlaybackState = Playback::State;
  using enum Playback::State;

  explicit SensorManager(ISensorContext* context);
  ~SensorManager();
  SensorManager(const SensorManager&) = delete;
  SensorManager& operator=(const SensorManager&) = delete;

  // The configuration stores each kind by its place in the order of registration. Sections that name an
  // unknown kind are skipped.
  void addSensorFactory(std::unique_ptr<ISensorFactory> factory);
  void addSensorForwarderFactory(std::unique_ptr<ISensorForwarderFactory> factory);
  const std::vector<std::unique_ptr<ISensorFactory>>& getSensorFactories() const { return factories; }
  ISensorForwarderFactory* getForwarderFactory(int index) const { return forwarders.getFactory(index); }
  int getForwarderFactoryCount() const { return forwarders.getFactoryCount(); }

  // Receivers are told at the end of every update, in the order of registration.
  void registerSensorDataReceiver(ISensorDataReceiver* receiver);
  void unregisterSensorDataReceiver(ISensorDataReceiver* receiver);

  // Adds a setup profile. The pilot sees them in the order in which they were added.
  void addSetupProfile(std::unique_ptr<ISetupProfile> profile) { profiles.push_back(std::move(profile)); }
  // Asks the pilot for his sensors at the start of the next frame, and loads them.
  void requestSensorSetup() { isSetupRequested = true; }
  // Called by the frame loop, while no code of a panel or of the menu runs: opens the sensor setup if it was
  // requested, and the sensors' own dialogs.
  void carryOutRequests();
  // Lets the pilot set the sensors up by hand. What has been written to the configuration counts only when
  // this returns true.
  bool selectSensorSettings(IniFile* config);

  void loadSensorSettingsFromIni(IniFile* config);
  void unload();
  // Makes the sensor of that number the default for all types that its kind supplies. With 0, the null sensor
  // becomes the default for everything.
  void setAllPossibleDefaults(IniFile* config, int sensor);

  // Once a frame. A sensor that runs a dialog during the update may cause a second call, which does nothing.
  void Update();
  void OnScreenChanged();

  // Never null: where no sensor is chosen, it is the null sensor.
  ISensor* getDefaultSensor(ISensorData::Type type) const { return defaults.get(type); }
  // The default sensor's newest record of the type, which must be a `Record`. Null when the sensor has none,
  // has failed, or the record isn't plausible: the value is then shown as "n/A".
  template <class Record>
  Record* getData(ISensorData::Type type) const {
    return defaults.getData<Record>(type);
  }
  // Nothing where `getData` would give null.
  std::optional<ChartPosition> getPosition() const { return defaults.getPosition(); }
  std::optional<double> getHeadingOrTrack() const { return defaults.getHeadingOrTrack(); }  // degrees
  // Where the aircraft was last known to be, however long ago: good for a map to stay at, and for no figure.
  std::optional<ChartPosition> getLastKnownPosition() const {
    return getPosition() ? getPosition() : lastKnownPosition;
  }
  // Whether the sensors have told an attitude since they were set up. If not, its absence is no failure.
  bool hasEverToldAttitude() const { return isAttitudeExpected; }
  ISensor* getSensorInterface(int index) const;
  int getSensorInterfaceCount() const { return static_cast<int>(sensors.size()); }
  std::vector<ISensor*> getSensorInterfaces(ISensorData::Type type) const;
  // True when any sensor acted on it.
  bool OnCalibrationButtonPressed();
  // The sensor unit's radios, which its sensor owns; null without that sensor.
  void setActiveRadioManager(IRadioManager* radios) { radioManager = radios; }
  IRadioManager* getActiveRadioManager() const { return radioManager; }

  // How far the default sensor of that type trusts its data. A record that isn't plausible is WRONG, whatever
  // the sensor says.
  ISensor::WarningLevel getWarning(ISensorData::Type type) const { return defaults.getWarning(type); }
  // The worst warning among position, attitude, heading and altitude.
  ISensor::WarningLevel getDefaultSensorsWarningLevel() const;
  // Metres per second; nothing while no sensor tells it.
  std::optional<double> getFilteredVerticalSpeed() const { return verticalSpeed.getVerticalSpeed(); }
  // Tells which aircraft is this one, so that it doesn't count as traffic. An empty call sign and the address
  // -1 mean that there is none.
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
  // `speed` becomes the change of the fill per second. False, and `speed` unchanged, while it isn't known.
  bool getBatteryChargeSpeed(double& speed) const { return battery.getChargeSpeed(speed); }
  double getLastChargeSpeedMeasurementTime() const { return battery.getLastMeasurementTime(); }

  // Outside pressure before inside pressure; null without a usable one.
  Pressure_Data* getMostSuitablePressureData() const { return altimeter.getMostSuitablePressureData(); }
  // Metres; nothing while no sensor tells it.
  std::optional<double> getIndicatedAltitude() const { return altimeter.getIndicatedAltitude(); }
  double getSeaLevelPressure() const { return altimeter.getSeaLevelPressure(); }  // hPa
  std::wstring getAltimeterSetting() const { return altimeter.getSetting(); }
  void setFallbackSeaLevelPressure(double hPa) { altimeter.fallbackSeaLevelPressure = hPa; }
  double getFallbackSeaLevelPressure() const { return altimeter.fallbackSeaLevelPressure; }
  void setForceAltimeterFallback(bool force) { altimeter.forceFallback = force; }
  bool getForceAltimeterFallback() const { return altimeter.forceFallback; }
  void setForceGNSSAltitude(bool force) { altimeter.forceGNSSAltitude = force; }
  bool getForceGNSSAltitude() const { return altimeter.forceGNSSAltitude; }

  // Takes over a forwarder of that kind, and keeps it in the configuration if its kind can be restored.
  void addSensorForwarder(int factory, std::unique_ptr<ISensorForwarder> forwarder) {
    forwarders.add(factory, std::move(forwarder));
  }
  // Takes over a forwarder that is already described by the configuration's forwarder section of that number;
  // with -1 it isn't kept in the configuration.
  void addSensorForwarder(std::unique_ptr<ISensorForwarder> forwarder, int section) {
    forwarders.append(std::move(forwarder), section);
  }
  void deleteSensorForwarder(int index) { forwarders.remove(index); }
  void setAllForwarderPause(bool pause) { forwarders.setPause(pause); }
  ISensorForwarder* getSensorForwarder(int index) const { return forwarders.get(index); }
  int getSensorForwarderCount() const { return forwarders.getCount(); }

  // Recorded logs are replayed by these settings.
  PlaybackState getPlaybackState() const { return playback.state; }
  void setPlaybackState(PlaybackState state) { playback.state = state; }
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
  void chooseProfile(IniFile& config, bool canSave);
  void loadSensors(IniFile& config);
  void updateSensors();
  void tellReceivers();

  ISensorContext& context;
  std::vector<std::unique_ptr<ISensorFactory>> factories;
  std::vector<std::unique_ptr<ISensor>> sensors;  // the null sensor first, and always
  std::vector<ISensorDataReceiver*> receivers;    // null for one that has been unregistered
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
