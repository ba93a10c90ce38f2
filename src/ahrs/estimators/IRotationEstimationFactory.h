#pragma once

#include <memory>
#include <string>
#include <vector>

class IRotationEstimation;

// Makes the estimators of one type.
class IRotationEstimationFactory {
 public:
  // The stored setting "lmodeSelected" depends on these numbers.
  enum Type {
    AT_REST = 0,
    GPS_ACC = 1,
    AT_CRUISING_SPEED = 2,
    GPS_ACC_NO_BLUR = 3,
    DELTA = 4,
    GPS_ACC_LOW_DEVIATION = 5,
    GPS_ACC_DELTA = 6,
    FIXED_VELOCITY_DELTA = 7,
    PARTICLE_DELTA = 8,
    NO_DELTA = 9,
    UNIT_MATRIX = 10,
    TYPE_COUNT = 11,
  };

  virtual ~IRotationEstimationFactory() = default;
  virtual std::unique_ptr<IRotationEstimation> create() const = 0;
  virtual std::string getName() const = 0;
  virtual Type getType() const = 0;
};

// One of each type, in the order of the types.
using RotationEstimationFactories = std::vector<std::unique_ptr<IRotationEstimationFactory>>;
RotationEstimationFactories createRotationEstimationFactories();
