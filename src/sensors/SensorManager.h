#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "sensors/ISensor.h"
#include "sensors/ISensorFactory.h"
#include "sensors/ISensorForwarder.h"

class ISensorContext;
class ISensorDataReceiver;
class IniFile;
class Pressure_Data;

// Owns all sensors and forwarders and drives them once a frame. Every consumer asks it for the default sensor
// of a quantity and reads that sensor's record: sensor 0 is the null sensor, which has none that can be
// trusted. Main thread only.
class SensorManager {
 public:
  enum PLAYBACK_STATE { PLAYING = 0, PAUSED = 1, STOPPED = 2 };

  explicit SensorManager(ISensorContext* context);
  ~SensorManager();

  // The order of registration is stored in the configuration. A kind that isn't built yet is registered as
  // null: its place stays, and its sections are skipped.
  void addSensorFactory(std::unique_ptr<ISensorFactory> factory);
  void addSensorForwarderFactory(std::unique_ptr<ISensorForwarderFactory> factory);
  const std::vector<std::unique_ptr<ISensorFactory>>& getSensorFactories() const;
  ISensorForwarderFactory* getForwarderFactory(int index) const;
  int getForwarderFactoryCount() const;

  // Told at the end of every update, in the order of registration.
  void registerSensorDataReceiver(ISensorDataReceiver* receiver);
  void unregisterSensorDataReceiver(ISensorDataReceiver* receiver);

  void loadSensorSettingsFromIni(IniFile* config);
  void unload();
  // Makes the sensor of that section the default for all that its kind supplies; 0 takes the null sensor for
  // all.
  void setAllPossibleDefaults(IniFile* config, int sensor);

  void Update();
  void OnScreenChanged();

  // Never null: without a better one it is the null sensor.
  ISensor* getDefaultSensor(ISensorData::Type type) const;
  ISensor* getSensorInterface(int index) const;
  int getSensorInterfaceCount() const;
  std::vector<ISensor*> getSensorInterfaces(ISensorData::Type type) const;
  // True when any sensor acted on it.
  bool OnCalibrationButtonPressed();

  // The worst warning among position, attitude, heading and altitude.
  ISensor::WarningLevel getDefaultSensorsWarningLevel() const;
  double getFilteredVerticalSpeed() const;  // metres per second

  // 0 no battery found, 1 discharging, 2 on external power.
  int getBatteryState() const;
  double getBatteryFill() const;  // 0 to 1
  // Fill per second; false while it isn't known.
  bool getBatteryChargeSpeed(double& speed) const;
  double getLastChargeSpeedMeasurementTime() const;

  // Outside pressure before inside pressure; null without a usable one.
  Pressure_Data* getMostSuitablePressureData() const;
  double getIndicatedAltitude() const;  // metres
  double getSeaLevelPressure() const;   // hPa
  std::wstring getAltimeterSetting() const;
  void setFallbackSeaLevelPressure(double hPa);
  double getFallbackSeaLevelPressure() const;
  void setForceAltimeterFallback(bool force);
  bool getForceAltimeterFallback() const;
  void setForceGNSSAltitude(bool force);
  bool getForceGNSSAltitude() const;

  // Takes the forwarder over and keeps it in the configuration where its kind allows.
  void addSensorForwarder(int factory, std::unique_ptr<ISensorForwarder> forwarder);
  void deleteSensorForwarder(int index);
  ISensorForwarder* getSensorForwarder(int index) const;
  int getSensorForwarderCount() const;

  // The replay of recorded logs follows these.
  PLAYBACK_STATE getPlaybackState() const;
  void setPlaybackState(PLAYBACK_STATE state);
  float getPlaybackSpeed() const;
  void setPlaybackSpeed(float factor);
  bool getPlaybackLoop() const;
  void setPlaybackLoop(bool loop);
  void registerSeekableSensor(ISeekableSensor* sensor);
  // The sensor whose position the playback controls show; null without one.
  ISeekableSensor* getPrimarySeekableSensor() const;
};
