/*
 * Checks how SensorSetup edits the list of sensors in a configuration and which sensor supplies
 * which type of data. The sensors are sections S1, S2 and so on, SensorCount is one more than
 * their number, and the D entries name the supplier of a type, with 0 for none. Most tests load
 * the same three sensors, call the setup and then read names, suppliers and settings back. Kind
 * stands in for the forms and can refuse after it has already changed something.
 */
#include <gtest/gtest.h>

#include "sensors/NoSetupGUISensorFactory.h"
#include "sensors/setup/SensorSetup.h"
#include "support/Sensors.h"

namespace {

// A kind whose settings the pilot accepts or cancels after he has changed them.
class Kind : public NoSetupGUISensorFactory {
 public:
  using NoSetupGUISensorFactory::NoSetupGUISensorFactory;
  bool setup(IniFile* config, const std::string& section) override {
    // Leaves a mark for each call: 7 becomes 71, and a missing port becomes 1. This shows whether
    // the old settings were kept.
    config->get(section, "port") += "1";
    return isAccepted;
  }
  std::unique_ptr<ISensor> Create() override { return std::make_unique<TestSensor>(); }

  bool isAccepted = true;
};

// Kind 0 has position and altitude, kind 1 only the altitude.
class SensorSetupTest : public testing::Test {
 protected:
  SensorSetupTest() {
    using Types = std::vector<ISensorData::Type>;
    factories.push_back(std::make_unique<Kind>(Types{ISensorData::POSITION, ISensorData::ALTITUDE}, "Both"));
    factories.push_back(std::make_unique<Kind>(Types{ISensorData::ALTITUDE}, "Altimeter"));
  }
  void load(const std::string& text) { config.setFromString(text); }
  std::vector<std::string> getNames() const {
    std::vector<std::string> names;
    // Starts at 1, as number 0 is no sensor.
    for (int sensor = 1; sensor < setup.getSensorCount(); ++sensor)
      names.push_back(setup.getSensorName(sensor));
    return names;
  }
  int getPositionSensor() const { return setup.getDefaultSensor(ISensorData::POSITION); }
  int getAltitudeSensor() const { return setup.getDefaultSensor(ISensorData::ALTITUDE); }

  using Names = std::vector<std::string>;
  SensorFactories factories;
  IniFile config;
  // Built before the constructor's body adds the kinds and before a test loads its text, so it has
  // to see later changes to both.
  SensorSetup setup{config, factories};
};

// Covers the awkward cases as well: S2 has a kind that no factory offers, and S4 is left over
// beyond the count.
const std::string threeSensors = R"(
SensorCount = 4
D4 = 1
D5 = 3
[S1]
FactoryName = Both
FactoryIndex = 0
port = 7
[S2]
FactoryName = Unknown
FactoryIndex = 9
[S3]
FactoryName = Altimeter
FactoryIndex = 1
[S4]
port = stale
)";

TEST_F(SensorSetupTest, SensorsAreAddedAndOnesBehindARemovedOneMoveUp) {
  load(threeSensors);
  EXPECT_TRUE(setup.add(1));
  EXPECT_EQ(getNames(), Names({"Both", "Unknown", "Altimeter", "Altimeter"}));
  // The old section is emptied before the new sensor uses it; otherwise the port would be
  // "stale1".
  EXPECT_EQ(config.get("S4", "port"), "1");
  setup.remove(2);
  EXPECT_EQ(getNames(), Names({"Both", "Altimeter", "Altimeter"}));
  EXPECT_EQ(getPositionSensor(), 1);
  // Sensor 3 supplied the altitude and is now number 2, so D5 has to follow it.
  EXPECT_EQ(getAltitudeSensor(), 2);
  // This time the supplier itself goes, and the type is left without one, although another
  // altimeter moves into its number.
  setup.remove(2);
  EXPECT_EQ(getAltitudeSensor(), 0);
  // Number 0 can't be removed; the call has no effect.
  setup.remove(0);
  EXPECT_EQ(getNames(), Names({"Both", "Altimeter"}));
}

TEST_F(SensorSetupTest, TheLastSensorGoesOnSupplyingWhenOneBeforeItIsRemoved) {
  for (const int removed : {1, 2}) {
    load(threeSensors);
    setup.remove(removed);
    EXPECT_EQ(getNames().back(), "Altimeter");
    EXPECT_EQ(getAltitudeSensor(), 2);
    // Removing sensor 1 takes the position's supplier away; removing 2 leaves it alone, as it
    // comes before the gap.
    EXPECT_EQ(getPositionSensor(), removed == 1 ? 0 : 1);
  }
}

TEST_F(SensorSetupTest, TheOnlySensorSuppliesAllThatItCanAndKeepsItsSettings) {
  load(threeSensors);
  EXPECT_EQ(setup.findUsedSensor(), 0) << "two are in use";
  EXPECT_TRUE(setup.useOnly(0));
  EXPECT_EQ(getNames(), Names({"Both"}));
  // The existing sensor of that kind is taken over with its port 7, to which the form adds its
  // mark.
  EXPECT_EQ(config.get("S1", "port"), "71");
  EXPECT_EQ(getAltitudeSensor(), 1);
  EXPECT_EQ(setup.findUsedSensor(), 1);
  EXPECT_TRUE(setup.useOnly(1));
  EXPECT_EQ(getPositionSensor(), 0);
  EXPECT_EQ(getAltitudeSensor(), 1);
  // The altimeter was dropped by the first call and there is none to take over, so the settings
  // start out empty.
  EXPECT_EQ(config.get("S1", "port"), "1");
}

TEST_F(SensorSetupTest, WhatThePilotCancelsChangesNothing) {
  load(threeSensors);
  const std::string before = config.toString();
  static_cast<Kind&>(*factories[0]).isAccepted = false;
  // The form has changed the port before it refuses, so add, useOnly and edit must each put the
  // old state back.
  EXPECT_FALSE(setup.add(0));
  EXPECT_FALSE(setup.useOnly(0));
  EXPECT_FALSE(setup.edit(1));
  EXPECT_FALSE(setup.edit(2)) << "its kind is unknown";
  EXPECT_EQ(config.toString(), before);
}

TEST_F(SensorSetupTest, ASensorOnlySuppliesWhatItsKindHas) {
  load(threeSensors);
  EXPECT_FALSE(setup.setDefaultSensor(ISensorData::POSITION, 3));
  // The refusal also clears the earlier supplier: D4 was 1 and is now 0.
  EXPECT_EQ(getPositionSensor(), 0);
  // Sensor 2 is of an unknown kind, so nothing is known that it could supply.
  EXPECT_FALSE(setup.setDefaultSensor(ISensorData::ALTITUDE, 2));
  EXPECT_TRUE(setup.setDefaultSensor(ISensorData::ALTITUDE, 1));
  EXPECT_EQ(getAltitudeSensor(), 1);
  setup.setAllPossibleDefaults(1);
  EXPECT_EQ(getPositionSensor(), 1);
  setup.setAllPossibleDefaults(0);
  EXPECT_EQ(getPositionSensor(), 0);
}

}  // namespace
