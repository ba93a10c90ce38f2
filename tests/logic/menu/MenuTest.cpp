/*
 * Works the real menu bar and its windows by taps, on a device that draws nothing. MenuApp joins
 * the panels to a Menu, with itself as the host: tap finds an element by its text, queues the
 * touch and runs a frame, after which the test looks at the visible elements, the sensors or the
 * record of calls. A dialog that waits inside a tap calls yieldAndUpdate, which gives the prepared
 * answers, so these must be set before the tap. Replay stands in for a sensor with recorded data.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <deque>
#include <stdexcept>

#include "core/ini/IniFile.h"
#include "core/language/LanguageManager.h"
#include "core/text/Strings.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "menu/AltimeterWindow.h"
#include "menu/ChartElementsWindow.h"
#include "menu/FlightPlanWindow.h"
#include "menu/FlightWindow.h"
#include "menu/ForwardingWindow.h"
#include "menu/IMenuHost.h"
#include "menu/Menu.h"
#include "menu/PlaybackWindow.h"
#include "menu/SavedPlansWindow.h"
#include "menu/SetupWindow.h"
#include "sensors/NoSetupGUISensorFactory.h"
#include "sensors/PeriodicForwarder.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/log/LogFileForwarderFactory.h"
#include "sensors/log/LogFileSensorFactory.h"
#include "sensors/udp/UDPForwarderFactory.h"
#include "sensors/udp/UDPSensorFactory.h"
#include "support/Devices.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/PanelApp.h"
#include "support/Paths.h"
#include "support/TestChart.h"

namespace {

using irr::core::dimension2du;
using irr::core::recti;
using irr::gui::IGUIElement;

// Each page has one panel that fills it, and the names appear in the record of calls, so a test
// can tell which panel was reached or drawn.
const std::string threePages =
    "PanelCount = 3\nfont = Ubuntu (Regular)\n"
    "[P0]\nName = first\nViewPortTX = 1\nViewPortTY = 1\n"
    "[P1]\nName = second\nPage = 1\nViewPortTX = 1\nViewPortTY = 1\n"
    "[P2]\nName = third\nPage = 2\nViewPortTX = 1\nViewPortTY = 1\n";

// Replays a flight at 900 hPa and 1000 m.
class Replay : public ISeekableSensor {
 public:
  // Registers itself as the sensor that can be sought in, which the controls for the playback
  // need.
  explicit Replay(SensorManager& manager) : manager(manager) { manager.registerSeekableSensor(this); }
  std::string getName() const override { return "Replay"; }
  bool Update() override { return false; }
  bool wasUpdated(ISensorData::Type) const override { return false; }
  ISensorData* getData(ISensorData::Type type) override {
    if (type == ISensorData::ALTITUDE) return &altitude;
    // Without pressure the type still counts as supported but has no data. The data belong to the
    // sensor, so callers must not delete them.
    return type == ISensorData::INSIDE_PRESSURE && hasPressure ? &pressure : nullptr;
  }
  bool isDataTypeSupported(ISensorData::Type type) const override {
    return type == ISensorData::ALTITUDE || type == ISensorData::INSIDE_PRESSURE;
  }
  std::vector<ISensorData::Type> getSupportedDataTypes() const override {
    return {ISensorData::ALTITUDE, ISensorData::INSIDE_PRESSURE};
  }
  WarningLevel getLevel(ISensorData::Type) const override { return GOOD; }
  // This is how the calibration button of the menu leads to the playback controls.
  bool OnCalibrate() override {
    manager.showPlaybackGUI();
    return true;
  }
  const wchar_t* getCalibrationLabel() const override { return L"PLAYBACK"; }
  float getPlayPosition() const override { return position; }
  void setPlayPosition(float wanted) override { position = wanted; }

  float position = 0.25f;
  bool hasPressure = true;

 private:
  SensorManager& manager;
  Altitude_Data altitude{1000, 0};
  Pressure_Data pressure{900, true, 0};
};

// Lets the sensor manager create the Replay itself from an ini file, as it does with real sensors.
class ReplayFactory : public NoSetupGUISensorFactory {
 public:
  explicit ReplayFactory(SensorManager& manager)
      : NoSetupGUISensorFactory({ISensorData::ALTITUDE, ISensorData::INSIDE_PRESSURE}, "Replay"),
        manager(manager) {}
  std::unique_ptr<ISensor> Create() override { return std::make_unique<Replay>(manager); }

 private:
  SensorManager& manager;
};

// The application with the real menu bar, worked by a finger.
class MenuApp : public PanelApp, private IMenuHost {
 public:
  explicit MenuApp(const dimension2du& size = {1280, 720}, const std::string& config = threePages)
      : PanelApp(createNullDevice(size.Width, size.Height)) {
    // Sensors and factories have to be in place before load builds the panels and the menu bar on
    // them.
    sensors.unload();
    sensors.addSensorFactory(std::make_unique<ReplayFactory>(sensors));
    load(config);
  }
  // The menu holds a reference to this object as its host. The base class would delete the panels
  // only after the host part is gone, so they have to go here.
  ~MenuApp() override { panels.unload(); }

  std::unique_ptr<IMenuBar> createMenuBar(bool colouredButtons) override {
    return std::make_unique<Menu>(*this, static_cast<IMenuHost&>(*this), colouredButtons);
  }
  void requestSettingsReload(bool) override {}
  bool writeStandardConfig() override { return true; }
  void OnLanguageChanged() override {}
  void showAircraftSetup() override {}
  // A test that gets as far as the data update fails loudly instead of working with a missing
  // object.
  UpdateManager& getUpdateManager() override { throw std::logic_error("no data here"); }
  void setShallExit(bool exit) override { shallExit = exit; }
  void showPlaybackGUI() override { panels.getMenuBar()->showPlaybackGUI(); }
  void OnSensorChanged() override { panels.OnSensorChanged(); }

  // Loads the Replay as sensor 1. The cast is right only while FactoryIndex 1 leads to
  // ReplayFactory. The sensor stays with the manager, so the reference ends with the sensor.
  Replay& loadReplay() {
    IniFile config;
    config.setFromString("SensorCount = 2\nD5 = 1\nD10 = 1\n[S1]\nFactoryIndex = 1\n");
    sensors.loadSensorSettingsFromIni(&config);
    return static_cast<Replay&>(*sensors.getSensorInterface(1));
  }

  // Input comes first, so a tap already shows in the frame that follows it. The windows are drawn
  // last, over the panels.
  void runFrame() {
    while (events.isEventAvailable()) panels.processEvent(events.popEvent());
    panels.Render();
    device->getGUIEnvironment()->drawAll();
  }

  // All elements that the pilot can see now.
  std::vector<IGUIElement*> getVisible() const {
    // The list grows while it is walked through, level by level, hence the index instead of an
    // iterator. Children of a hidden element are not reached, so what is in the list has only
    // visible parents.
    std::vector<IGUIElement*> visible{device->getGUIEnvironment()->getRootGUIElement()};
    for (size_t i = 0; i < visible.size(); ++i)
      for (IGUIElement* child : visible[i]->getChildren())
        if (child->isVisible()) visible.push_back(child);
    return visible;
  }
  // The uppermost element with that text, or the button on the bar with that icon.
  IGUIElement* find(const std::wstring& text) const {
    // Going backwards finds the deepest and latest element first. When a question repeats a
    // caption of the window below it, such as Exit or Remove, the button of the question is the
    // one that is found.
    auto visible = getVisible();
    std::ranges::reverse(visible);
    const auto found = std::ranges::find_if(visible, [&](IGUIElement* e) {
      return text == e->getText() || text == convertUtf8ToWString(e->getName());
    });
    return found == visible.end() ? nullptr : *found;
  }
  void tap(int x, int y) {
    ::tap(device.get(), x, y);
    runFrame();
  }
  void tap(const std::wstring& text) {
    const IGUIElement* element = find(text);
    // A failed assertion leaves only this function; the test itself goes on and reports what it
    // misses next.
    ASSERT_TRUE(element) << std::string(text.begin(), text.end());
    const auto middle = element->getAbsolutePosition().getCenter();
    tap(middle.X, middle.Y);
  }

  // Once a frame while a dialog waits: the pilot taps the next answer when he has seen it.
  ScreenState yieldAndUpdate() override {
    // The count starts again with each answer. A dialog gets its answer at the second call at the
    // earliest, and when the front answer stays out of sight for more than ten calls the exception
    // ends the test, which would hang otherwise.
    constexpr int patience = 10;
    const IGUIElement* element = answers.empty() ? nullptr : find(answers.front());
    if (idleFrames++ > 0 && element) {
      answers.pop_front();
      idleFrames = 0;
      ::tap(device.get(), element);
    }
    if (idleFrames > patience) throw std::logic_error("a dialog waits for ever");
    return SCREEN_UNCHANGED;
  }

  std::deque<std::wstring> answers;
  bool shallExit = false;
  int idleFrames = 0;
};

// ---- the bar ----

TEST(Menu, TurnsThePagesRound) {
  MenuApp app;
  std::string pages;
  for (const wchar_t* button : {L">", L">", L">", L"<", L"<"}) {
    app.tap(button);
    pages += std::to_string(app.panels.getCurrentPage());
  }
  // From page 0 forwards to 1 and 2 and round to 0, then backwards to 2 and 1.
  EXPECT_EQ(pages, "12021");
}

TEST(Menu, ItsButtonsMeetWithoutGapsBesideThePanels) {
  const struct {
    dimension2du screen;
    int upperLimit, lowerLimit;
  } cases[] = {{{1280, 720}, 0, 673}, {{800, 480}, 0, 449}, {{480, 800}, 31, 769}};
  // In portrait there is a second bar at the top, 31 pixels high; in landscape the upper limit is
  // 0.
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.screen.Width);
    MenuApp app(expected.screen);
    EXPECT_EQ(app.panels.getMenuBar()->getUpperLimit(), expected.upperLimit);
    EXPECT_EQ(app.panels.getMenuBar()->getLowerLimit(), expected.lowerLimit);
    IGUIElement* root = app.device->getGUIEnvironment()->getRootGUIElement();
    const auto isButton = [&](int x, int y) {
      return root->getElementFromPoint({x, y})->getType() == irr::gui::EGUIET_BUTTON;
    };
    // Tries each column: buttons must fill the first and the last row of the bar, and there must
    // be none just inside the limits. ASSERT stops at the first gap instead of reporting hundreds
    // of columns.
    for (int x = 0; x < int(expected.screen.Width); ++x) {
      ASSERT_TRUE(isButton(x, expected.lowerLimit) && isButton(x, int(expected.screen.Height) - 1)) << x;
      ASSERT_EQ(isButton(x, 0), expected.upperLimit > 0) << x;
      ASSERT_FALSE(isButton(x, expected.upperLimit + 1) || isButton(x, expected.lowerLimit - 1)) << x;
    }
  }
}

// ---- windows ----

// In the largest letters that the pilot can choose.
static void checkWindows(const dimension2du& screen, unsigned language) {
  const std::string config = "fontOffset = 3\n" + threePages;
  MenuApp app(screen, config);
  const LanguageManager languages(app.device->getFileSystem(), buildFolder() + "media/GUI/lang", "",
                                  language);
  // The constructor has loaded the panels before the language was chosen, so they are loaded again
  // with its words.
  app.load(config);
  const auto check = [&] {
    for (const IGUIElement* element : app.getVisible()) {
      const bool isButton = element->getType() == irr::gui::EGUIET_BUTTON;
      if (!isButton && element->getType() != irr::gui::EGUIET_CHECK_BOX) continue;
      SCOPED_TRACE(std::to_string(screen.Width) + irr::core::stringc(element->getText()).c_str());
      const recti place = element->getAbsolutePosition();
      const int captionWidth = int(app.getSkin().getFont()->getDimension(element->getText()).Width);
      // A check box needs room for its mark beside the caption.
      const int mark = isButton ? 0 : app.getSkin().getSize(irr::gui::EGDS_CHECK_BOX_WIDTH);
      EXPECT_GE(place.getHeight(), app.screen.recommendedButtonHeight);
      EXPECT_GE(place.getWidth(), captionWidth + mark);
      // When the clipping rectangle is smaller, a parent cuts off part of the element.
      EXPECT_EQ(place, element->getAbsoluteClippingRect());
    }
  };
  for (const CreateMenuWindow window :
       {createMenuWindow<FlightWindow>, createMenuWindow<SetupWindow>, createMenuWindow<ForwardingWindow>,
        createMenuWindow<ChartElementsWindow>, createMenuWindow<FlightPlanWindow>,
        createMenuWindow<SavedPlansWindow>, createMenuWindow<AltimeterWindow>,
        createMenuWindow<PlaybackWindow>}) {
    // The bar is known to be a Menu because createMenuBar makes nothing else.
    static_cast<Menu*>(app.panels.getMenuBar())->open(window);
    check();
  }
}

TEST(Menu, EverythingInItsWindowsFitsAFingerAndItsCaption) {
  for (const dimension2du& screen : {dimension2du(1280, 720), {800, 480}, {480, 800}})
    for (const unsigned language : {0, 1}) checkWindows(screen, language);
}

TEST(Menu, InLandscapeItsWindowsLeaveAirspeedAndAttitudeFree) {
  for (const dimension2du& screen : {dimension2du(1280, 720), {800, 480}, {1024, 768}, {1920, 1080}}) {
    MenuApp app(screen);
    const int bottom = app.panels.getMenuBar()->getLowerLimit();
    // The part of the screen that has to stay free. On 1280 by 720, with the bar at 673, it
    // reaches from 154 to 904 and down to 332.
    const recti dials(int(0.121 * screen.Width), 0, int(0.707 * screen.Width), int(0.494667 * bottom));
    // The order matters: Record and forward is an entry of the window that gear opens.
    for (const wchar_t* entry : {L"Menu", L"altimeter", L"gear", L"Record and forward"}) {
      SCOPED_TRACE(std::to_string(screen.Width) + convertWStringToUtf8String(entry));
      app.tap(entry);
      const auto visible = app.getVisible();
      const auto window = std::ranges::find(visible, irr::gui::EGUIET_WINDOW, &IGUIElement::getType);
      ASSERT_NE(window, visible.end());
      EXPECT_FALSE((*window)->getAbsolutePosition().isRectCollided(dials));
      EXPECT_LE((*window)->getAbsolutePosition().LowerRightCorner.Y, bottom);
    }
  }
}

TEST(Menu, ATapBesideAWindowClosesItAndReachesNoPanel) {
  MenuApp app;
  const auto reachesPanel = [&] {
    // Empties the record, so only calls caused by this tap count.
    app.takeCalls();
    ::tap(app.device.get(), 200, 200);
    while (app.events.isEventAvailable())
      if (const auto event = app.events.popEvent(); event.EventType == irr::EET_MOUSE_INPUT_EVENT)
        app.panels.processEvent(event);
    return app.takeCalls().find("first ") != std::string::npos;
  };
  app.tap(L"gear");
  // A tap inside the window, even on its title, must not close it.
  app.tap(L"Setup");  // its title
  ASSERT_TRUE(app.find(L"Sensors"));
  app.events.isPrompt = false;  // the next tap or drag counts at once, also in the same place
  EXPECT_FALSE(reachesPanel());
  EXPECT_FALSE(app.find(L"Sensors"));
  // The first tap was used up by closing the window; the same tap now goes through to the panel.
  EXPECT_TRUE(reachesPanel());
}

TEST(Menu, TheAltimeterIsSetInThePilotsUnit) {
  const struct {
    const char* unit;
    std::vector<const wchar_t*> taps;
    const wchar_t* setting;
    double altitude;  // at 900 hPa
  } cases[] = {
      {"Hg", {L"+"}, L"29.93", 990.9},
      {"mbar", {L"++", L"-", L"-"}, L"1021", 1051.3},
      {"mbar", {L"++", L"GPS/GNSS"}, L"GPS/GNSS", 1000},
      {"mbar", {L"QNH in mbar"}, L"1013", 988.5},
  };
  // One + adds 0.01 to the usual 29.92. In mbar ++ adds ten and - takes one, so 1013 goes to 1023
  // and then 1021, and the higher setting gives a higher altitude. With GPS/GNSS the pressure is
  // ignored and the 1000 m of the Replay are shown.
  for (const auto& expected : cases) {
    MenuApp app;
    IniFile units;
    // The unit has to be known before the window is built, as its texts and steps depend on it.
    units.set("", "PRESSURE", expected.unit);
    app.units.readUnitsFromIni(units, "");
    app.loadReplay();
    app.panels.getMenuBar()->showAltimeterSettings();
    for (const wchar_t* button : expected.taps) app.tap(button);
    EXPECT_EQ(app.sensors.getAltimeterSetting(), expected.setting);
    EXPECT_NEAR(app.sensors.getIndicatedAltitude().value(), expected.altitude, 0.5);
  }
}

TEST(Menu, SaysWhenNothingMeasuresThePressure) {
  MenuApp app;
  // The sensor still claims to support pressure, so the hint has to depend on the data and not on
  // the claim.
  app.loadReplay().hasPressure = false;
  const wchar_t* const hint = L"Without a pressure sensor the altitude is that of GPS/GNSS.";
  app.panels.getMenuBar()->showAltimeterSettings();
  EXPECT_NE(app.takeCalls().find("first:hide"), std::string::npos) << "panels' windows make room";
  // As long as no pressure setting is chosen there is nothing to warn of.
  EXPECT_FALSE(app.find(hint));
  app.tap(L"QNH in Hg");
  EXPECT_TRUE(app.find(hint));
  app.tap(L"Close");
  EXPECT_FALSE(app.find(L"QNH in Hg"));
}

TEST(Menu, TheCalibrationButtonOpensTheControlsOfAReplay) {
  MenuApp app;
  app.tap(L"Menu");
  EXPECT_TRUE(app.find(L"Calibrate"));
  // The menu is open while the sensor is loaded, and its button has to change from Calibrate to
  // Playback without being opened again.
  Replay& replay = app.loadReplay();
  app.tap(L"Playback");
  // The menu has made way for the playback window.
  EXPECT_FALSE(app.find(L"Exit"));

  app.tap(L"Faster");
  app.tap(L"Faster");
  app.tap(L"Slower");
  EXPECT_EQ(app.sensors.getPlaybackSpeed(), 2);
  EXPECT_TRUE(app.find(L"2 \u00D7"));
  app.tap(L"Start again at the end");
  EXPECT_FALSE(app.sensors.getPlaybackLoop());
  app.tap(L"Pause");
  EXPECT_EQ(app.sensors.getPlaybackState(), SensorManager::PAUSED);
  app.tap(L"Play");
  EXPECT_EQ(app.sensors.getPlaybackState(), SensorManager::PLAYING);
  app.tap(L"Stop");
  EXPECT_EQ(app.sensors.getPlaybackState(), SensorManager::STOPPED);

  const auto visible = app.getVisible();
  // The scroll bar has no caption to search for, so it is found by its class.
  const auto bar = std::ranges::find_if(visible, [](IGUIElement* e) { return dynamic_cast<ScrollBar*>(e); });
  ASSERT_NE(bar, visible.end());
  // The bar starts where the Replay says it is, not at zero.
  EXPECT_EQ(static_cast<ScrollBar*>(*bar)->getPos(), 0.25f);
  const recti track = (*bar)->getAbsolutePosition();
  // Playback is stopped at this moment. The tap in the middle of the track moves it to about 0.5
  // and must also turn stopped into paused.
  app.tap(track.getCenter().X, track.getCenter().Y);
  EXPECT_NEAR(replay.position, 0.5f, 0.01f);
  EXPECT_EQ(app.sensors.getPlaybackState(), SensorManager::PAUSED) << "or it would go back to its start";
}

TEST(Menu, AFlightIsRecordedAndChosenForTheReplay) {
  MenuApp app;
  std::filesystem::create_directory(app.home / "Logs");
  app.sensors.addSensorForwarderFactory(std::make_unique<LogFileForwarderFactory>(&app.sensors, app));
  app.tap(L"gear");
  app.tap(L"Record and forward");
  // Add waits for its dialogs within the tap, so the answers are prepared first: the kind of
  // forwarder, then its settings.
  app.answers = {L"LogFile", L"Cancel"};
  app.tap(L"Add");
  EXPECT_EQ(app.sensors.getSensorForwarderCount(), 0);
  app.answers = {L"LogFile", L"Ok"};
  app.tap(L"Add");
  ASSERT_EQ(app.sensors.getSensorForwarderCount(), 1);

  // The question after Remove does not wait inside the tap, so it is answered by ordinary taps.
  // Cancel comes first and must leave the entry for the second round, whose Remove takes it away.
  for (const wchar_t* answer : {L"Cancel", L"Remove"}) {
    EXPECT_EQ(app.sensors.getSensorForwarderCount(), 1);
    app.tap(L"Remove");
    app.tap(answer);
  }
  EXPECT_EQ(app.sensors.getSensorForwarderCount(), 0);

  // Neither a file of another kind nor a folder named like a recording may be offered. Ok takes
  // the choice as it stands, and that has to be the recorded file.
  writeFile(app.home / "Logs/notes.txt", "");
  std::filesystem::create_directory(app.home / "Logs/a.dat");
  IniFile config;
  app.answers = {L"Ok"};
  EXPECT_TRUE(LogFileSensorFactory(&app.sensors, app).setup(&config, "S1"));
  EXPECT_EQ(config.get("S1", "fileName"), "Logfile.dat");
  EXPECT_EQ(config.get("S1", "level"), "WRONG");
}

TEST(Menu, TheListSaysThatARecordingHasStopped) {
  // A forwarder whose disk can be made full at will, with a path long enough to show that the list
  // leaves out the folders.
  struct Recording : PeriodicForwarder {
    explicit Recording(SensorManager& sensors) : PeriodicForwarder(&sensors, 1) {}
    std::string getName() const override { return "LogFileForwarder: /media/stick/Logs/Flight.dat"; }
    bool hasStopped() const override { return isDiskFull; }
    void sendBatch(ISensor&, const std::vector<ISensorData*>&) override {}
    bool isDiskFull = false;
  };
  MenuApp app;
  auto recording = std::make_unique<Recording>(app.sensors);
  // Moving the pointer into the manager does not move the object, so this reference stays good as
  // long as the manager keeps the forwarder.
  bool& isDiskFull = recording->isDiskFull;
  app.sensors.addSensorForwarder(std::move(recording), -1);
  app.tap(L"gear");
  app.tap(L"Record and forward");
  const auto row = [&] {
    // The list is brought up to date during a frame, so without one the old text would be read.
    app.runFrame();
    const auto visible = app.getVisible();
    const auto list = std::ranges::find(visible, irr::gui::EGUIET_LIST_BOX, &IGUIElement::getType);
    return std::wstring(static_cast<irr::gui::IGUIListBox*>(*list)->getListItem(0));
  };
  EXPECT_EQ(row(), L"LogFileForwarder: Flight.dat");
  isDiskFull = true;
  EXPECT_EQ(row(), L"Stopped: LogFileForwarder: Flight.dat");
}

TEST(Menu, TwoDevicesWithStandardSettingsFindEachOther) {
  MenuApp app;
  app.sensors.addSensorForwarderFactory(std::make_unique<LogFileForwarderFactory>(&app.sensors, app));
  // The UDP factory is the second one added, which is why the file names it as number 1.
  app.sensors.addSensorForwarderFactory(std::make_unique<UDPForwarderFactory>(&app.sensors, app));
  app.tap(L"gear");
  app.tap(L"Record and forward");
  app.answers = {L"UDP", L"Ok"};
  app.tap(L"Add");
  // Adding a forwarder saves it at once, so its standard settings can be read from the file.
  IniFile config(app.home / "data/config.ini");
  EXPECT_EQ(config.get("F0", "ForwarderFactory"), "1");
  EXPECT_EQ(config.get("F0", "Broadcast"), "1");

  app.answers = {L"Ok"};
  // The sensor's dialog is confirmed untouched too, so the comparison is between the standard
  // values of both sides.
  EXPECT_TRUE(UDPSensorFactory(app).setup(&config, "S1"));
  EXPECT_EQ(config.get("S1", "bindPort"), config.get("F0", "TargetPort"));
  EXPECT_EQ(config.get("S1", "ipv6"), config.get("F0", "Ipv6"));
  EXPECT_EQ(config.get("S1", "timeOut"), "2500") << "a sender at 1 Hz stays steady";
}

TEST(Menu, SmallPicturesShowTheNeighbouringPagesAndTurnToThem) {
  MenuApp app;
  const auto previews = [&] {
    app.takeCalls();
    app.panels.renderMenuPreviews();
    return app.takeCalls();
  };
  // There are no previews while the menu is closed.
  EXPECT_EQ(previews(), "");
  app.tap(L"Menu");
  const std::string both = previews();
  int left, top, right, bottom;
  // On page 0 the page before it is the last one, so third comes first. Each entry ends in a
  // space, so two spaces mean exactly two pictures.
  ASSERT_EQ(std::sscanf(both.c_str(), "third:%d,%d,%d,%d second:", &left, &top, &right, &bottom), 4);
  EXPECT_EQ(std::ranges::count(both, ' '), 2);
  app.tap((left + right) / 2, (top + bottom) / 2);
  EXPECT_EQ(app.panels.getCurrentPage(), 2);
  // On page 2 the neighbours are second and first, in the same two places. Second has to be
  // replaced before third, or both would end as first.
  EXPECT_EQ(previews(), replaceString(replaceString(both, "second", "first"), "third", "second"));

  // A modal window over the menu, as a question would be.
  const auto question = app.device->getGUIEnvironment()->addWindow({0, 0, 1280, 600}, true);
  EXPECT_EQ(previews(), "") << "they would lie over what covers them";
  question->remove();
}

TEST(Menu, AsksBeforeItExits) {
  MenuApp app;
  for (const bool isCertain : {false, true}) {
    app.tap(L"Menu");
    app.tap(L"Exit");
    EXPECT_FALSE(app.shallExit);
    // The menu has an Exit as well; the tap reaches the one in the question because that lies on
    // top.
    app.tap(isCertain ? L"Exit" : L"Cancel");
    EXPECT_EQ(app.shallExit, isCertain);
  }
}

TEST(Menu, ItsQuestionGoesWithIt) {
  MenuApp app;
  app.tap(L"Menu");
  app.tap(L"Exit");
  // Loads new panels and a new bar while the question is still open. It belonged to the old menu
  // and must not outlive it.
  app.load(threePages);
  EXPECT_FALSE(app.find(L"Do you want to exit Velmora?"));
}

TEST(Menu, ChartElementsAreAddedChangedAndRemovedAfterAQuestion) {
  auto chart = TestChart::empty();
  MenuApp app;
  app.chart = chart.getChart();
  app.tap(L"gear");
  app.tap(L"Chart elements");
  // With an empty chart there is nothing selected that could be changed or removed.
  EXPECT_FALSE(app.find(L"Change")->isEnabled() || app.find(L"Remove")->isEnabled());
  // In the third round Cancel ends the dialog for the type, so nothing is added. Its Ok is left
  // over and is replaced before the next dialog.
  for (const wchar_t* type : {L"Mark", L"NDB", L"Cancel"}) {
    app.answers = {type, L"Ok"};
    app.tap(L"Add");
  }
  const auto& list =
      *findAll<irr::gui::IGUIListBox>(app.device->getGUIEnvironment()->getRootGUIElement()).at(0);
  ASSERT_EQ(list.getItemCount(), 2u);
  // The newest element is selected, so Change and Remove below act on the NDB.
  EXPECT_STREQ(list.getListItem(list.getSelected()), L"XXX - NDB - NDB");

  app.answers = {L"Ok"};
  app.tap(L"Change");
  // Two additions and one change have each been reported to the chart's host once.
  EXPECT_EQ(chart.host.customChanges, 3);
  app.tap(L"Remove");
  app.tap(L"Cancel");
  EXPECT_EQ(list.getItemCount(), 2u);
  // The first tap is on the window's button, the second on the question's, which then lies on top.
  app.tap(L"Remove");
  app.tap(L"Remove");
  ASSERT_EQ(list.getItemCount(), 1u);
  // After the removal the selection moves to an entry that still exists.
  EXPECT_STREQ(list.getListItem(list.getSelected()), L"Mark - Mark");
}

}  // namespace
