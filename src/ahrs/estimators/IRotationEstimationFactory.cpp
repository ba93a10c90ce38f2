#include "ahrs/estimators/IRotationEstimationFactory.h"

#include "ahrs/estimators/Acc_And_Mag_At_0_Velocity_RotationEstimation.h"
#include "ahrs/estimators/DeltaRotationEstimation.h"
#include "ahrs/estimators/DeltaRotationParticleEstimation.h"
#include "ahrs/estimators/FixedVelocityDeltaRotationEstimation.h"
#include "ahrs/estimators/GPSAccDelta_RotationEstimation.h"
#include "ahrs/estimators/GPSAccHighVelLowSD_RotationEstimation.h"
#include "ahrs/estimators/GPSAccHighVelNoBlur_RotationEstimation.h"
#include "ahrs/estimators/Gps_and_Acc_at_high_velocities_RotationEstimation.h"
#include "ahrs/estimators/Gyro_acc_mag_at_Vno_RotationEstimation.h"
#include "ahrs/estimators/NoDeltaRotationEstimation.h"
#include "ahrs/estimators/UnitMatrix_RotationEstimation.h"

namespace {

template <class Estimation>
class Factory : public IRotationEstimationFactory {
 public:
  Factory(Type type, const char* name) : type(type), name(name) {}
  std::unique_ptr<IRotationEstimation> create() const override { return std::make_unique<Estimation>(); }
  std::string getName() const override { return name; }
  Type getType() const override { return type; }

 private:
  Type type;
  const char* name;
};

template <class Estimation>
void add(RotationEstimationFactories& all, const char* name) {
  all.push_back(std::make_unique<Factory<Estimation>>(IRotationEstimationFactory::Type(all.size()), name));
}

}  // namespace

RotationEstimationFactories createRotationEstimationFactories() {
  RotationEstimationFactories all;
  add<Acc_And_Mag_At_0_Velocity_RotationEstimation>(all, "acc+mag at v=0");
  add<Gps_and_Acc_at_high_velocities_RotationEstimation>(all, "gps+acc at high velocities");
  add<Gyro_acc_mag_at_Vno_RotationEstimation>(all, "gyro+acc+mag at Vno");
  add<GPSAccHighVelNoBlur_RotationEstimation>(all, "unblurred gps+acc at high velocities");
  add<DeltaRotationEstimation>(all, "DeltaRotations: acc+gps+mag+gyro");
  add<GPSAccHighVelLowSD_RotationEstimation>(all, "gps+acc at high velocities (low standard deviation)");
  add<GPSAccDelta_RotationEstimation>(all, "gps+acc DeltaRotations");
  add<FixedVelocityDeltaRotationEstimation>(all, "Fixed Velocity DeltaRotations: acc+gps+mag+gyro");
  add<DeltaRotationParticleEstimation>(all, "Particle DeltaRotations: acc+gps+mag+gyro");
  add<NoDeltaRotationEstimation>(all, "No DeltaRotations");
  add<UnitMatrix_RotationEstimation>(all, "unit matrix");
  return all;
}
