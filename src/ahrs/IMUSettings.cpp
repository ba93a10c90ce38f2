/*
 * Translates between a section of the configuration, where everything is text, and the settings of
 * the fusion. The usual values come from a default FusionSettings, turned into text once; read
 * falls back on them for each missing tuning key, and getDefaultValues adds a mode to a copy. The
 * estimation mode is stored as a row number, so listModes and selectMode must agree on the order
 * of the rows.
 */
#include "ahrs/IMUSettings.h"

#include <algorithm>

#include "core/text/Strings.h"

// In the order of ConfigMode, since a place in this list is cast to the enum and back:
// "INTERNAL_AHRS" is at 2, as is its value.
static constexpr const char* configModeStrings[] = {
    "ASK_USER", "GYROLUX", "INTERNAL_AHRS", "INTERNAL_GNSS_ONLY", "EXT_GNSS_AND_AHRS", "EXT_GNSS_ONLY"};

// Both read and getUsualTuning walk through this table, so a new decimal setting needs just one
// row here. The keys must keep their spelling, or values already stored under them are no longer
// found.
static constexpr std::pair<const char*, double FusionSettings::*> decimalKeys[] = {
    {"slerpPerSecond", &FusionSettings::errorKeptPerSecond},
    {"RollContribution", &FusionSettings::rollContribution},
    {"FallbackSpeed", &FusionSettings::fallbackSpeed},
    {"AccSigma", &FusionSettings::accSmoothing},
    {"MagSigma", &FusionSettings::magSmoothing},
    {"AngularSigma", &FusionSettings::rateSmoothing},
    {"MaxAcc", &FusionSettings::accTolerance},
    {"gpsK", &FusionSettings::smoothedFixPeriods},
    {"restAccThreshhold", &FusionSettings::restAccThreshold},
    {"restGyrThreshhold", &FusionSettings::restGyroThreshold},
    {"autoCalibFactor", &FusionSettings::autoCalibFactor},
    {"autoCalibRecoveryTime", &FusionSettings::autoCalibRecoveryTime},
};

// With T estimators, row 0 is automatic, 1 to T combine one with the gyro, T + 1 to 2T use it
// alone, and the last three follow. selectMode counts with TYPE_COUNT, so there must be that many
// factories, in the order of their types.
std::vector<std::string> IMUSettings::listModes() {
  const RotationEstimationFactories factories = createRotationEstimationFactories();
  std::vector<std::string> names{"automatic"};
  for (const auto& factory : factories) names.push_back("gyro+(" + factory->getName() + ")");
  for (const auto& factory : factories) names.push_back(factory->getName());
  names.insert(names.end(),
               {"Particle-like filter", "GPS, Gyro DeltaRotations combi.", "Particle DeltaRotations"});
  return names;
}

// `row` is a place in the list of `listModes`.
static void selectMode(FusionSettings& settings, int row) {
  constexpr int types = IRotationEstimationFactory::TYPE_COUNT;
  // Rows 1 and types + 1 both give type 0. Row 0 wraps round to the largest unsigned number, which
  // the remainder brings back into the range of types.
  settings.estimatorType = IRotationEstimationFactory::Type((unsigned(row) - 1) % types);
  settings.estimationMode = row == 0               ? FusionSettings::AUTOMATIC
                            : row <= types         ? FusionSettings::GYRO_AND_ESTIMATOR
                            : row <= 2 * types     ? FusionSettings::ESTIMATOR_ALONE
                            : row == 2 * types + 1 ? FusionSettings::FIXED_VELOCITY_SET
                            : row == 2 * types + 2 ? FusionSettings::DELTA_ROTATIONS
                                                   : FusionSettings::PARTICLE_SET;
}

IMUSettings IMUSettings::read(const IniFile& config, const std::string& section) {
  // The usual value is looked up even when the section has the key, and `at` throws for an unknown
  // one. A key that is read through `get` must therefore be in getUsualTuning.
  const auto get = [&](const std::string& key) { return config.get(section, key, getUsualTuning().at(key)); };
  IMUSettings settings;
  for (const auto& [key, value] : decimalKeys) settings.fusion.*value = convertStringTo<double>(get(key));
  settings.fusion.timeout = convertStringTo<int>(get("timeout"));
  settings.fusion.useGPSFilter = convertStringTo<int>(get("UseGPSFilter")) != 0;
  selectMode(settings.fusion, convertStringTo<int>(get("lmodeSelected")));

  const auto mode = std::ranges::find(configModeStrings, config.get(section, "configMode"));
  // A name that isn't in the list leaves the mode at ASK_USER.
  if (mode != std::end(configModeStrings)) settings.mode = ConfigMode(mode - configModeStrings);
  return settings;
}

const IniFile::Section& IMUSettings::getUsualTuning() {
  // Built on the first call and then shared by all callers.
  static const IniFile::Section tuning = [] {
    const FusionSettings usual;
    IniFile::Section keys{
        {"timeout", convertToString(usual.timeout)}, {"UseGPSFilter", "1"}, {"lmodeSelected", "0"}};
    for (const auto& [key, value] : decimalKeys) keys[key] = convertToString(usual.*value);
    return keys;
  }();
  return tuning;
}

IniFile::Section IMUSettings::getDefaultValues(ConfigMode mode) {
  IniFile::Section keys = getUsualTuning();
  keys["configMode"] = configModeStrings[mode];
  return keys;
}
