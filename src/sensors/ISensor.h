#pragma once

#include <string>
#include <vector>

#include "sensors/ISensorData.h"

// A source of flight data. It owns one record for each type that it supplies, always the newest: nothing is
// queued.
class ISensor {
 public:
  // How far a value can be trusted; the larger, the worse.
  enum WarningLevel { GOOD = 0, UNRELIABLE = 1, WRONG = 2 };

  virtual ~ISensor() = default;
  virtual std::string getName() const = 0;
  // Once a frame; never waits. True when new data arrived.
  virtual bool Update() = 0;
  // Whether the latest Update refreshed this type.
  virtual bool wasUpdated(ISensorData::Type type) const = 0;
  // Valid until the next Update. Null when there is no such data.
  virtual ISensorData* getData(ISensorData::Type type) = 0;
  virtual bool isDataTypeSupported(ISensorData::Type type) const = 0;
  virtual std::vector<ISensorData::Type> getSupportedDataTypes() const = 0;
  // WRONG at least for a type that has failed: a lamp is never green beside an "n/A".
  WarningLevel getWarning(ISensorData::Type type) const { return hasFailed(type) ? WRONG : getLevel(type); }
  // Whether the record of the type is too old or wrong, so that nobody may show or use it. Each kind of
  // sensor sets its own limits, so that nothing flickers at its device's slowest rate, and no value outlasts
  // its source by more than about 5 s.
  virtual bool hasFailed(ISensorData::Type type) const { return getLevel(type) == WRONG; }

  // Called between two frames: the place for a sensor's dialogs, behind which all sensors go on.
  virtual void carryOutRequests() {}
  // Called when the sensor setup opens and closes.
  virtual void OnSetup() {}
  virtual void OnSetupExit() {}
  // The pilot's calibration button; true when the sensor acted on it.
  virtual bool OnCalibrate() { return false; }
  virtual std::string getSensorDetails() const { return "-"; }
  // The menu's phrase for the calibration button in place of the standard one, or null.
  virtual const wchar_t* getCalibrationLabel() const { return nullptr; }
  virtual void OnScreenChanged() {}

 protected:
  // How far the sensor trusts the type's record, as long as that hasn't failed.
  virtual WarningLevel getLevel(ISensorData::Type type) const = 0;
};

// A sensor whose data can be positioned in time.
class ISeekableSensor : public ISensor {
 public:
  // Fractions of the recording, 0 to 1.
  virtual float getPlayPosition() const = 0;
  virtual void setPlayPosition(float position) = 0;
};
