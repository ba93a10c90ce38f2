// The general settings and the preferences, chosen by taps in the whole application.
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/units/UnitConverter.h"
#include "gui/elements/widgets/BeautifulCheckBox.h"
#include "menu/PreferenceDialog.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/FlyingApp.h"
#include "support/OneSensor.h"

namespace {

class Settings : public testing::Test {
 protected:
  // The folder and the device outlive the application here, so the new one starts from whatever
  // files the old one left in `home`. References taken from the old application must not be used
  // afterwards.
  void restart() {
    app.reset();
    app.emplace(device.get(), home);
  }
  // Chooses the option in the list whose first option is `firstOption`.
  void choose(const std::wstring& option, const std::wstring& firstOption) {
    // Lists have no names to search by, so a list is recognised by its first entry: choose(L"m",
    // L"ft") skips each list that doesn't begin with "ft". An empty list never gets as far as
    // getItem(0).
    for (irr::gui::IGUIComboBox* box : findAll<irr::gui::IGUIComboBox>(app->getRoot()))
      for (irr::u32 i = 0; i < box->getItemCount(); ++i)
        if (firstOption == box->getItem(0) && option == box->getItem(i)) return box->setSelected(int(i));
    // FAIL leaves only this function, so the calling step goes on with its next line.
    FAIL() << "no such option";
  }
  std::wstring getUnit(units::Quantity quantity) { return app->getUnitConverter().getUnitLabel(quantity); }
  // Parses the file anew at each call, so it sees what is on disk and not what the application
  // holds in memory. The empty section name stands for the keys above the first section.
  std::string stored(const std::string& file, const std::string& key) {
    return IniFile(home / "data/" + file).get("", key);
  }
  // Replaces the file by a folder that isn't empty, so that it can't be saved.
  void block(const std::string& file) {
    // The file has to go first, because create_directories can't make a folder where a regular
    // file lies.
    std::filesystem::remove(home / "data/" + file);
    std::filesystem::create_directories(home / "data/" + file + "/x");
  }

  // The order of these three matters: the application is built last from the other two and
  // destroyed first, while its device and its folder still exist.
  ProgramHome home;
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  std::optional<TappedApp> app{std::in_place, device.get(), home};
};

TEST_F(Settings, ReachTheirReadersAtOnceAndAfterARestart) {
  // Runs as a step while the dialog is open. It flips the check boxes instead of setting them, so
  // what the test expects below is the opposite of the state at the start.
  const auto fillIn = [&] {
    choose(L"m", L"ft");
    choose(L"mbar", L"Hg");
    choose(L"MEDIUM", L"LOW");
    for (auto* box : findAll<BeautifulCheckBox>(app->getRoot())) box->setChecked(!box->isChecked());
    const auto texts = findAll<irr::gui::IGUIEditBox>(app->getRoot());
    ASSERT_EQ(texts.size(), 3u);
    texts[0]->setText(L"1500");
    texts[1]->setText(L"FIR, G");
  };
  const std::string before = readFile(home / "data/config.ini");
  // If Cancel let anything through, the second fillIn would flip the boxes back to their old state
  // and the checks after Ok would fail.
  app->setUp({L"General", fillIn, L"Cancel"});
  EXPECT_EQ(readFile(home / "data/config.ini"), before);
  EXPECT_EQ(getUnit(units::ALTITUDE), L"ft");

  app->setUp({L"General", fillIn, L"Ok"});  // a question about the sensors would never be answered
  // Run 0 looks at the application that took the settings, run 1 at a new one that has to load
  // them from the file. The restart is the loop's step, so one more follows the last run.
  for (int run = 0; run < 2; ++run, restart()) {
    EXPECT_EQ(getUnit(units::ALTITUDE), L"m");
    EXPECT_EQ(getUnit(units::PRESSURE), L"mbar");
    EXPECT_EQ(app->getPanelManager().getTerrainDetailLevel(), 1);
    EXPECT_FALSE(app->getPanelManager().isFrameRateShown());
    // "G" is the second entry of "FIR, G", so it is only found if the text is split at the comma
    // and the blank after it is dropped.
    EXPECT_TRUE(app->getPanelManager().isIrrelevantAirspace("G"));
  }
  for (const char* key :
       {"useColoredButtons", "messagesDisabled", "enableTrafficWarnings", "deriveVerticalSpeedFromPressure"})
    EXPECT_EQ(stored("config.ini", key), "1") << key;
  EXPECT_EQ(stored("config.ini", "trafficWarningAlitude"), "1500");
  EXPECT_EQ(stored("config.ini", "SensorCount"), "2");
}

TEST(LandingReminder, IsShownLowBeforeTheDestinationAsThePilotHasWrittenIt) {
  FlyingApp app(createNullDevice(800, 480), "FactoryIndex = 12");
  const auto write = [&] {
    // The third text field, which the test above leaves alone. The umlaut and the semicolon have
    // to survive the way from the field to the message.
    findAll<irr::gui::IGUIEditBox>(app->getRoot()).at(2)->setText(L"R\u00E4der; Klappen");
  };
  app->setUp({L"General", write, L"Ok"});
  app.sensor = &loadTestSensor(app->getSensorManager());  // the new settings have replaced it
  app.addLeg("XXIN");
  app.fly(FlyingApp::at(10, 5), 300);
  // The message is read only after a further frame has run.
  app.runFrame();
  const std::wstring told = app->getPanelManager().getMessages().getText();
  EXPECT_NE(told.find(L"R\u00E4der; Klappen"), told.npos) << told;
}

TEST_F(Settings, TheReplaysWarningFitsTheNewFontSize) {
  const std::string replay = "FactoryIndex = 1\nfileName = flight.dat\n";
  // Written under an application that is already running, and no restart follows, so the replay
  // has to come in by way of the dialog's Ok.
  writeFile(home / "data/config.ini", "major = 3\nminor = 0\nSensorCount = 2\n[S1]\n" + replay);
  app->setUp({L"General", [&] { choose(L"3", L"-3"); }, L"Ok"});
  const auto* warning = static_cast<irr::gui::IGUIStaticText*>(
      app->find(L"A log file is in use.\nThe visualizations do NOT represent the actual situation."));
  ASSERT_TRUE(warning);
  // The text's width depends on the font, so an element still sized for the smaller font would be
  // narrower than its text.
  EXPECT_GE(warning->getAbsolutePosition().getWidth(), warning->getTextWidth());
}

TEST_F(Settings, AScreenModeOnlyBringsItsMessage) {
  app->setUp({L"General", [&] { choose(L"Portrait", L"Auto"); }, L"Ok"});
  // The dialog's own Ok has been tapped by now, so the button found here belongs to the message.
  EXPECT_TRUE(app->find(L"Ok"));
  EXPECT_EQ(stored("config.ini", "screenMode"), "Portrait");
}

TEST_F(Settings, ASaveThatFailsIsToldAndChangesNothing) {
  const auto fillIn = [&] {
    choose(L"m", L"ft");
    block("config.ini");
  };
  // Since config.ini is now a folder, the first Ok can't save. The altitude must then stay in
  // feet: a setting that can't be stored isn't applied either.
  app->setUp({L"General", fillIn, L"Ok", L"Ok"});  // the second one is the message's
  EXPECT_EQ(getUnit(units::ALTITUDE), L"ft");
  app->setUp({L"Standard setup", L"Replace", L"Ok"});
  // A replacement that succeeds turns the frame rate off, as the test of the standard
  // configuration shows, so seeing it still on means that the old settings are in force.
  EXPECT_TRUE(app->getPanelManager().isFrameRateShown());
  block("language.ini");
  // Choosing a language needs no Ok of its own, so this one, too, answers the message about the
  // failed save.
  app->setUp({L"Language", L"Deutsch", L"Ok"});
}

TEST_F(Settings, TheLanguageShowsInTheMenuAtOnce) {
  app->setUp({L"Language", L"Deutsch"});
  EXPECT_TRUE(app->find(L"Men\u00FC"));
  // The entries are now looked up by their German names. Finding "Sprache" after the restart shows
  // that the choice was stored.
  app->setUp({L"Aufzeichnen", L"Schlie\u00DFen"});
  restart();
  app->setUp({L"Sprache", L"English"});
  EXPECT_TRUE(app->find(L"Menu"));
}

TEST_F(Settings, TheStandardConfigurationComesAfterAQuestionAndTheOldOneIsKept) {
  const std::string before = readFile(home / "data/config.ini");
  app->setUp({L"Standard setup", L"Cancel"});
  EXPECT_EQ(readFile(home / "data/config.ini"), before);
  const auto rest = [] {};
  // Closing the device ends the question about the sensors, which has no answer in this plan.
  app->setUp({L"Standard setup", L"Replace", rest, [&] { device->closeDevice(); }});  // asked for sensors
  EXPECT_EQ(stored("config.ini", "PanelCount"), "124");
  EXPECT_FALSE(app->getPanelManager().isFrameRateShown());
  EXPECT_EQ(readFile(home / "data/config.1.ini"), before);
}

// ---- preferences ----

const wchar_t *const accept = L"I accept the terms of use", *const remember =
                                                                L"Remember, and don't ask at each start";

TEST_F(Settings, TheStartAsksUntilTheTermsAreAcceptedAndTheChoiceIsRemembered) {
  std::filesystem::remove(home / "data/preferences.ini");
  const auto isStillAsking = [&] { EXPECT_TRUE(app->find(L"Velmora is no certified instrument")); };
  // The steps are planned first because the dialog runs them while it waits. The first Ok comes
  // without the acceptance and must leave the dialog open; "OK" closes the terms, "Ok" the
  // preferences.
  app->plan({L"IFR", L"Light", L"Ok", isStillAsking, L"Read", L"OK", accept, L"Ok"});
  startPreferenceDialog(*app);
  EXPECT_EQ(app->getStyle2D(), Style2D::LIGHT);
  EXPECT_EQ(readFile(home / "data/preferences.ini"),
            "acceptEULA = 1\nremember = 0\nsettings = 3\nstyle = 1\n\n");

  restart();
  EXPECT_EQ(app->getStyle2D(), Style2D::LIGHT) << "each load of the layout applies it without a question";
  app->plan({remember, L"Ok"});
  startPreferenceDialog(*app);
  // Only the box for remembering was tapped this time, so the 3 stored for IFR must have been
  // carried over, and the acceptance didn't have to be given again.
  EXPECT_EQ(stored("preferences.ini", "settings"), "3");
  startPreferenceDialog(*app);  // a question would never be answered
}

TEST_F(Settings, ClosingTheProgramAtThePreferencesStoresNothing) {
  std::filesystem::remove(home / "data/preferences.ini");
  // The terms are already ticked when the device closes, so the test shows that a tick alone,
  // without Ok, writes no file.
  app->plan({accept, [&] { device->closeDevice(); }});
  startPreferenceDialog(*app);
  EXPECT_FALSE(std::filesystem::exists(home / "data/preferences.ini"));
}

TEST_F(Settings, TheBackKeyClosesWhatTheGearHasOpened) {
  const auto goBack = [&] { pressKey(device.get(), irr::KEY_BROWSER_BACK); };
  for (const wchar_t* entry : {L"Preferences", L"General", L"Data"}) app->setUp({entry, goBack});
  // The back key closes only the window that lies on top.
  app->setUp({L"Preferences", L"Read", goBack, L"Map tiles", L"Cancel"});
}

TEST_F(Settings, TheMenuOpensThePreferencesAgain) {
  app->setUp({L"Preferences", L"Map tiles", L"Cancel"});
  EXPECT_EQ(app->getStyle2D(), Style2D::DARK);
  app->setUp({L"Preferences", L"Map tiles", L"Glider", L"Ok"});
  EXPECT_EQ(app->getStyle2D(), Style2D::LIGHT_TILES);
  EXPECT_EQ(Preferences::load(*app).profile, IPanel::GLIDER);

  // Changes the profile alone: settings becomes 0, while style keeps the 2 that "Map tiles" stored
  // above.
  EXPECT_TRUE(setProfilePreference(*app, IPanel::DEFAULT));
  EXPECT_EQ(readFile(home / "data/preferences.ini"),
            "acceptEULA = 1\nremember = 1\nsettings = 0\nstyle = 2\n\n");
  writeFile(home / "data/preferences.ini", "style = 3\n");
  EXPECT_EQ(Preferences::load(*app).style, Style2D::DARK) << "there is no such style";
}

}  // namespace
