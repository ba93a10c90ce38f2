#pragma once

#include <cstddef>
#include <span>

// One quantity of flight data. A record can write itself as a flat byte image, as datagrams and sensor logs
// carry it.
class ISensorData {
 public:
  // Stored in settings, logs and datagrams: the numbers never change.
  enum Type {
    GPS = 0,
    ATTITUDE = 1,
    HEADING = 2,
    ACCELERATION = 3,
    POSITION = 4,
    ALTITUDE = 5,
    GROUND_SPEED = 6,
    VERTICAL_SPEED = 7,
    TURN_RATE = 8,
    AIR_SPEED = 9,
    INSIDE_PRESSURE = 10,
    OUTSIDE_PRESSURE = 11,
    INSIDE_TEMPERATURE = 12,
    OUTSIDE_TEMPERATURE = 13,
    RAW = 14,
    TRAFFIC = 15,
    LOCALIZER = 16,
    GLIDESLOPE = 17,
    UAT_UPLINK = 18,
    ANGLE_OF_ATTACK = 19,
    EXTENDED_HEADING = 20,
    TYPE_COUNT = 21,
  };

  virtual ~ISensorData() = default;
  virtual Type getType() const = 0;
  // The image belongs to the record and stays valid until the next call of `serialize`.
  virtual std::span<const std::byte> serialize() = 0;
  // False, and the record unchanged, when the image is too short. Longer ones are accepted.
  virtual bool deserialize(std::span<const std::byte> image) = 0;
  // False when a field holds NaN, or a value that no aircraft reaches. Broken sources send such records, and
  // nobody uses them.
  virtual bool isPlausible() { return true; }
  // Writes a description to standard output.
  virtual void print() const = 0;
};
