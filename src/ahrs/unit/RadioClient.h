/*
 * Offers the unit's radios through the IRadioManager interface, from a local copy of what the unit
 * last reported. Update must be called regularly, as it alone takes in new frames and drops old
 * records.
 */
#pragma once

#include <functional>

#include "ahrs/unit/UnitLink.h"
#include "ahrs/unit/UnitRecord.h"
#include "core/time/Timing.h"
#include "sensors/IRadioManager.h"

class IMessages;

// The sensor unit's radios: what they are tuned to, and what they hear.
class RadioClient : public IRadioManager {
 public:
  // The clock gives seconds.
  RadioClient(IMessages& messages, const UnitAddress& address, std::function<double()> clock = getSecs);

  void setIPAddress(const std::string& host) { link.setIPAddress(host); }
  bool Update() override;

  // The list outlives the connection: the count falls to 0 while the link is down, but the other
  // getters still answer for a radio that is known.
  unsigned getRadioCount() const override { return link.isConnected() ? radios.size() : 0; }
  std::uint64_t getReceiverCapabilities(unsigned radio) const override { return get(radio).capabilities; }
  void setUsedReceiverCapability(unsigned radio, ReceiverCapability capability,
                                 std::uint64_t frequency) override;
  ReceiverCapability getUsedCapability(unsigned radio) const override { return get(radio).usedCapability; }
  std::uint64_t getUsedFrequency(unsigned radio) const override { return get(radio).frequency; }
  unsigned getReceiverDataTypeCount(unsigned) const override { return 1; }
  // The record stays the radio's own. The pointer is good until the next Update, which may drop or
  // replace the record; it is null when there is none.
  ISensorData* getReceiverData(unsigned radio, unsigned) const override {
    return get(radio).record.data.get();
  }

 private:
  struct Radio {
    std::uint64_t capabilities = 0;
    ReceiverCapability usedCapability = OFF;
    std::uint64_t frequency = 0;
    UnitRecord record;
  };

  const Radio& get(unsigned radio) const;
  void readList(std::span<const std::byte> payload);
  bool readRecord(std::span<const std::byte> payload, double now);
  void warnOfWeakBeam(const ISensorData& record);

  IMessages& messages;
  const std::function<double()> clock;
  // The index is the radio's number in the unit's frames.
  std::vector<Radio> radios;
  // Their values don't matter: the two addresses tell the beam warnings apart from each other and
  // from the tuning message, which belongs to `this`.
  char localizerOwner = 0, glideslopeOwner = 0;  // of messages
  UnitLink link;
};
