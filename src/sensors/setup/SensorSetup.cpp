/*
 * Keeps the sensor list in the configuration itself, without a copy of its own. Sections S1, S2
 * and so on hold each sensor's settings and kind. The section without a name holds SensorCount,
 * which includes the null sensor, and for each data type a D key with its supplier's number, so
 * whatever renumbers the sensors must change the D keys too. Where the pilot edits settings, he
 * works on a draft that replaces the configuration only when he accepts.
 */
#include "sensors/setup/SensorSetup.h"

#include <algorithm>
#include <utility>

#include "core/ini/SectionNumbers.h"
#include "core/text/Strings.h"
#include "sensors/data/SensorDataTypes.h"

static std::string sectionName(int sensor) { return "S" + std::to_string(sensor); }
static std::string defaultKey(ISensorData::Type type) { return "D" + std::to_string(type); }

int findSensorFactory(const SensorFactories& factories, const std::string& name) {
  const auto found =
      std::ranges::find_if(factories, [&](const auto& factory) { return factory->getName() == name; });
  return found == factories.end() ? -1 : int(found - factories.begin());
}

int SensorSetup::getNumber(const std::string& section, const std::string& key) const {
  return convertStringTo<int>(std::as_const(config).get(section, key));
}

// The check and the moves count on ascending numbers. With only S1 and S4 the last number, 4,
// differs from the size, 2: S4 becomes S2, a default of 4 becomes 2, and one of 3, which has no
// section, becomes 0.
void SensorSetup::closeGaps() {
  std::vector<int> numbers = getSectionNumbers(config, "SensorCount", "S");
  std::erase(numbers, 0);
  if (numbers.empty() || numbers.back() == std::ssize(numbers)) return;
  for (const ISensorData::Type type : getAllSensorDataTypes()) {
    const auto supplier = std::ranges::find(numbers, getNumber("", defaultKey(type)));
    setDefault(type, supplier == numbers.end() ? 0 : int(supplier - numbers.begin()) + 1);
  }
  // Upwards, since a target is never above its source: no section is overwritten before it has
  // moved.
  for (int i = 0; i < std::ssize(numbers); ++i)
    config.moveSection(sectionName(numbers[i]), sectionName(i + 1));
  config.set("", "SensorCount", std::to_string(numbers.size() + 1));
}

int SensorSetup::getSensorCount() const { return std::max(1, config.countSections("SensorCount", "S")); }

std::string SensorSetup::getSensorName(int sensor) const {
  return sensor == 0 ? "NullSensor" : std::as_const(config).get(sectionName(sensor), "FactoryName");
}

ISensorFactory* SensorSetup::getSensorFactory(int sensor) const {
  const int index = sensor > 0 ? getNumber(sectionName(sensor), "FactoryIndex") : -1;
  return index >= 0 && index < std::ssize(factories) ? factories[index].get() : nullptr;
}

std::unique_ptr<ISensor> SensorSetup::create(int sensor) const {
  ISensorFactory* factory = getSensorFactory(sensor);
  if (!factory) return nullptr;
  // All sensors of a kind share its factory, so the settings are loaded right before each
  // `Create`.
  factory->loadSetupFromIni(&config, sectionName(sensor));
  return factory->Create();
}

// ---- the list of sensors ----

bool SensorSetup::add(int factory) { return addLike(0, factory); }

// The new sensor gets the number behind the last one: with a count of 3 it is S3. A `model` of 0
// stands for none.
bool SensorSetup::addLike(int model, int factory) {
  const int added = getSensorCount();
  const std::string section = sectionName(added);
  IniFile draft = config;
  draft.copySection(config, sectionName(model), section);  // also clears what an earlier setup left there
  if (!factories[factory]->setup(&draft, section)) return false;
  config = std::move(draft);
  // After the move, which would otherwise overwrite what this writes to `config`.
  countIn(added, factory);
  return true;
}

int SensorSetup::addWithSettings(int factory, const IniFile::Section& settings) {
  const int added = getSensorCount();
  // Keys that an earlier sensor left there would mix with the new settings.
  config.removeSection(sectionName(added));
  for (const auto& [key, value] : settings) config.set(sectionName(added), key, value);
  countIn(added, factory);
  return added;
}

// `sensor` must be the old count, since this makes it the last one.
void SensorSetup::countIn(int sensor, int factory) {
  config.set(sectionName(sensor), "FactoryName", factories[factory]->getName());
  config.set(sectionName(sensor), "FactoryIndex", std::to_string(factory));
  config.set("", "SensorCount", std::to_string(sensor + 1));
}

void SensorSetup::removeAll() {
  while (getSensorCount() > 1) remove(getSensorCount() - 1);
  // Needed when there was no sensor to remove: the loop then leaves the D keys as they were.
  setAllPossibleDefaults(0);
}

// Searches from the end, so the one added last is found. Without any it returns 0, which `addLike`
// takes as no model.
int SensorSetup::findSensorOf(int factory) const {
  int sensor = getSensorCount() - 1;
  while (sensor > 0 && getSensorFactory(sensor) != factories[factory].get()) --sensor;
  return sensor;
}

// The new sensor is added before the others go, so cancelling loses nothing. Behind sensors 1 and
// 2 it becomes 3, and removing number 1 twice makes it 1.
bool SensorSetup::useOnly(int factory) {
  if (!addLike(findSensorOf(factory), factory)) return false;
  while (getSensorCount() > 2) remove(1);
  // Types that the new kind doesn't list must not keep an old number.
  setAllPossibleDefaults(0);
  setAllPossibleDefaults(1);
  return true;
}

bool SensorSetup::edit(int sensor) {
  ISensorFactory* factory = getSensorFactory(sensor);
  IniFile draft = config;
  if (!factory || !factory->setup(&draft, sectionName(sensor))) return false;
  config = std::move(draft);
  return true;
}

void SensorSetup::remove(int sensor) {
  const int count = getSensorCount();
  if (sensor < 1 || sensor >= count) return;
  // Before the list gets shorter: the last sensor would count as missing then.
  for (const ISensorData::Type type : getAllSensorDataTypes()) {
    const int supplier = getDefaultSensor(type);
    // Removing 2 of 3 turns a default of 3 into 2 and one of 2 into 0, while 1 stays.
    setDefault(type, supplier == sensor ? 0 : supplier > sensor ? supplier - 1 : supplier);
  }
  for (int next = sensor + 1; next < count; ++next)
    config.moveSection(sectionName(next), sectionName(next - 1));
  config.removeSection(sectionName(count - 1));
  config.set("", "SensorCount", std::to_string(count - 1));
}

// ---- who supplies what ----

int SensorSetup::getDefaultSensor(ISensorData::Type type) const {
  const int sensor = getNumber("", defaultKey(type));
  return sensor > 0 && sensor < getSensorCount() ? sensor : 0;
}

void SensorSetup::setDefault(ISensorData::Type type, int sensor) {
  config.set("", defaultKey(type), std::to_string(sensor));
}

// Asks the list, since it also holds what the kind supplies only now and then; `isDataTypeSupported` may deny
// that.
static bool isListed(const ISensorFactory* factory, ISensorData::Type type) {
  return factory && std::ranges::count(factory->getSupportedDataTypes(), type) > 0;
}

bool SensorSetup::setDefaultSensor(ISensorData::Type type, int sensor) {
  const ISensorFactory* factory = getSensorFactory(sensor);
  const bool isSupplied = sensor == 0 || isListed(factory, type);
  // Written in both cases: a refusal also replaces the old supplier, by 0.
  setDefault(type, isSupplied ? sensor : 0);
  return isSupplied;
}

// A positive number takes over only the listed types and leaves the others with their suppliers.
void SensorSetup::setAllPossibleDefaults(int sensor) {
  const ISensorFactory* factory = getSensorFactory(sensor);
  for (const ISensorData::Type type : getAllSensorDataTypes())
    if (sensor <= 0 || isListed(factory, type)) setDefault(type, std::max(sensor, 0));
}

// Types left to the null sensor don't count: suppliers 0, 2, 2 give 2, while 1, 2 give 0.
int SensorSetup::findUsedSensor() const {
  int used = 0;
  for (const ISensorData::Type type : getAllSensorDataTypes()) {
    const int sensor = getDefaultSensor(type);
    if (used != 0 && sensor != 0 && sensor != used) return 0;
    if (sensor != 0) used = sensor;
  }
  return used;
}
