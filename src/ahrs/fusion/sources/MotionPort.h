#pragma once

#include <memory>
#include <span>
#include <vector>

#include "ahrs/fusion/sources/IMotionSensors.h"

class Socket;
struct FusionMessage;

// Motion sensors that another program on this computer reads out: it sends their samples to a UDP port, as
// the raw records of SDat datagrams.
class MotionPort : public IMotionSensors {
 public:
  explicit MotionPort(std::unique_ptr<Socket> socket);
  ~MotionPort() override;
  std::optional<Raw_Data> takeSample() override;

 private:
  std::unique_ptr<Socket> socket;
  std::vector<std::byte> buffer;
  std::span<const std::byte> unread;  // of the datagram in the buffer
};

// The port that VELMORA_MOTION_PORT names. Null without that variable; also when the port can't be opened,
// which the message then tells.
std::unique_ptr<IMotionSensors> openMotionPort(FusionMessage& message);
