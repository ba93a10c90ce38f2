/*
 * Connects the program's frames with the fusion thread. Update starts the thread when there is
 * none, and otherwise moves its results by way of `fetched` into `published`, from which the
 * getters read. Changes travel the other way as requests, since the worker belongs to the thread
 * while that runs. The calibration is loaded at the start, and stored after a gyro calibration, on
 * command and at the end.
 */
#include "ahrs/fusion/InternalSensorFusion.h"

#include <utility>

#include "ahrs/fusion/FusionThread.h"
#include "ahrs/fusion/bluetooth/ConnectionDialog.h"
#include "ahrs/fusion/bluetooth/RFCommSocket.h"
#include "ahrs/fusion/calibration/GyroQuality.h"
#include "ahrs/fusion/sources/ExternalRawDataSource.h"
#include "ahrs/fusion/sources/InternalRawDataSource.h"
#include "ahrs/screens/WaitScreen.h"
#include "core/IMessages.h"
#include "core/Logger.h"
#include "core/text/Strings.h"
#include "gui/windows/MessageBox.h"
#include "sensors/ISensorContext.h"
#include "sensors/data/SensorDataTypes.h"

static constexpr int countdownSeconds = 5;
static constexpr int readingTime = 30000;

InternalSensorFusion::InternalSensorFusion(ISensorContext& context, const FusionSettings& settings,
                                           Receiver receiver, FusionPlatform platform)
    : context(context),
      settings(settings),
      platform(std::move(platform)),
      asksForReceiver(receiver == ASK_FOR_RECEIVER),
      file(context.getPath("data/calibration.ini")) {
  if (receiver == REMEMBERED_EXTERNAL_RECEIVER)
    externalDevice = ReceiverChoice::load(context.getPath(ReceiverChoice::file)).device;
}

InternalSensorFusion::~InternalSensorFusion() {
  // Without a thread there is no keeper whose values could be stored.
  if (!thread) return;
  // The thread has to end first, as it changes the keeper in its passes.
  const AttitudeKeeper& keeper = thread->endThread().getKeeper();
  tellUnlessSaved(file.store(keeper.getBias(), keeper.getMagSamples()));
}

// ---- the start ----

void InternalSensorFusion::carryOutRequests() {
  if (!asksForReceiver) return;
  ConnectionDialog dialog(context);
  if (dialog.run(ModalLoop::ALLOW_RESIZE) != ModalLoop::CLOSED) return;  // it comes again at the new size
  externalDevice = dialog.getDevice();
  asksForReceiver = false;
}

void InternalSensorFusion::start() {
  constexpr double secondsBetweenAttempts = 10;
  // Update comes here in every frame without a thread. After a failure at 100 seconds, the next
  // attempt waits until 110.
  if (asksForReceiver || (lastFailedStart && platform.clock() - *lastFailedStart < secondsBetweenAttempts))
    return;
  const SensorCalibration calibration = file.load();
  installation = savedInstallation = calibration.installation;

  // What there is to tell about opening the sensors gathers in `ownMessage`, which Update passes
  // on.
  auto internal = std::make_unique<InternalRawDataSource>(platform.openSensors(ownMessage), settings.timeout);
  std::unique_ptr<IRawSource> external;
  if (externalDevice)
    external = std::make_unique<ExternalRawDataSource>(*externalDevice, std::make_unique<RFCommSocket>(),
                                                       settings.serialBufferSize, settings.timeout);
  thread = std::make_unique<FusionThread>(
      std::make_unique<FusionWorker>(settings, createRotationEstimationFactories(),
                                     RawSources(std::move(internal), std::move(external)), calibration,
                                     platform.clock()),
      platform);
  // `thread` is kept only if it runs, so the other methods need to test no more than the pointer.
  if (thread->isRunning()) return;

  thread.reset();
  // Tells of the first failure only, and so must come before the time is noted.
  if (!lastFailedStart) new MessageBox(context.getIrrlichtDevice(), L"Error: Sensor thread init failed.");
  lastFailedStart = platform.clock();
}

AvailableSensors InternalSensorFusion::checkAvailable() {
  constexpr int patience = 300, pause = 10;  // milliseconds
  AvailableSensors found;
  // At most 300 / 10 = 30 rounds. Without a thread there are none, and nothing counts as found.
  for (int waited = 0; thread && !found.areAllThere() && waited < patience; waited += pause) {
    delay(pause);
    fetchResults();
    // A receiver may need minutes for its first fix: it can't be told from none, and is taken to be there.
    const Raw_Data& raw = (fetched ? *fetched : published).raw;
    found = {raw.gyroAvailable, raw.accAvailable, raw.magAvailable, true};
  }
  return found;
}

// ---- every frame ----

bool InternalSensorFusion::Update(FusionMessage& message) {
  constexpr double longestStall = 2;  // seconds
  // Read before the start, so the frame that starts the thread still returns false.
  const bool isRunning = thread != nullptr;
  if (isRunning)
    fetchResults();
  else
    start();
  // Without new results the former ones stay published. Emptying `fetched` lets the next merging
  // begin afresh.
  if (fetched) published = *std::exchange(fetched, std::nullopt);
  // When the thread stalls, the old values remain but lose their qualities.
  if (platform.clock() - published.time > longestStall) published.qualities = {};
  message.add(std::exchange(ownMessage, {}));
  message.add(std::exchange(published.message, {}));
  return isRunning;
}

// Merges instead of replacing, so that messages and rotation fetched while a method waits are
// still there for the next Update. Needs a thread.
void InternalSensorFusion::fetchResults() {
  std::optional<FusionResults> newest = thread->fetch();
  if (newest && fetched)
    fetched->replaceBy(std::move(*newest));
  else if (newest)
    fetched = std::move(newest);
}

std::vector<ISensorData::Type> InternalSensorFusion::getSupportedDataTypes() const {
  using enum ISensorData::Type;
  return {GPS,          ATTITUDE,       HEADING,   ACCELERATION, POSITION,           ALTITUDE,
          GROUND_SPEED, VERTICAL_SPEED, TURN_RATE, RAW,          INSIDE_TEMPERATURE, INSIDE_PRESSURE};
}

FusionResults::Quality InternalSensorFusion::getQuality(ISensorData::Type type) const {
  return isSensorDataType(type) ? published.qualities[type] : FusionResults::Quality();
}

std::string InternalSensorFusion::getSensorDetails() const {
  if (!thread) return "-";
  const auto line = [](const std::string& name, bool isThere) {
    return name + (isThere ? ": available\n" : ": not available\n");
  };
  const Raw_Data& raw = published.raw;
  const std::string fix = !raw.gpsAvailable         ? "not available"
                          : published.isFixReliable ? "available and reliable"
                                                    : "available but not reliable";
  return (externalDevice ? "external Bluetooth Sensor: " + externalDevice->name + "\n" : "") +
         (published.areAllConnected ? "" : "CONNECTION FAILURE\n") +
         line("Raw Accelerometer", raw.accAvailable) + line("Raw Gyroscope", raw.gyroAvailable) +
         line("Raw Magnetometer", raw.magAvailable) +
         line("Pressure Sensor", published.pressure.has_value()) + "GPS: " + fix + "\n";
}

void InternalSensorFusion::setFallbackSpeed(double knots) {
  // Kept in the settings too, for a thread that is started later.
  settings.fallbackSpeed = knots;
  if (thread) thread->request([knots](FusionWorker& worker, double) { worker.setFallbackSpeed(knots); });
}

// ---- calibration ----

void InternalSensorFusion::calibrate(CalibrationCommand event, std::span<const double> values) {
  if (!thread) return;  // nothing is loaded that could be changed
  if (event == GYRO_RATE_CALIBRATION) calibrateGyro();
  // With fewer than three values the command is ignored.
  if (event == SET_INSTALLATION && values.size() >= 3) setInstallation({values[0], values[1], values[2]});
  if (event == REVERT_INSTALLATION) setInstallation(savedInstallation);
  // The angles become those that a later REVERT_INSTALLATION returns to, even if the file can't be
  // written.
  if (event == STORE_INSTALLATION) tellUnlessSaved(file.store(savedInstallation = installation));
}

void InternalSensorFusion::setInstallation(const InstallationAngles& angles) {
  // Angles that aren't finite are dropped here, before they can reach the keeper or the file.
  if (!isFinite(angles.toMatrix())) return;
  installation = angles;
  // The angles are captured by value, because the request runs later and on the other thread.
  thread->request([angles](FusionWorker& worker, double now) {
    worker.getKeeper().setInstallation(angles.toMatrix(), now);
  });
}

// The sums run on without being reset, so a measurement is the difference between two calls. What
// is fetched here stays in `fetched` for Update.
ReadingSums InternalSensorFusion::fetchSums() {
  if (thread) fetchResults();
  return (fetched ? *fetched : published).sums;
}

void InternalSensorFusion::calibrateGyro() {
  constexpr double seconds = 10;
  WaitScreen screen(context, platform.clock);
  if (!screen.countDown(L"The gyro rate calibration is", countdownSeconds)) return;
  // Taken after the countdown, so that readings from before its end don't count. Leaving either
  // screen early changes nothing.
  const ReadingSums before = fetchSums();
  if (!screen.showGyroCalibration(L"tablet", seconds)) return;
  const std::optional<SensorBias> bias = fetchSums().getBiasSince(before);
  if (!bias) {
    context.getMessages().setMessage(this, "The sensors gave no readings: the calibration stays as it was.",
                                     IMessages::MC_RED, readingTime);
    return;
  }
  isGyroCalibrated = true;
  // The running keeper and the file both get the bias: the one for now, the other for the next
  // start.
  thread->request([bias](FusionWorker& worker, double now) { worker.getKeeper().setBias(*bias, now); });
  tellUnlessSaved(file.store(*bias));
}

std::optional<Vector3> InternalSensorFusion::getMeanUncalibratedRate(double seconds) {
  // Whatever the thread has read by now is in these sums, and only the readings of the wait make
  // up the mean.
  const ReadingSums before = fetchSums();
  WaitScreen(context, platform.clock).waitFor(seconds, [] { return false; });
  return fetchSums().getMeanRateSince(before);
}

void InternalSensorFusion::measureGyroQuality() {
  // 1440 spells of 20 seconds take 28800 seconds, or 8 hours. The text counts down from 1440 * 20
  // / 60 = 480.0 minutes to 0.3 in the last spell.
  constexpr int spells = 1440;
  constexpr double secondsEach = 20;
  WaitScreen screen(context, platform.clock);
  if (!screen.countDown(L"The quality measurements are", countdownSeconds)) return;
  std::vector<Vector3> means;
  for (int left = spells; left > 0; --left) {
    const std::wstring text = L"Quality measurements in progress...\nTime remaining: " +
                              convertStringToWString(roundToString(left * secondsEach / 60, 1)) + L"min";
    const ReadingSums before = fetchSums();
    // Leaving the screen discards the spells measured so far, without a report.
    if (!screen.show(secondsEach, [&](double) { return text; })) return;
    // A spell without readings adds no mean, and the report rests on the others.
    if (const auto mean = fetchSums().getMeanRateSince(before)) means.push_back(*mean);
  }
  const std::string report = means.empty() ? "The gyro gave no readings.\n" : describeGyroQuality(means);
  writeLog(report);
  new MessageBox(context.getIrrlichtDevice(), convertUtf8ToWString(report));
}

void InternalSensorFusion::tellUnlessSaved(bool isSaved) {
  if (isSaved) return;
  const std::string text = "The sensors' calibration can't be saved.";
  writeLog(text + "\n");
  context.getMessages().setMessage(&file, text, IMessages::MC_YELLOW, readingTime);
}
