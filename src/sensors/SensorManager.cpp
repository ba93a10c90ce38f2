/*
 * Owns the sensors and drives them, the forwarders and the receivers. Each `Update` first
 * refreshes the sensors and forwards their new data, then derives values from the defaults, and
 * tells the receivers last. Loading a configuration replaces all sensors but the null sensor,
 * which stays at index 0. The setup runs from `carryOutRequests`, outside of `Update`, because it
 * destroys sensors.
 */
#include "sensors/SensorManager.h"

#include <algorithm>
#include <utility>

#include "core/IMessages.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "gui/EngineHelpers.h"
#include "sensors/ISensorContext.h"
#include "sensors/ISensorDataReceiver.h"
#include "sensors/NullSensor.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/data/VerticalSpeed_Data.h"
#include "sensors/manager/NearestTraffic.h"
#include "sensors/setup/ProfileChooser.h"
#include "sensors/setup/SensorSetup.h"
#include "sensors/setup/SensorSetupDialog.h"

// The list must have its first element before `defaults` is made from it. An initializer list
// wouldn't do, as it would have to copy the unique pointer.
static std::vector<std::unique_ptr<ISensor>> startWithNullSensor() {
  std::vector<std::unique_ptr<ISensor>> sensors;
  sensors.push_back(std::make_unique<NullSensor>());
  return sensors;
}

SensorManager::SensorManager(ISensorContext* context)
    : context(*context),
      sensors(startWithNullSensor()),
      defaults(*sensors.front()),
      forwarders(*context),
      battery(context->getMessages(), getSecs()),
      altimeter(defaults, context->getUnitConverter()),
      traffic(defaults, altimeter, context->getUnitConverter(), context->getMessages()) {}

// Forwarders may sign off from `receivers` when they are destroyed, so they are cleared while the
// members still exist.
SensorManager::~SensorManager() { unload(); }

// ---- registration ----

void SensorManager::addSensorFactory(std::unique_ptr<ISensorFactory> factory) {
  factories.push_back(std::move(factory));
}

void SensorManager::addSensorForwarderFactory(std::unique_ptr<ISensorForwarderFactory> factory) {
  forwarders.addFactory(std::move(factory));
}

void SensorManager::registerSensorDataReceiver(ISensorDataReceiver* receiver) {
  receivers.push_back(receiver);
}

// Ignores a receiver that isn't listed. The emptied place is removed at the start of the next
// `tellReceivers`.
void SensorManager::unregisterSensorDataReceiver(ISensorDataReceiver* receiver) {
  const auto found = std::ranges::find(receivers, receiver);
  if (found != receivers.end()) *found = nullptr;
}

// ---- setup by the pilot ----

void SensorManager::carryOutRequests() {
  // The request is cleared before the setup starts, so a nested call doesn't start it again.
  if (std::exchange(isSetupRequested, false)) setUpSensors();
  for (const auto& sensor : sensors) sensor->carryOutRequests();
}

void SensorManager::setUpSensors() {
  const std::optional<IniFile> stored = IniFile::openToChange(context.getPath("data/config.ini"));
  // Without a stored configuration the setup works on an empty one, and `canSave` keeps that from
  // being written.
  IniFile config = stored.value_or(IniFile());
  SensorSetup(config, factories).closeGaps();
  chooseProfile(config, stored.has_value());
  const bool isProgramOpen = showState(context.getIrrlichtDevice(), L"Please wait...");
  // Otherwise the present sensors stay in use.
  if (isProgramOpen) loadSensorSettingsFromIni(&config);
}

void SensorManager::chooseProfile(IniFile& config, bool canSave) {
  // The caller loads the sensors anew even when this returns early.
  if (!chooseSetupProfile(context, profiles, config)) return;
  // The message appears both when saving fails and when it isn't attempted; the choice holds for
  // this run all the same.
  if (canSave && config.save(context.getPath("data/config.ini"))) return;
  constexpr int shownMilliseconds = 10000;
  context.getMessages().setMessage(this, "The sensor setup can't be saved.", IMessages::MC_YELLOW,
                                   shownMilliseconds);
}

bool SensorManager::selectSensorSettings(IniFile* config) {
  for (const auto& sensor : sensors) sensor->OnSetup();
  const bool isAccepted = editSensorSetup(context, *config, factories);
  // The sensors are told of the end whether or not the pilot accepted.
  for (const auto& sensor : sensors) sensor->OnSetupExit();
  return isAccepted;
}

// ---- loading ----

void SensorManager::loadSensorSettingsFromIni(IniFile* config) {
  // Has to come before `unload`, which clears the forwarders.
  forwarders.announceEndOfRecording();
  unload();
  // What the old sensors have told doesn't hold for the new ones.
  isAttitudeExpected = false;
  verticalSpeed =
      VerticalSpeedFilter(convertStringTo<int>(config->get("", "deriveVerticalSpeedFromPressure")) != 0);
  traffic.loadSettingsFromIni(*config);
  loadSensors(*config);
  // Comes after the sensors, because a periodic forwarder picks its sources from the defaults when
  // it is made.
  forwarders.loadFromIni(*config);
  context.OnSensorChanged();
}

void SensorManager::loadSensors(IniFile& config) {
  SensorSetup setup(config, factories);
  setup.closeGaps();
  // Defaults are stored by the number in the configuration, also behind a sensor whose kind is unknown.
  std::vector<ISensor*> byNumber = {sensors.front().get()};
  // Number 0 is the null sensor, which is already there.
  for (int number = 1; number < setup.getSensorCount(); ++number) {
    std::unique_ptr<ISensor> sensor = setup.create(number);
    // Taken before the move empties `sensor`, and kept even when null. If number 2 of 3 can't be
    // made, number 3 is still `byNumber[3]`, though it stands at `sensors[2]`.
    byNumber.push_back(sensor.get());
    if (sensor) sensors.push_back(std::move(sensor));
  }
  for (const ISensorData::Type type : getAllSensorDataTypes())
    if (ISensor* sensor = byNumber[setup.getDefaultSensor(type)]) defaults.set(type, sensor);
}

// Everything that points to the sensors lets go of them before they are destroyed.
void SensorManager::unload() {
  forwarders.clear();  // they read the sensors
  defaults.reset();
  playback.forgetSensors();
  // Destroys all but the null sensor.
  sensors.resize(1);
}

// Changes only the configuration; the running sensors keep their defaults until the next loading.
void SensorManager::setAllPossibleDefaults(IniFile* config, int sensor) {
  SensorSetup(*config, factories).setAllPossibleDefaults(sensor);
}

// ---- every frame ----

void SensorManager::Update() {
  // A nested call, such as from a receiver, would walk the same lists again, so it does nothing.
  if (isUpdating) return;
  isUpdating = true;
  const double now = getSecs();
  battery.update(now);
  updateSensors();
  verticalSpeed.update(altimeter.getMostSuitablePressureData(),
                       defaults.getData<VerticalSpeed_Data>(ISensorData::VERTICAL_SPEED), now);
  lastKnownPosition = getLastKnownPosition();
  // Once an attitude has been there, this stays true even if it is lost, until sensors are loaded
  // anew.
  isAttitudeExpected = isAttitudeExpected || getData<Attitude_Data>(ISensorData::ATTITUDE);
  traffic.update();
  tellReceivers();
  isUpdating = false;
}

// Goes by index, and a receiver that signs off only leaves a null: receivers may sign on or off while they
// are told.
void SensorManager::tellReceivers() {
  // Removes emptied places before the walk, while no index is in use. A receiver that signs on
  // during the walk is appended, and still told in this round.
  std::erase(receivers, nullptr);
  for (std::size_t i = 0; i < receivers.size(); ++i)
    if (receivers[i]) receivers[i]->OnSensorUpdate(this);
}

void SensorManager::updateSensors() {
  for (const auto& sensor : sensors) {
    // A sensor without new data isn't forwarded; its waiting batches go out through
    // `OnSensorUpdate`.
    if (!sensor->Update()) continue;
    // The targets are limited in the sensor's own record before forwarding, so forwarders and
    // later readers get the same list.
    if (auto* targets = static_cast<Traffic_Data*>(sensor->getData(ISensorData::TRAFFIC)))
      limitTargets(*targets, getPosition(), [this](const auto& target) { return isWarnedOf(target); });
    for (int i = 0; i < forwarders.getCount(); ++i) forwarders.get(i)->forward(sensor.get());
  }
}

void SensorManager::OnScreenChanged() {
  for (const auto& factory : factories) factory->OnScreenChanged();
  forwarders.OnScreenChanged();
  for (const auto& sensor : sensors) sensor->OnScreenChanged();
}

// ---- sensors ----

ISensor* SensorManager::getSensorInterface(int index) const {
  // An index outside the list gives null, while 0 gives the null sensor.
  return index >= 0 && index < getSensorInterfaceCount() ? sensors[index].get() : nullptr;
}

// For a known type the null sensor comes first, as it supports them all.
std::vector<ISensor*> SensorManager::getSensorInterfaces(ISensorData::Type type) const {
  std::vector<ISensor*> supporting;
  for (const auto& sensor : sensors)
    if (sensor->isDataTypeSupported(type)) supporting.push_back(sensor.get());
  return supporting;
}

void SensorManager::showPlaybackGUI() { context.showPlaybackGUI(); }

bool SensorManager::OnCalibrationButtonPressed() {
  bool anyActed = false;
  // `OnCalibrate` stands on the left of the "or", so that every sensor is called even after one
  // has acted.
  for (const auto& sensor : sensors) anyActed = sensor->OnCalibrate() || anyActed;
  return anyActed;
}

// The levels grow with the distrust, so the largest is the worst: GOOD, UNRELIABLE, GOOD and GOOD
// give UNRELIABLE, and a single WRONG gives WRONG.
ISensor::WarningLevel SensorManager::getDefaultSensorsWarningLevel() const {
  ISensor::WarningLevel worst = ISensor::GOOD;
  for (const auto type :
       {ISensorData::POSITION, ISensorData::ATTITUDE, ISensorData::HEADING, ISensorData::ALTITUDE})
    worst = std::max(worst, defaults.getWarning(type));
  return worst;
}
