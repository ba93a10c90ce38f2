#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/ini/IniFile.h"
#include "sensors/ISensorFactory.h"

// The kinds of sensors by the numbers that configurations store.
using SensorFactories = std::vector<std::unique_ptr<ISensorFactory>>;

// -1 when there is none of that name.
int findSensorFactory(const SensorFactories& factories, const std::string& name);

// The sensors of a configuration: which there are, and which of them supplies each type of data. They are
// counted from 1, as their sections are; 0 is the null sensor, which is always there and has no section.
class SensorSetup {
 public:
  // Both must outlive it.
  SensorSetup(IniFile& config, const SensorFactories& factories) : config(config), factories(factories) {}

  // Numbers the sensors anew where a configuration written by hand leaves numbers out. Each still supplies
  // the same data. To be called first after a configuration was loaded: the other functions expect that no
  // number is missing.
  void closeGaps();

  int getSensorCount() const;  // with the null sensor
  std::string getSensorName(int sensor) const;
  // Null for the null sensor and where the kind is unknown.
  ISensorFactory* getSensorFactory(int sensor) const;
  // Makes the sensor with its settings; null where its kind is unknown.
  std::unique_ptr<ISensor> create(int sensor) const;

  // These three let the pilot edit the sensor's settings, and change nothing when he cancels that.
  bool add(int factory);
  // Makes a sensor of that kind the only one, and the source of all data that it supplies. If there was one
  // of that kind already, the pilot is offered its settings.
  bool useOnly(int factory);
  bool edit(int sensor);
  void remove(int sensor);
  // These two ask the pilot nothing. After `removeAll` the null sensor is the only one, and supplies
  // everything.
  void removeAll();
  // Returns the new sensor's number. It isn't the default for any type yet.
  int addWithSettings(int factory, const IniFile::Section& settings);

  int getDefaultSensor(ISensorData::Type type) const;
  // False when the sensor doesn't supply the type: the null sensor then becomes the default.
  bool setDefaultSensor(ISensorData::Type type, int sensor);
  // Makes the sensor the default for all types that its kind supplies; the null sensor for all types.
  void setAllPossibleDefaults(int sensor);
  // The sensor that supplies all data; 0 when there is none or several share them.
  int findUsedSensor() const;

 private:
  bool addLike(int model, int factory);
  void countIn(int sensor, int factory);
  int findSensorOf(int factory) const;
  int getNumber(const std::string& section, const std::string& key) const;
  void setDefault(ISensorData::Type type, int sensor);

  IniFile& config;
  const SensorFactories& factories;
};
