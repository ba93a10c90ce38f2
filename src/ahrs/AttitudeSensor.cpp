/*
 * Joins one fusion and the unit's radios into a single sensor. Update runs in every frame and only
 * collects data and messages; whatever may open a dialog waits for carryOutRequests, between two
 * frames. The two share `fusion`, which stays null until a source is chosen, and
 * `calibrationOffer`, which Update moves on when the first data arrive and carryOutRequests then
 * uses up. A type that the fusion doesn't supply is looked for among the radios.
 */
#include "ahrs/AttitudeSensor.h"

#include <utility>

#include "ahrs/fusion/InternalSensorFusion.h"
#include "ahrs/screens/CalibrationScreen.h"
#include "ahrs/screens/SensorChoiceScreen.h"
#include "ahrs/unit/ConnectToUnit.h"
#include "aircraft/AircraftManager.h"
#include "core/IMessages.h"
#include "dialogs/Question.h"
#include "panels/IPanelContext.h"
#include "sensors/SensorManager.h"

using enum IMUSettings::ConfigMode;

// Only the internal modes get their fusion here. GYROLUX just sets `shallTryUnit`, and ASK_USER
// leaves `fusion` null, so for both the first carryOutRequests does the choosing.
AttitudeSensor::AttitudeSensor(IPanelContext& context, const IMUSettings& settings, const UnitAddress& unit)
    : context(context),
      manager(context.getSensorManager()),
      settings(settings),
      unit(unit),
      radios(context.getMessages(), unit),
      shallTryUnit(settings.mode == GYROLUX) {
  manager.setActiveRadioManager(&radios);
  if (settings.mode != ASK_USER && settings.mode != GYROLUX)
    useInternalSensors(settings.mode, settings.fusion.fallbackSpeed, false);
}

AttitudeSensor::~AttitudeSensor() {
  // Another sensor may have registered its own radios since; those must stay.
  if (manager.getActiveRadioManager() == &radios) manager.setActiveRadioManager(nullptr);
  // Both owners are addresses inside this object, so neither message may outlive it.
  context.getMessages().removeMessage(this);
  context.getMessages().removeMessage(&passingMessageOwner);
}

// ---- every frame ----

bool AttitudeSensor::Update() {
  // Read into a variable first: within the || of the result, data from the fusion would keep the
  // radios from being updated.
  const bool hasRadioData = radios.Update();
  FusionMessage message;
  const bool hasData = fusion && fusion->Update(message);
  // Doesn't depend on `hasData`, since a fusion can have something to tell without data. During
  // the setup the message is dropped.
  if (!message.text.empty() && !isInSetup) show(message);
  if (hasData && calibrationOffer == OFFER_WITH_FIRST_DATA) calibrationOffer = OFFER_NOW;
  return hasData || hasRadioData;
}

// A warning that is renewed in every frame mustn't take the place of news that is told once.
void AttitudeSensor::show(const FusionMessage& message) {
  // 2000 ms still counts as passing; 2001 ms, or a negative time, which means until replaced, goes
  // under `this`. With two owners neither kind replaces the other.
  constexpr int longestPassing = 2000;
  const bool isPassing = message.milliseconds >= 0 && message.milliseconds <= longestPassing;
  context.getMessages().setMessage(isPassing ? static_cast<void*>(&passingMessageOwner) : this, message.text,
                                   message.isWarning ? IMessages::MC_RED : IMessages::MC_GREEN,
                                   message.milliseconds);
}

ISensorData* AttitudeSensor::getData(ISensorData::Type type) {
  // The fusion can't be null in the first branch, because isDataTypeSupported is false without
  // one.
  return isDataTypeSupported(type) ? fusion->getData(type) : getRadioData(type);
}

// Of two radios with the same type, the later one counts.
ISensorData* AttitudeSensor::getRadioData(ISensorData::Type type) const {
  // Counts down without going below zero: with two radios it visits 1 and then 0, with none it
  // visits nothing.
  for (unsigned radio = radios.getRadioCount(); radio-- > 0;)
    if (ISensorData* record = radios.getReceiverData(radio, 0); record && record->getType() == type)
      return record;
  return nullptr;
}

bool AttitudeSensor::isDataTypeSupported(ISensorData::Type type) const {
  return fusion && fusion->isDataTypeSupported(type);
}

std::vector<ISensorData::Type> AttitudeSensor::getSupportedDataTypes() const {
  return fusion ? fusion->getSupportedDataTypes() : std::vector<ISensorData::Type>();
}

// The fusion knows nothing of the radios' types, so these are GOOD even without one. Any other
// type is WRONG until a fusion is chosen.
ISensor::WarningLevel AttitudeSensor::getLevel(ISensorData::Type type) const {
  if (type == ISensorData::LOCALIZER || type == ISensorData::GLIDESLOPE || type == ISensorData::UAT_UPLINK)
    return GOOD;
  return fusion ? fusion->getWarning(type) : WRONG;
}

// A radio's record needs no check of its age: `RadioClient` deletes it when it is old.
bool AttitudeSensor::hasFailed(ISensorData::Type type) const {
  // A type that neither the fusion nor a radio has at the moment counts as failed.
  return isDataTypeSupported(type) ? fusion->hasFailed(type) : !getRadioData(type);
}

// ---- between two frames ----

void AttitudeSensor::carryOutRequests() {
  if (!fusion) chooseFusion();
  // Asked again, because chooseFusion can return without a choice.
  if (fusion) fusion->carryOutRequests();
  if (calibrationOffer == OFFER_NOW) offerCalibration();
}

// When the size of the screen changes, the question comes again with the next frame.
void AttitudeSensor::chooseFusion() {
  // The flag is cleared before the attempt, so the unit is looked for unasked only once. If it
  // isn't found, the pilot is asked, now and in later frames.
  if (std::exchange(shallTryUnit, false) && useUnit(settings.fusion.fallbackSpeed)) return;

  const Aircraft* aircraft = context.getAircraftManager().getCurrentAircraft();
  const double fallbackKnots = aircraft ? aircraft->vno : settings.fusion.fallbackSpeed;
  // The result tells whether the choice led to a fusion: internal sensors always do, the unit only
  // when it is found.
  SensorChoiceScreen screen(context, [&](IMUSettings::ConfigMode mode) {
    if (mode == GYROLUX) return useUnit(fallbackKnots);
    useInternalSensors(mode, fallbackKnots, true);
    return true;
  });
  screen.run(ModalLoop::ALLOW_RESIZE);
}

// `asksForReceiver` outweighs the mode. From the constructor, where it is false, EXT_GNSS_ONLY
// takes the remembered external receiver and INTERNAL_GNSS_ONLY the internal one, both with
// `ahrsEnabled` off and so without an offer to calibrate.
void AttitudeSensor::useInternalSensors(IMUSettings::ConfigMode mode, double fallbackKnots,
                                        bool asksForReceiver) {
  FusionSettings tuning = settings.fusion;
  tuning.fallbackSpeed = fallbackKnots;
  tuning.ahrsEnabled = mode == INTERNAL_AHRS || mode == EXT_GNSS_AND_AHRS;
  const bool isExternal = mode == EXT_GNSS_AND_AHRS || mode == EXT_GNSS_ONLY;
  const auto receiver = asksForReceiver ? InternalSensorFusion::ASK_FOR_RECEIVER
                        : isExternal    ? InternalSensorFusion::REMEMBERED_EXTERNAL_RECEIVER
                                        : InternalSensorFusion::INTERNAL_RECEIVER;
  fusion = std::make_unique<InternalSensorFusion>(context, tuning, receiver);
  if (tuning.ahrsEnabled) calibrationOffer = OFFER_WITH_FIRST_DATA;
}

bool AttitudeSensor::useUnit(double fallbackKnots) {
  std::unique_ptr<SensorFusionClient> client = tryConnectToGyrolux(context, unit, fallbackKnots);
  if (!client) return false;
  // The address must be read before the move, which leaves `client` null.
  radios.setIPAddress(client->getIPAddress());
  fusion = std::move(client);
  return true;
}

void AttitudeSensor::offerCalibration() {
  // Cleared first, so that the offer comes once, whatever the pilot answers. OFFER_NOW is only set
  // after the fusion has given data, so `fusion` isn't null here.
  calibrationOffer = NO_OFFER;
  const wchar_t* const offer =
      L"Calibration:\nDO NOT TOUCH/MOVE YOUR DEVICE DURING CALIBRATION.\n\nFor enhanced precision it is "
      L"recommended to perform a gyro rate calibration before each flight. This will take ~15 seconds. "
      L"During that time the tablet must not be touched, moved or rotated. The gyro rate calibration must "
      L"not be performed in flight or while moving.\n";
  if (!fusion->manualGyroCalibrationDone() &&
      askQuestion(context, offer, L"Calibrate now", L"Cancel", Answers::GREEN_AND_RED))
    fusion->calibrate(ISensorFusion::GYRO_RATE_CALIBRATION);
}

bool AttitudeSensor::OnCalibrate() {
  if (fusion) runCalibrationScreen(context, *fusion);
  return fusion != nullptr;
}
