/*
 * Supplies the application that a panel needs around it, and a fixture that paints one panel and
 * returns the picture. The context joins a test GUI, a sensor manager with one sensor, a flight
 * plan and the weather. Its members refer to each other, so their order of declaration matters.
 * Services that a lone panel has no use for throw, return null or do nothing.
 */
#pragma once

#include "engine/Engine.h"
#include "panels/IMenuBar.h"
#include "planning/IPlanningContext.h"
#include "planning/search/SearchBoxHandler.h"
#include "support/Devices.h"
#include "support/OneSensor.h"
#include "support/Paths.h"
#include "support/Pictures.h"
#include "support/TestGui.h"
#include "support/TestPlanning.h"
#include "weather/FISDataManager.h"

// The application as panels see it, with the program's look and one sensor that the test feeds.
class TestPanelContext : public TestApplication<IPlanningContext> {
 public:
  // gui needs the raw pointer before the body moves the display into device.
  explicit TestPanelContext(engine::Ref<irr::IrrlichtDevice> display) : gui(display.get()) {
    device = std::move(display);
  }

  Drawer2D* getDrawer() override { return &gui.getDrawer(); }
  FlexibleFont* getFlexibleFont() override { return &gui.getFont(); }
  Skin& getSkin() override { return gui.getSkin(); }
  std::string getPath(const std::string& relativePath) override { return buildFolder() + relativePath; }
  SensorManager& getSensorManager() override { return sensors; }
  // A reference can't be null, so a panel that asks for one of these three services gets an
  // exception that names the reason.
  PanelManager& getPanelManager() override { throw std::logic_error("this panel stands alone"); }
  const ChartRenderers& getRenderers() override { throw std::logic_error("no renderers here"); }
  MaterialManager& getMaterialManager() override { throw std::logic_error("no materials here"); }
  std::unique_ptr<IMenuBar> createMenuBar(bool) override { return nullptr; }
  AircraftManager& getAircraftManager() override { return planning.getAircraft(); }
  ProcedureManager& getProcedureManager() override { return planning.getPlan(); }
  SearchBoxHandler& getSearchBoxHandler() override {
    return searchBox ? *searchBox : searchBox.emplace(*this, getProcedureManager());
  }
  // Only noted, so that a test can check what a panel has asked for.
  void requestNewProcedure(std::optional<int> element) override { newProcedureRequests.push_back(element); }
  IChart* getChart() override { return chart; }
  FISDataManager& getWeather() override { return weather; }
  void showDetails(int) override {}
  void openWebMap(const ChartPosition&) override {}
  void setShallExit(bool) override {}
  Style2D getStyle2D() const override { return style2D; }
  void setStyle2D(Style2D style) override { style2D = style; }

  Style2D style2D = Style2D::DARK;
  IChart* chart = nullptr;  // such as a TestChart's
  std::vector<std::optional<int>> newProcedureRequests;
  TestGui gui;
  SensorManager sensors{this};
  // Must stay below sensors, as the manager has to exist before a sensor is loaded into it.
  TestSensor& sensor = loadTestSensor(sensors);
  TestPlanning planning{*this, sensors, messages, home, gui.getEnvironment().getVideoDriver()};
  std::optional<SearchBoxHandler> searchBox;  // created at the first request
  FISDataManager weather{*this, [] {}};
};

// A window with one panel on the page, to read its picture.
class PanelFixture : public testing::Test {
 protected:
  static constexpr int page = 0x40465B;

  engine::Ref<irr::video::IImage> show(IPanel& panel, const irr::core::recti& place) {
    // page has no alpha, so that it can be compared with what pixel returns. Here it becomes the
    // opaque 0xFF40465B.
    return drawFrame(context.device.get(), irr::video::SColor(0xFF000000 | page),
                     [&] { panel.render(place); });
  }

  // Chooses a unit. Quantity and unit are named as in the configuration.
  void chooseUnit(const char* quantity, const char* unit) {
    // Takes the way through a configuration, so the unit is chosen by the code that reads a stored
    // one.
    IniFile config;
    config.set("", quantity, unit);
    context.units.readUnitsFromIni(config, "");
  }

  // Must stay above sensor, which refers to a member of it.
  TestPanelContext context{createWindowDevice(800, 480)};
  TestSensor& sensor = context.sensor;
};
