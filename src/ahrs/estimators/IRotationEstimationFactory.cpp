/*
 * Builds the list of factories through which the rest of the program can create an estimator by
 * its type, without knowing the classes. The position in the list gives each factory its type
 * number.
 */
#include "ahrs/estimators/IRotationEstimationFactory.h"

#include "ahrs/estimators/AtRestEstimation.h"
#include "ahrs/estimators/CruisingSpeedEstimation.h"
#include "ahrs/estimators/DeltaRotationEstimation.h"
#include "ahrs/estimators/DeltaRotationParticleEstimation.h"
#include "ahrs/estimators/FixedVelocityDeltaRotationEstimation.h"
#include "ahrs/estimators/PastMomentEstimation.h"
#include "ahrs/estimators/PreciseFixEstimation.h"
#include "ahrs/estimators/SmoothedForceEstimation.h"
#include "ahrs/estimators/SmoothedGravityEstimation.h"
#include "ahrs/estimators/UnitMatrixEstimation.h"
#include "ahrs/estimators/UnsmoothedForceEstimation.h"

namespace {

// One template serves all estimators, which therefore need a default constructor. Each call of
// create() hands a fresh object to the caller, who owns it.
template <class Estimation>
class Factory : public IRotationEstimationFactory {
 public:
  Factory(Type type, const char* name) : type(type), name(name) {}
  std::unique_ptr<IRotationEstimation> create() const override { return std::make_unique<Estimation>(); }
  std::string getName() const override { return name; }
  Type getType() const override { return type; }

 private:
  Type type;
  // Only the pointer is kept, so the name must outlive the factory, as a string literal does.
  const char* name;
};

template <class Estimation>
void add(RotationEstimationFactories& all, const char* name) {
  // The size before the insertion is the type: the first factory gets 0, AT_REST, and the sixth
  // gets 5, GPS_ACC_LOW_DEVIATION.
  all.push_back(std::make_unique<Factory<Estimation>>(IRotationEstimationFactory::Type(all.size()), name));
}

}  // namespace

RotationEstimationFactories createRotationEstimationFactories() {
  RotationEstimationFactories all;
  // Keep this order equal to the enum's. An insertion in the middle would shift all later numbers,
  // and a stored setting would then choose another estimator.
  add<AtRestEstimation>(all, "acc+mag at v=0");
  add<SmoothedForceEstimation>(all, "gps+acc at high velocities");
  add<CruisingSpeedEstimation>(all, "gyro+acc+mag at Vno");
  add<UnsmoothedForceEstimation>(all, "unblurred gps+acc at high velocities");
  add<DeltaRotationEstimation>(all, "DeltaRotations: acc+gps+mag+gyro");
  add<PreciseFixEstimation>(all, "gps+acc at high velocities (low standard deviation)");
  add<SmoothedGravityEstimation>(all, "gps+acc DeltaRotations");
  add<FixedVelocityDeltaRotationEstimation>(all, "Fixed Velocity DeltaRotations: acc+gps+mag+gyro");
  add<DeltaRotationParticleEstimation>(all, "Particle DeltaRotations: acc+gps+mag+gyro");
  add<PastMomentEstimation>(all, "No DeltaRotations");
  add<UnitMatrixEstimation>(all, "unit matrix");
  return all;
}
