#pragma once

#include <cstdint>

class ISensorData;

// The radio receivers of the sensor unit, counted from 0. Of one that isn't there, everything is 0 or null.
// Frequencies are in hertz. Main thread only.
class IRadioManager {
 public:
  // The unit gets these numbers.
  enum ReceiverCapability { OFF = 0, ADSB_1090 = 1, LOCALIZER = 2, GLIDESLOPE = 3, ADSB_978 = 4 };

  virtual ~IRadioManager() = default;
  // Once a frame, by its owner. True when data arrived.
  virtual bool Update() = 0;

  // 0 while the unit can't be reached.
  virtual unsigned getRadioCount() const = 0;
  // Bits that only the unit knows.
  virtual std::uint64_t getReceiverCapabilities(unsigned radio) const = 0;
  // Asks the unit to tune the radio; the pilot is told when that can't be sent.
  virtual void setUsedReceiverCapability(unsigned radio, ReceiverCapability capability,
                                         std::uint64_t frequency) = 0;
  // The radio's use and frequency, as the unit has last reported them.
  virtual ReceiverCapability getUsedCapability(unsigned radio) const = 0;
  virtual std::uint64_t getUsedFrequency(unsigned radio) const = 0;

  virtual unsigned getReceiverDataTypeCount(unsigned radio) const = 0;
  // Valid until the next Update. Null while the radio hears nothing.
  virtual ISensorData* getReceiverData(unsigned radio, unsigned index) const = 0;
};
