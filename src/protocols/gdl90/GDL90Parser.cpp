#include "protocols/gdl90/GDL90Parser.h"

#include <algorithm>
#include <array>
#include <iostream>
#include <string_view>
#include <utility>

#include "protocols/gdl90/StandardMessages.h"
#include "protocols/gdl90/TalosMessages.h"
#include "protocols/gdl90/VendorMessages.h"

using namespace std::string_view_literals;

namespace {

constexpr std::byte flag{0x7E}, escape{0x7D}, escapedBit{0x20};
// A frame is a message between two flags, with a check sequence of two bytes behind it. The message has at
// least its identifier.
constexpr std::size_t framingSize = 4, shortestFrame = framingSize + 1;

constexpr auto crc16Table = [] {
  constexpr int polynomial = 0x1021;
  std::array<std::uint16_t, 256> table{};
  for (std::size_t i = 0; i < table.size(); ++i) {
    table[i] = std::uint16_t(i << 8);
    for (int bit = 0; bit < 8; ++bit) table[i] = table[i] << 1 ^ (table[i] & 0x8000 ? polynomial : 0);
  }
  return table;
}();

std::span<const std::byte> getMessage(std::span<const std::byte> frame) {
  return frame.subspan(1, frame.size() - framingSize);
}

int getCheckSequence(std::span<const std::byte> frame) { return MessageBytes(frame).u16LE(frame.size() - 3); }

int calcCheckSequence(std::span<const std::byte> frame) {
  std::uint16_t crc = 0;
  for (const std::byte byte : getMessage(frame)) crc = crc16Table[crc >> 8] ^ crc << 8 ^ int(byte);
  return crc;
}

bool isVerified(std::span<const std::byte> frame) {
  return frame.size() >= shortestFrame && getCheckSequence(frame) != 0 &&
         getCheckSequence(frame) == calcCheckSequence(frame);
}

struct MessageKind {
  std::string_view beginning;
  std::size_t shortestFrame;  // without the last fields that some devices leave out
  std::unique_ptr<IGDL90Message> (*create)();
};

template <class Message>
std::unique_ptr<IGDL90Message> create() {
  return std::make_unique<Message>();
}

constexpr MessageKind messageKinds[] = {
    {"\x00"sv, 9, create<HeartbeatGDL90Message>},
    {"\x07"sv, 436, create<UATUplinkGDL90Message>},
    {"\x0A"sv, 30, create<OwnShipGDL90Message>},
    {"\x0B"sv, 7, create<OwnShipGeoAltGDL90Message>},
    {"\x14"sv, 30, create<TrafficGDL90Message>},
    {"\x3D"sv, 39, create<TalosPressureMessage>},
    {"\x3E"sv, 30, create<TalosGyroMessage>},
    {"\x3F"sv, 30, create<TalosAccMessage>},
    {"\x41"sv, 23, create<TalosTemperatureMessage>},
    {"\x42"sv, 38, create<TalosGPSMessage>},
    {"\x4C\x45\x01\x01"sv, 26, create<StratuxAHRSMessage>},
    {"\x4C\x45\x02\x00"sv, 12, create<LevilAoAMessage>},
    {"\x4C\x45\x07"sv, 14, create<LevilGPSStatus>},
    {"\x53"sv, 50, create<TalosAoAMessage>},
    {"\x65\x00"sv, 43, create<FFIdMessage>},
    {"\x65\x01"sv, 16, create<FFAHRSMessage>},
    {"\xCC"sv, 6, create<StratuxHeartbeatMessage>},
};

}  // namespace

bool GDL90Parser::parse(std::byte byte) {
  if (std::exchange(isEscapePending, false)) {
    if (byte == flag) escapedFlag = length;
    store(byte ^ escapedBit);
  } else if (byte == flag) {
    if (length + 1 >= shortestFrame) return closeFrame();
    openFrame();
  } else if (length > 0) {
    isEscapePending = byte == escape;
    if (!isEscapePending) store(byte);
  }
  return false;
}

void GDL90Parser::openFrame() {
  buffer[0] = flag;
  length = 1;
  escapedFlag = 0;
}

void GDL90Parser::store(std::byte byte) {
  buffer[length++] = byte;
  if (length < longestFrame) return;
  length = 0;
  if (isFirstFaultOfRow()) std::cerr << "GDL90 buffer overflow detected\n";
}

bool GDL90Parser::closeFrame() {
  buffer[length] = flag;
  rawDataSize = std::exchange(length, 0) + 1;
  // When a frame is cut off right behind an escape, the opening flag of the next frame was taken for an
  // escaped byte.
  if (escapedFlag > 0 && !isVerified(getRawData()) && isVerified(getRawData().subspan(escapedFlag))) {
    std::copy(&buffer[escapedFlag + 1], buffer.data() + rawDataSize, &buffer[1]);
    rawDataSize -= escapedFlag;
  }
  if (isVerified(getRawData())) {
    if (framesToEndOfFaults > 0) --framesToEndOfFaults;
    return true;
  }
  openFrame();  // if the frame was cut off, this flag opens the next one
  const int received = getCheckSequence(getRawData());
  if (received == 0) return true;  // some devices send 0 in place of the check sequence
  if (isFirstFaultOfRow())
    std::cerr << "Bad Checksum received: " << received << " calculated: " << calcCheckSequence(getRawData())
              << '\n';
  return false;
}

// On a bad line broken and sound frames alternate. These faults form one row too: it ends after many sound
// frames.
bool GDL90Parser::isFirstFaultOfRow() {
  constexpr int soundFramesOfAGoodLine = 1000;
  return std::exchange(framesToEndOfFaults, soundFramesOfAGoodLine) == 0;
}

std::unique_ptr<IGDL90Message> GDL90Parser::createParsedMessage() const {
  if (rawDataSize < shortestFrame) return create<UnknownGDL90Message>();
  const std::span<const std::byte> bytes = getMessage(getRawData());
  const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
  const auto kind = std::ranges::find_if(messageKinds, [&](const MessageKind& candidate) {
    return text.starts_with(candidate.beginning) && rawDataSize >= candidate.shortestFrame;
  });
  auto message = kind == std::end(messageKinds) ? create<UnknownGDL90Message>() : kind->create();
  message->readFromRaw(MessageBytes(bytes));
  return message;
}
