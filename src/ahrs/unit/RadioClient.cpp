/*
 * Keeps a list of the unit's radios up to date from the frames of its link, and sends tuning
 * commands the other way. Update reads the lists and records that have come, drops records older
 * than 2 s, and tells whether a new one was read. The getters look up what it has left, so a new
 * tuning shows in them once the unit has reported it.
 */
#include "ahrs/unit/RadioClient.h"

#include "core/IMessages.h"
#include "sensors/data/LandingBeam_Data.h"

namespace {
enum ToRadios : std::uint8_t { TUNE = 0 };
enum FromRadios : std::uint8_t { RECEIVER_DATA = 1, RECEIVER_LIST = 2 };
}  // namespace

RadioClient::RadioClient(IMessages& messages, const UnitAddress& address, std::function<double()> clock)
    : messages(messages), clock(std::move(clock)), link("RadioClient", address.host, address.radios) {}

const RadioClient::Radio& RadioClient::get(unsigned radio) const {
  static const Radio none;
  // A number outside the list gets a radio that is off and has no data, so the getters need no
  // check of their own.
  return radio < radios.size() ? radios[radio] : none;
}

void RadioClient::setUsedReceiverCapability(unsigned radio, ReceiverCapability capability,
                                            std::uint64_t frequency) {
  constexpr int readingTime = 10000;
  // A command that can't be sent is not kept for later; the caller has to tune again.
  if (!link.send(UnitFrame{TUNE}.add(std::uint8_t(radio)).add(std::uint8_t(capability)).add(frequency)))
    messages.setMessage(this, "The Gyrolux can't be reached: the radios are not tuned.", IMessages::MC_RED,
                        readingTime);
}

bool RadioClient::Update() {
  constexpr double oldest = 2;  // seconds
  const double now = clock();
  for (Radio& radio : radios) radio.record.beginUpdate();
  bool hasData = false;
  for (const UnitFrame& frame : link.receive(now)) {
    if (frame.type == RECEIVER_LIST) readList(frame.payload);
    // readRecord stands first, so that it runs for each record even when `hasData` is already
    // true.
    if (frame.type == RECEIVER_DATA) hasData = readRecord(frame.payload, now) || hasData;
  }
  for (Radio& radio : radios)
    if (now - radio.record.arrival > oldest) radio.record.data.reset();
  return hasData;
}

// The payload holds the number of radios; then all their capabilities, all uses, and all frequencies.
void RadioClient::readList(std::span<const std::byte> payload) {
  constexpr std::size_t bytesPerRadio = 17;
  // Each radio takes 8 bytes of capabilities, 1 of use and 8 of frequency, so two radios need 1 +
  // 34 = 35 bytes. The test comes before any change, so a short list leaves the old one as it was.
  if (payload.empty() || payload.size() - 1 < std::size_t(payload[0]) * bytesPerRadio) return;
  radios.resize(std::size_t(payload[0]));
  ImageReader reader(payload.subspan(1));
  for (Radio& radio : radios) reader.read(radio.capabilities);
  for (Radio& radio : radios) {
    const int use = int(reader.readBytes(1)[0]);
    radio.usedCapability = use <= ADSB_978 ? ReceiverCapability(use) : OFF;
  }
  for (Radio& radio : radios) reader.read(radio.frequency);
}

// When a radio sends data that no list has named, the list of radios grows.
bool RadioClient::readRecord(std::span<const std::byte> payload, double now) {
  if (payload.empty()) return false;
  const std::size_t index = std::size_t(payload[0]), known = radios.size();
  // The radio must exist before its record can be read. If the reading fails, the list shrinks
  // back to its old size, so a bad frame adds no radio.
  radios.resize(std::max(known, index + 1));
  if (!radios[index].record.take(payload.subspan(1), now)) {
    radios.resize(known);
    return false;
  }
  warnOfWeakBeam(*radios[index].record.data);
  return true;
}

void RadioClient::warnOfWeakBeam(const ISensorData& record) {
  constexpr float weakest = 0.01f;
  constexpr int renewedWithin = 1000;  // milliseconds
  const auto* beam = dynamic_cast<const LandingBeam_Data*>(&record);
  // The two amplitudes count together: 0.004 + 0.005 is below 0.01 and brings the warning.
  if (!beam || beam->amplitude90Hz + beam->amplitude150Hz >= weakest) return;
  const bool isLocalizer = beam->getType() == ISensorData::LOCALIZER;
  messages.setMessage(isLocalizer ? &localizerOwner : &glideslopeOwner,
                      isLocalizer ? "Bad LOC signal!" : "Bad GS signal!", IMessages::MC_RED, renewedWithin);
}
