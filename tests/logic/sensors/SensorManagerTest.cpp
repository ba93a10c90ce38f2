#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/ini/SectionNumbers.h"
#include "sensors/ISensorDataReceiver.h"
#include "sensors/NoSetupGUISensorFactory.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/log/LogFileForwarder.h"
#include "support/Sensors.h"

namespace {

using Log = std::vector<std::string>;

// A kind of sensor with a position and an altitude, which has new data in every frame.
class TestSensorFactory : public NoSetupGUISensorFactory {
 public:
  TestSensorFactory() : NoSetupGUISensorFactory({ISensorData::POSITION, ISensorData::ALTITUDE}, "Test") {}
  std::unique_ptr<ISensor> Create() override {
    auto sensor = std::make_unique<TestSensor>();
    sensor->put(Position_Data(8, 47, 1));
    sensor->put(Altitude_Data(500, 1));
    sensor->fresh = {ISensorData::POSITION};
    return sensor;
  }
};

class TestForwarder : public ISensorForwarder {
 public:
  TestForwarder(std::string name, Log* log) : name(std::move(name)), log(log) {}
  ~TestForwarder() override { log->push_back("end " + name); }
  void forward(ISensor* sensor) override { log->push_back(name + " " + sensor->getName()); }
  void setForwardPeriod(int) override {}
  std::string getName() const override { return name; }
  void setPause(bool) override {}

 private:
  std::string name;
  Log* log;
};

class TestForwarderFactory : public ISensorForwarderFactory {
 public:
  TestForwarderFactory(bool isKept, Log* log) : isKept(isKept), log(log) {}
  bool setup() override { return true; }
  bool loadSetupFromIni(IniFile* config, const std::string& section) override {
    target = config->get(section, "Target");
    return isKept;
  }
  bool saveSetupToIni(IniFile* config, const std::string& section) override {
    if (isKept) config->set(section, "Target", target);
    return isKept;
  }
  std::unique_ptr<ISensorForwarder> Create() override { return std::make_unique<TestForwarder>(target, log); }
  std::string getName() const override { return "Test"; }

  std::string target;

 private:
  bool isKept;
  Log* log;
};

class SensorManagerTest : public testing::Test {
 protected:
  SensorManagerTest() {
    std::filesystem::create_directory(context.home / "data");
    manager.addSensorFactory(std::make_unique<TestSensorFactory>());
    for (const bool isKept : {false, true}) {
      auto factory = std::make_unique<TestForwarderFactory>(isKept, &log);
      forwarderFactories.push_back(factory.get());
      manager.addSensorForwarderFactory(std::move(factory));
    }
  }

  // Loads one sensor for each number, which is the place of its kind.
  void load(const std::vector<std::string>& kinds) {
    config.set("", "SensorCount", std::to_string(kinds.size() + 1));
    std::string section = "S0";
    for (const std::string& kind : kinds) {
      ++section.back();
      config.set(section, "FactoryIndex", kind);
    }
    manager.loadSensorSettingsFromIni(&config);
  }
  void addForwarder(int factory, const std::string& target) {
    forwarderFactories[std::size_t(factory)]->target = target;
    manager.addSensorForwarder(factory, forwarderFactories[std::size_t(factory)]->Create());
  }
  IniFile stored() { return IniFile(context.getPath("data/config.ini")); }

  Log log;
  TestSensorContext context;
  SensorManager manager{&context};
  std::vector<TestForwarderFactory*> forwarderFactories;
  IniFile config;
};

TEST_F(SensorManagerTest, WithoutSensorsTheNullSensorAnswers) {
  const auto expectNullSensor = [&] {
    EXPECT_EQ(manager.getSensorInterfaceCount(), 1);
    for (int type = 0; type < ISensorData::TYPE_COUNT; ++type) {
      ISensor* sensor = manager.getDefaultSensor(ISensorData::Type(type));
      ASSERT_EQ(sensor, manager.getSensorInterface(0));
      EXPECT_EQ(sensor->getData(ISensorData::Type(type))->getType(), type);
      EXPECT_EQ(sensor->getWarning(ISensorData::Type(type)), ISensor::WRONG);
    }
    manager.Update();
    EXPECT_EQ(manager.getDefaultSensorsWarningLevel(), ISensor::WRONG);
  };
  expectNullSensor();
  load({"0"});
  EXPECT_EQ(context.sensorChanges, 1);
  manager.unload();
  expectNullSensor();
  manager.loadSensorSettingsFromIni(&config);  // without any key, and then with the empty ones it left
  config = IniFile();
  manager.loadSensorSettingsFromIni(&config);
  expectNullSensor();
}

TEST_F(SensorManagerTest, NothingThatHasFailedIsCalledGood) {
  struct : TestSensor {
    bool hasFailed(ISensorData::Type type) const override { return type == ISensorData::POSITION; }
  } sensor;
  EXPECT_EQ(sensor.getWarning(ISensorData::POSITION), ISensor::WRONG);
  EXPECT_EQ(sensor.getWarning(ISensorData::ALTITUDE), ISensor::GOOD);
}

TEST_F(SensorManagerTest, DefaultsFollowTheNumbersOfTheSections) {
  config.set("", "D4", "3");
  config.set("", "D5", "1");
  config.set("", "D6", "2");
  config.set("", "D7", "-1");
  config.set("", "D8", "9");
  load({"-1", "0", "0", "99"});  // the first kind and the last one are unknown
  ASSERT_EQ(manager.getSensorInterfaceCount(), 3);
  const auto defaultOf = [&](int type) { return manager.getDefaultSensor(ISensorData::Type(type)); };
  EXPECT_EQ(defaultOf(4), manager.getSensorInterface(2));
  EXPECT_EQ(defaultOf(6), manager.getSensorInterface(1));
  for (const int type : {0, 5, 7, 8}) EXPECT_EQ(defaultOf(type), manager.getSensorInterface(0)) << type;
}

TEST_F(SensorManagerTest, NumbersThatNobodyCountsToKeepTheirMeaning) {
  config.setFromString(
      "SensorCount = 2000000000\nD4 = 1999999999\nD5 = 7\nForwarderCount = 2147483647\n"
      "[S3]\nFactoryIndex = 0\n[S7]\nFactoryIndex = 0\n[S1999999999]\nFactoryIndex = 0\n"
      "[F2]\nForwarderFactory = 1\nTarget = x\n[F2147483646]\nForwarderFactory = 1\nTarget = y\n");
  ASSERT_TRUE(config.save(context.getPath("data/config.ini")));
  manager.loadSensorSettingsFromIni(&config);
  ASSERT_EQ(manager.getSensorInterfaceCount(), 4);
  EXPECT_EQ(manager.getDefaultSensor(ISensorData::POSITION), manager.getSensorInterface(3));
  EXPECT_EQ(manager.getDefaultSensor(ISensorData::ALTITUDE), manager.getSensorInterface(2));

  ASSERT_EQ(manager.getSensorForwarderCount(), 2);
  addForwarder(1, "z");
  EXPECT_EQ(stored().get("F0", "Target"), "z");
  manager.deleteSensorForwarder(0);
  EXPECT_EQ(getSectionNumbers(stored(), "ForwarderCount", "F"), (std::vector{0, 2147483645}));
  manager.deleteSensorForwarder(0);
  EXPECT_EQ(getSectionNumbers(stored(), "ForwarderCount", "F"), std::vector{0});
}

TEST_F(SensorManagerTest, AllPossibleDefaultsAreThoseOfTheKind) {
  load({"0", "99"});
  config.set("", "D1", "7");
  manager.setAllPossibleDefaults(&config, 1);
  EXPECT_EQ(config.get("", "D4") + config.get("", "D5") + config.get("", "D1"), "117");
  manager.setAllPossibleDefaults(&config, 2);  // an unknown kind
  EXPECT_EQ(config.get("", "D4") + config.get("", "D1"), "17");
  manager.setAllPossibleDefaults(&config, 0);
  EXPECT_EQ(config.get("", "D4") + config.get("", "D5") + config.get("", "D1") + config.get("", "D20"),
            "0000");
}

class TestReceiver : public ISensorDataReceiver {
 public:
  explicit TestReceiver(Log* log) : log(log) {}
  void OnSensorUpdate(SensorManager* manager) override {
    log->push_back("told");
    manager->Update();  // as a dialog does that somebody opens from here
    manager->unregisterSensorDataReceiver(this);
  }

 private:
  Log* log;
};

TEST_F(SensorManagerTest, EachSensorIsForwardedRightAfterItsUpdate) {
  load({"0", "0"});
  addForwarder(0, "a");
  addForwarder(0, "b");
  TestReceiver receiver(&log);
  manager.registerSensorDataReceiver(&receiver);
  manager.Update();
  EXPECT_EQ(log, (Log{"a TestSensor", "b TestSensor", "a TestSensor", "b TestSensor", "told"}));
  static_cast<TestSensor*>(manager.getSensorInterface(1))->fresh.clear();
  log.clear();
  manager.Update();
  EXPECT_EQ(log, (Log{"a TestSensor", "b TestSensor"}));
}

TEST_F(SensorManagerTest, ForwardersAndTheirSectionsStayInStep) {
  writeFile(context.getPath("data/config.ini"), "other = 1\n");
  addForwarder(1, "x");
  addForwarder(0, "unkept");
  addForwarder(1, "y");
  addForwarder(1, "z");
  EXPECT_EQ(stored().get("", "ForwarderCount"), "3");
  EXPECT_EQ(stored().get("F1", "ForwarderFactory") + stored().get("F1", "Target"), "1y");

  manager.deleteSensorForwarder(0);
  EXPECT_EQ(log, Log{"end x"});
  manager.deleteSensorForwarder(0);  // the unkept one
  EXPECT_EQ(stored().get("F0", "Target") + stored().get("F1", "Target"), "yz");
  manager.deleteSensorForwarder(1);
  EXPECT_EQ(manager.getSensorForwarder(0)->getName(), "y");
  EXPECT_EQ(stored().get("", "ForwarderCount") + stored().get("F0", "Target"), "1y");
  EXPECT_FALSE(stored().isSectionAvailable("F1"));
  EXPECT_EQ(stored().get("", "other"), "1");

  IniFile again = stored();
  again.set("", "ForwarderCount", "2");
  again.set("F1", "ForwarderFactory", "0");
  manager.loadSensorSettingsFromIni(&again);
  ASSERT_EQ(manager.getSensorForwarderCount(), 1);
  manager.deleteSensorForwarder(0);
  EXPECT_FALSE(stored().isSectionAvailable("F0"));
  EXPECT_TRUE(context.messages.all.empty());
}

TEST_F(SensorManagerTest, AnUnreadableConfigurationIsNotSavedOver) {
  std::filesystem::create_directory(context.getPath("data/config.ini"));
  addForwarder(1, "x");
  EXPECT_EQ(manager.getSensorForwarderCount(), 1);
  EXPECT_FALSE(context.messages.all.empty());
  EXPECT_TRUE(std::filesystem::is_directory(context.getPath("data/config.ini")));
}

TEST(SensorManager, AReceiverThatSignsOffCostsTheNextOneNoUpdate) {
  struct Once : ISensorDataReceiver {
    void OnSensorUpdate(SensorManager* manager) override {
      ++updates;
      manager->unregisterSensorDataReceiver(this);
    }
    int updates = 0;
  } first, second;
  TestSensorContext context;
  SensorManager manager(&context);
  manager.registerSensorDataReceiver(&first);
  manager.registerSensorDataReceiver(&second);
  manager.Update();
  EXPECT_EQ(second.updates, 1);
  manager.Update();
  EXPECT_EQ(first.updates + second.updates, 2);
}

TEST(SensorManager, TellsWhenLoadingEndsARecording) {
  TestSensorContext context;
  SensorManager manager(&context);
  manager.addSensorForwarder(
      0, std::make_unique<LogFileForwarder>(&manager, context.messages, context.home / "flight"));
  IniFile config;
  manager.loadSensorSettingsFromIni(&config);
  EXPECT_TRUE(context.messages.getText().starts_with(L"The recording has ended"));
}

}  // namespace
