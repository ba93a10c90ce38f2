/*
 * Drives a fusion worker by hand: `feed` queues a sample that the worker's internal source takes
 * out again, and each pass gets the rig's own clock.
 */
#include "support/FusionRig.h"

#include "ahrs/fusion/sources/InternalRawDataSource.h"

namespace {

struct QueuedSensors : IMotionSensors {
  explicit QueuedSensors(std::deque<Raw_Data>& samples) : samples(samples) {}
  std::optional<Raw_Data> takeSample() override {
    if (samples.empty()) return {};
    std::optional<Raw_Data> sample = std::move(samples.front());
    samples.pop_front();
    return sample;
  }

  // A reference to the rig's queue, so samples pushed after construction arrive here. The rig
  // declares the queue before the worker, which therefore dies first.
  std::deque<Raw_Data>& samples;
};

}  // namespace

FusionRig::FusionRig(const FusionSettings& settings, const SensorCalibration& calibration,
                     std::unique_ptr<IRawSource> external)
    : worker(settings, createRotationEstimationFactories(),
             RawSources(std::make_unique<InternalRawDataSource>(std::make_unique<QueuedSensors>(samples),
                                                                settings.timeout),
                        std::move(external)),
             calibration, now) {}

FusionResults& FusionRig::feed(const Raw_Data& sample, double seconds) {
  samples.push_back(sample);
  return data = worker.runPass(now += seconds);
}

FusionResults& FusionRig::wait(double seconds) {
  constexpr double step = 0.01;
  // Passes run every 10 ms: 0.05 s gives 5. Below 5 ms none runs, and the previous result stays.
  for (long i = std::lround(seconds / step); i > 0; --i) data = worker.runPass(now += step);
  return data;
}
