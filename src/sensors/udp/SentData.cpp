#include "sensors/udp/SentData.h"

#include <functional>
#include <memory>
#include <string_view>

static std::size_t hashOf(std::span<const std::byte> image) {
  return std::hash<std::string_view>()({reinterpret_cast<const char*>(image.data()), image.size()});
}

// Targets and uplinks are many, while of other types only one record counts at a time.
static std::size_t getMostRemembered(ISensorData::Type type) {
  return type == ISensorData::TRAFFIC || type == ISensorData::UAT_UPLINK ? 2000 : 128;
}

void SentData::add(ISensorData::Type type, std::span<const std::byte> image, const SocketAddress& source,
                   std::uint64_t now) {
  all.try_emplace(type, getMostRemembered(type))
      .first->second.addElement(hashOf(image), std::make_unique<Sent>(Sent{source, now}));
}

bool SentData::isEcho(ISensorData::Type type, std::span<const std::byte> image, ISensor::WarningLevel warning,
                      const SocketAddress& sender, std::uint64_t now) {
  const auto ofType = all.find(type);
  Sent* sent = ofType == all.end() ? nullptr : ofType->second.get(hashOf(image));
  if (!sent || sent->source == sender) return false;
  // A device that hears nothing more tells its last record once again as WRONG, but only after its time-out.
  // And an uplink may take its time too, since ground stations repeat theirs so seldom.
  const bool mayBeLate = warning == ISensor::WRONG || type == ISensorData::UAT_UPLINK;
  const std::uint64_t age = now - sent->time, longestWay = mayBeLate ? 60000 : 2000;
  if (age < longestWay) {
    sent->lateTellings = 0;
    return true;
  }
  // Still later comes the echo of a device that hung. But who goes on to tell the value while this device is
  // silent has it from a source of his own.
  constexpr std::uint64_t longestHang = 10000;
  constexpr int mostLateEchoes = 2;
  return age < longestHang && ++sent->lateTellings <= mostLateEchoes;
}
