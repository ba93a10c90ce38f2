// A home as it stands on a pilot's disk: see tests/home/README.md.
#include <gtest/gtest.h>

#include "ahrs/IMUSettings.h"
#include "ahrs/fusion/bluetooth/ReceiverChoice.h"
#include "ahrs/fusion/calibration/CalibrationFile.h"
#include "aircraft/AircraftManager.h"
#include "app/ChartElementKinds.h"
#include "chart/IChart.h"
#include "core/ini/IniFile.h"
#include "core/ini/SectionNumbers.h"
#include "core/language/LanguageManager.h"
#include "infopanels/glide/GlideState.h"
#include "map3d/Map3DSettings.h"
#include "menu/GeneralSettings.h"
#include "menu/Menu.h"
#include "panels/PanelManager.h"
#include "planning/Preferences.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "support/AnsweredProgram.h"
#include "support/Devices.h"
#include "support/GDL90Device.h"
#include "support/Paths.h"
#include "support/SensorLog.h"
#include "support/SerialDevice.h"

namespace {

namespace fs = std::filesystem;

class StoredHome : public testing::Test {
 protected:
  StoredHome() {
    fs::copy(storedHome, home.path(), fs::copy_options::recursive | fs::copy_options::overwrite_existing);
    writeBytes(home / ".Velmora/Logs/Alps.dat", logHeader(1, 0) + logRecord(0, 2, image(45., 0)));
    app.emplace(device.get(), home);
    config = IniFile(home / "data/config.ini");
  }

  // The sections "P0", "P1" and so on.
  std::vector<std::string> listSections(const std::string& countKey, const std::string& prefix) {
    std::vector<std::string> names;
    for (const int number : getSectionNumbers(config, countKey, prefix))
      names.push_back(prefix + std::to_string(number));
    return names;
  }
  // The section's kind of panel or sensor, with its settings.
  template <class Factories>
  auto& load(const Factories& factories, const std::string& section) {
    const auto& factory = factories.at(std::stoul(config.get(section, "FactoryIndex")));
    EXPECT_EQ(factory->getName(), config.get(section, "FactoryName"));
    factory->loadSetupFromIni(&config, section);
    return *factory;
  }
  std::unique_ptr<ISensor> startSensor(const std::string& section) {
    return load(app->getSensorManager().getSensorFactories(), section).Create();
  }

  // Opens each form that changes the home, and accepts it without typing anything.
  void acceptAllForms() {
    for (const std::string& sensor : listSections("SensorCount", "S"))
      EXPECT_TRUE(load(app->getSensorManager().getSensorFactories(), sensor).setup(&config, sensor));
    config.removeValue("S2", "folder");  // the form names the folder of this run
    ISensorForwarderFactory& forwarder = *app->getSensorManager().getForwarderFactory(1);
    EXPECT_TRUE(forwarder.loadSetupFromIni(&config, "F0") && forwarder.saveSetupToIni(&config, "F0"));
    for (const std::string& panel : listSections("PanelCount", "P")) {
      IPanelFactory& kind = load(app->getPanelManager().getPanelFactories(), panel);
      EXPECT_TRUE(kind.setup(&config, panel));
      kind.Create()->applyCurrentConfiguration(&config, panel);
    }
    ASSERT_TRUE(config.save(home / "data/config.ini"));
    editGeneralSettings(dynamic_cast<Menu&>(*app->getPanelManager().getMenuBar()));
    for (int index = -1; index >= -IChartElement::typeCount; --index)
      EXPECT_EQ(elementKinds[~index]->edit(*app, *app, index, std::nullopt), index);
  }

  // Has each file written anew that has no form.
  void saveAll() {
    EXPECT_TRUE(Preferences::load(*app).save(*app));
    EXPECT_TRUE(app->getAircraftManager().saveAircraft());
    ProcedureManager& plan = app->getProcedureManager();
    plan.retrieveFlightPlan(tour);
    plan.insertFlightPlan(tour);
    EXPECT_TRUE(plan.saveFlightPlans());
    const std::string receivers = home / "data/extSensorConfig.ini";
    EXPECT_TRUE(ReceiverChoice::load(receivers).save(receivers));
    CalibrationFile file(home / "data/calibration.ini");
    const SensorCalibration calibration = file.load();
    EXPECT_TRUE(file.store(calibration.bias, calibration.magSamples) && file.store(calibration.installation));
  }

  static constexpr const char* tour = "Alpine tour";
  const ChartElementFactories elementKinds = createChartElementFactories();
  const fs::path storedHome = sourceFolder() + "tests/home";
  ProgramHome home;
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  std::optional<AnsweredProgram> app;
  IniFile config;
};

TEST_F(StoredHome, ItsGeneralSettingsHold) {
  const units::UnitConverter& units = app->getUnitConverter();
  const std::wstring labels[] = {L"km", L"m", L"km/h", L"m/s", L"mbar", L"\u00B0C"};
  for (int quantity = 0; quantity < units::QUANTITY_COUNT; ++quantity)
    EXPECT_EQ(units.getUnitLabel(units::Quantity(quantity)), labels[quantity]);
  EXPECT_EQ(globalLanguageManager->getCurrentLanguageIndex(), 1u);
  EXPECT_EQ(app->getPanelManager().getTerrainDetailLevel(), 1);
  EXPECT_TRUE(app->getPanelManager().isIrrelevantAirspace("CTA"));
  EXPECT_EQ(app->getStyle2D(), Style2D::LIGHT);
  EXPECT_EQ(Preferences::load(*app).profile, IPanel::VFR);
  EXPECT_FALSE(Preferences::load(*app).mustBeAsked());
}

TEST_F(StoredHome, ItsAircraftAreThere) {
  const Aircraft& own = *app->getAircraftManager().getCurrentAircraft();
  EXPECT_EQ(std::tie(own.name, own.callsign, own.icaoAddress, own.inverseGlideRatio),
            std::tuple("Motor glider", "D-KXYZ", 3951873, 38.5));
  EXPECT_EQ(std::tie(own.vso, own.vs, own.vfe, own.vno, own.vne, own.vsse, own.vbe, own.vbg),
            std::tuple(35, 38, 86, 97, 146, 81, 42, 51));
  ASSERT_EQ(own.getCheckListCount(), 1);
  const GlideState glide = GlideState::read(*app);
  EXPECT_EQ(std::tie(glide.minimumSinkKnots, glide.bestGlideKnots, glide.bestGlideRatio),
            std::tuple(42, 51, 38.5));
}

TEST_F(StoredHome, ItsSensorsStartAsTheyWereSetUp) {
  for (const std::string& section : listSections("SensorCount", "S"))
    load(app->getSensorManager().getSensorFactories(), section);

  SerialDevice line;
  ASSERT_EQ(config.get("S7", "deviceNode"), "/dev/ttyUSB0");
  config.set("S7", "deviceNode", line.getPath());  // where this test plugs the receiver in
  const auto receiver = startSensor("S7");
  EXPECT_EQ(receiver->getName(), "Talos Ruvuriro Device");
  line.send(gdl90::frame(gdl90::traffic({.longitude = 8, .latitude = 49})));
  EXPECT_TRUE(waitUntil([&] { return receiver->Update() && receiver->getData(ISensorData::TRAFFIC); }));

  const auto replay = startSensor("S2");
  replay->Update();
  EXPECT_EQ(replay->getWarning(ISensorData::HEADING), ISensor::UNRELIABLE);
}

TEST_F(StoredHome, ItsAttitudeSensorAndItsViewAreTunedAsBefore) {
  const FusionSettings fusion = IMUSettings::read(config, "S1").fusion;
  EXPECT_EQ(IMUSettings::read(config, "S1").mode, IMUSettings::INTERNAL_GNSS_ONLY);
  EXPECT_EQ(std::tie(fusion.accSmoothing, fusion.magSmoothing, fusion.rateSmoothing, fusion.accTolerance,
                     fusion.smoothedFixPeriods, fusion.fallbackSpeed, fusion.rollContribution),
            std::tuple(0.35, 0.36, 1.6, 2, 3, 110, 0.3));
  EXPECT_EQ(std::tie(fusion.restAccThreshold, fusion.restGyroThreshold, fusion.autoCalibFactor,
                     fusion.autoCalibRecoveryTime, fusion.errorKeptPerSecond, fusion.timeout,
                     fusion.estimationMode, fusion.estimatorType),
            std::tuple(0.2, 0.25, 0.5, 1800, 0.8, 2500, FusionSettings::GYRO_AND_ESTIMATOR, 1));
  EXPECT_FALSE(fusion.useGPSFilter);
  const Map3DSettings view = Map3DSettings::read(config, "P3");
  EXPECT_EQ(std::tie(view.speedRange, view.altRange, view.trackRange, view.pfdVertRatio),
            std::tuple(60, 500, 50, 0.35));
  EXPECT_TRUE(view.useSkyBox && view.renderSpeedBar && view.renderAltBar && view.renderVSpeedBar &&
              view.renderTrackBar && view.renderBank);
}

TEST_F(StoredHome, ItsPlanIsFlownAsItWasSaved) {
  ProcedureManager& plan = app->getProcedureManager();
  plan.retrieveFlightPlan(tour);
  std::vector<std::string> names;
  for (const auto& leg : plan.getProcedures()) names.push_back(leg->getName());
  ASSERT_EQ(names,
            std::vector<std::string>({"Direct: NOVEM", "Holding at: User Position", "Intercept: SEE 60 (to)",
                                      "App: RWY 27 EDXH", "App: RWY 09 EDXH"}));

  IProcedure& pattern = *plan.getProcedures().back();
  EXPECT_TRUE(pattern.settings.checkAltitude);
  pattern.calculateCourseList({8.3, 49.5}, 400, 90);
  const auto latitude = [](const CourseElement& point) { return point.position.latitude; };
  EXPECT_GT(std::ranges::max(pattern.getCourseList() | std::views::transform(latitude)), 49.505);
  EXPECT_GT(std::ranges::min(pattern.getCourseList() | std::views::transform(latitude)), 49.495);
}

TEST_F(StoredHome, SavingItUnchangedKeepsEveryKey) {
  ASSERT_NO_FATAL_FAILURE(acceptAllForms());
  saveAll();
  for (const fs::directory_entry& file : fs::recursive_directory_iterator(storedHome)) {
    if (file.path().extension() != ".ini") continue;
    const std::string name = fs::relative(file.path(), storedHome);
    EXPECT_EQ(IniFile(home / name).toString(), IniFile(file.path()).toString()) << name;
  }
}

}  // namespace
