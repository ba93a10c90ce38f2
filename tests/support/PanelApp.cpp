/*
 * Runs a real panel manager with panels and a menu bar that append their calls to one shared
 * string, so that a test can compare the order of calls as text. A configuration travels through a
 * file: load writes and reads it, the factory takes a panel's name from its section, and the panel
 * carries that name into the record. Events go through takeEvent, where eventUser decides who uses
 * them.
 */
#include "support/PanelApp.h"

#include <sstream>

#include "core/ini/IniFile.h"
#include "gui/text/BMFontLoader.h"
#include "support/Paths.h"

namespace {

// The space at the end separates the rectangle from the next call, as in "0,40,800,440 ".
std::string textOf(const irr::core::recti& r) {
  std::ostringstream text;
  text << r.UpperLeftCorner.X << ',' << r.UpperLeftCorner.Y << ',' << r.LowerRightCorner.X << ','
       << r.LowerRightCorner.Y << ' ';
  return text.str();
}

// False means that the event is used up. The call is recorded before onUse runs, so whatever onUse
// sets off comes later in the record.
bool takeEvent(PanelApp& app, IPanel* panel) {
  app.calls += panel->getName() + " ";
  if (panel->getName() != app.eventUser) return true;
  app.onUse(panel);
  return false;
}

class TestPanel : public IPanel {
 public:
  TestPanel(PanelApp& app, std::string name) : app(app), name(std::move(name)) {}
  // Writes to app.calls even while the application is being destroyed. This works because PanelApp
  // declares panels after calls, so the panels go first.
  ~TestPanel() override { app.calls += "~" + name + " "; }
  void render(irr::core::recti viewport) override { app.calls += name + ":" + textOf(viewport); }
  bool processEvent(const irr::SEvent&) override { return takeEvent(app, this); }
  std::string getName() const override { return name; }
  void OnPageChange() override { app.calls += name + ":page "; }
  void OnHideGUI() override { app.calls += name + ":hide "; }
  void OnProcedureChanged() override { app.calls += name + ":procedure "; }
  void applyCurrentConfiguration(IniFile* config, const std::string& section) override {
    // Leaves a trace in the section, which shows the test which panel has stored it.
    config->set(section, "StoredBy", name);
  }

 private:
  PanelApp& app;
  std::string name;
};

class TestPanelFactory : public IPanelFactory {
 public:
  explicit TestPanelFactory(PanelApp& app) : app(app) {}
  // Create gives a panel the name read last, so a section must be loaded before its panel is
  // created.
  void loadSetupFromIni(IniFile* config, const std::string& section) override {
    name = config->get(section, "Name");
  }
  bool setup(IniFile*, const std::string&) override { return true; }
  std::unique_ptr<IPanel> Create() override { return std::make_unique<TestPanel>(app, name); }
  std::string getName() const override { return "Test"; }
  void renderPreview(irr::core::recti rectangle) override { app.calls += name + ":" + textOf(rectangle); }

 private:
  PanelApp& app;
  std::string name;
};

class TestMenuBar : public IMenuBar {
 public:
  explicit TestMenuBar(PanelApp& app) : app(app) {}
  void render(irr::core::recti) override { app.calls += "menu "; }
  bool processEvent(const irr::SEvent&) override { return takeEvent(app, this); }
  std::string getName() const override { return "menu"; }
  void OnProcedureChanged() override { app.calls += "menu:procedure "; }
  int getUpperLimit() const override { return PanelApp::upperLimit; }
  int getLowerLimit() const override { return PanelApp::lowerLimit; }
  void renderAfterGUI() override {}
  void renderMenuPreviews() override {}
  void OnSensorChanged() override {}
  void setVisible(bool) override {}
  void closeMenuWindow() override {}
  void showAltimeterSettings() override { app.calls += "altimeter "; }
  void showPlaybackGUI() override {}

 private:
  PanelApp& app;
};

}  // namespace

// The base class takes the display first. The other members must use device, since display has
// been moved from by then.
PanelApp::PanelApp(engine::Ref<irr::IrrlichtDevice> display)
    : TestPanelContext(std::move(display)),
      screen(calculateScreenDependentParams(device->getVideoDriver()->getScreenSize())),
      events(device.get(), 200),
      fonts(engine::Ref<FlexibleFontManager>::adopt(new FlexibleFontManager(device.get()))),
      panels(this, fonts.get()) {
  device->setEventReceiver(&events);
  fonts->addFontLoader(engine::Ref<BMFontLoader>::adopt(new BMFontLoader(fonts.get())).get());
  panels.addPanelFactory(std::make_unique<TestPanelFactory>(*this));
}

// The base class holds the device, which therefore outlives events and must not keep a pointer to
// it.
PanelApp::~PanelApp() { device->setEventReceiver(nullptr); }

void PanelApp::load(const std::string& text) {
  // Does nothing if the folder exists, so a test may load several configurations in turn.
  std::filesystem::create_directory(home / "data");
  writeFile(home / "data/config.ini", text);
  IniFile config(home / "data/config.ini");
  panels.loadPanelSettingsFromIni(&config, nullptr, true);
}

// Media come from the build folder, and everything else from the test's home, so that stored files
// don't end up in the build.
std::string PanelApp::getPath(const std::string& path) {
  return path.starts_with("media/") ? buildFolder() + path : home / path;
}

std::unique_ptr<IMenuBar> PanelApp::createMenuBar(bool) { return std::make_unique<TestMenuBar>(*this); }
