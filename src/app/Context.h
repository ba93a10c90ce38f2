#pragma once

#include <memory>
#include <optional>
#include <string>

#include "app/FramePacer.h"
#include "app/ResizeCallbacks.h"
#include "app/ScreenChange.h"
#include "core/Machine.h"
#include "engine/Engine.h"
#include "engine/Ref.h"
#include "menu/IMenuHost.h"
#include "planning/IPlanningContext.h"

class BlockingProcedureCaller;
class AppChart;
class ConcurrentImageLoader;
class EventReceiver;
class FlexibleFontManager;
class FlightDisplay;
class FlightPlanning;
class IniFile;
class InputSystem;
class LanguageManager;
class Logger;
class MaterialManager;
class SensorManager;
class Skin;
class SystemManager;
class UpdateManager;
struct ChartPosition;
struct RemoteCalls;
namespace units {
class UnitConverter;
}

// The one application object: makes every manager and service in order, wires them together and owns them.
// Main thread only.
class Context : public IPlanningContext, public IMenuHost {
 public:
  // Shows the loading screen during the start. The device must outlive the context. If the computer lacks
  // memory, or the pilot closes the first start's questions, shallExit is true afterwards, and nothing else
  // of the context may be used.
  Context(irr::IrrlichtDevice* device, const char* programPath,
          std::uint64_t installedMemory = getSystemMemory());
  ~Context() override;
  Context(const Context&) = delete;
  Context& operator=(const Context&) = delete;

  IMultiEventReceiver* getEventReceiver() override;
  IModalHost* getModalHost() override;
  Drawer2D* getDrawer() override { return drawer.get(); }
  irr::IrrlichtDevice* getIrrlichtDevice() override { return device; }
  FlexibleFont* getFlexibleFont() override;
  Skin& getSkin() override;
  int getRecommendedButtonWidth() override { return screen.recommendedButtonWidth; }
  int getRecommendedButtonHeight() override { return screen.recommendedButtonHeight; }
  std::string getPath(const std::string& relativePath) override;
  void setSoftInputVisibility(bool) override {}  // on a desktop the system has no on-screen keyboard
  void showManual(const std::string& page) override;
  void gotoURL(const std::string& url) override;

  ScreenState yieldAndUpdate() override;
  void endFrame() override;
  void grabResizeLock() override { ++resizeLockCount; }
  void dropResizeLock() override { --resizeLockCount; }
  bool isResizeLocked() const override { return resizeLockCount != 0; }
  int addResizeCallback(std::function<void()> callback) override {
    return resizeCallbacks.add(std::move(callback));
  }
  void removeResizeCallback(int handle) override { resizeCallbacks.remove(handle); }
  const ScreenParameters& getScreen() const override { return screen; }

  IMessages& getMessages() override;
  units::UnitConverter& getUnitConverter() override { return *unitConverter; }
  void OnSensorChanged() override;
  void showPlaybackGUI() override;

  SensorManager& getSensorManager() override { return *sensorManager; }
  PanelManager& getPanelManager() override { return *panelManager; }
  FISDataManager& getWeather() override { return *weather; }
  std::unique_ptr<IMenuBar> createMenuBar(bool colouredButtons) override;
  void setShallExit(bool exit) override { exitFlag = exit; }
  bool shallExit() const { return exitFlag; }
  void OnLayoutLoaded() override;
  SearchBoxHandler& getSearchBoxHandler() override;
  Style2D getStyle2D() const override { return style2D; }
  void setStyle2D(Style2D style) override;

  void requestSettingsReload(bool askForSensors) override { reloadRequest = ReloadRequest{askForSensors}; }
  bool writeStandardConfig() override;
  void OnLanguageChanged() override;
  UpdateManager& getUpdateManager() override { return *updateManager; }
  // Carries out what was requested during the last frame. Called by the frame loop, while no code of a panel
  // or of the menu runs.
  void carryOutRequests();
  // Clears the chart's caches. Must be called between two frames.
  void OnMustFreeMemory();
  // Applies the whole configuration to the running program. Must be called between two frames.
  void reloadAllSettings(IniFile* config, bool askForSensors);

  AircraftManager& getAircraftManager() override;
  ProcedureManager& getProcedureManager() override;
  void requestNewProcedure(std::optional<int> element) override;
  void showAircraftSetup() override;
  FlightPlanning& getFlightPlanning() { return *flightPlanning; }

  IChart* getChart() override;
  // For code that replaces or updates the chart.
  AppChart& getAppChart() { return *appChart; }

  const FramePacer& getPacer() const { return pacer; }
  EventReceiver& getEvents() { return *eventReceiver; }
  ConcurrentImageLoader& getImageLoader() { return *imageLoader; }
  MaterialManager& getMaterialManager() override { return *materialManager; }
  const ChartRenderers& getRenderers() override { return *renderers; }
  BlockingProcedureCaller& getBlockingCaller();
  // Valid until the next change of the screen's size.
  InputSystem& getInputSystem() { return *inputSystem; }

  void showDetails(int element) override;
  void openWebMap(const ChartPosition& position) override;
  // Returns if the file exists. Otherwise shows the missing file's name until the window is closed, and ends
  // the program.
  void assertExists(const std::string& path);

 private:
  struct ReloadRequest {
    bool askForSensors;
  };

  bool isReadyToStart(std::uint64_t installedMemory);
  void load();
  IniFile openConfig();
  void createFontManager();
  void createEventReceiver();
  void createServices();
  void createMaterials();
  void createInputSystem(const IniFile& config);
  void applyGeneralSettings(IniFile& config);
  void applyScreenChange();
  void showUntilClosed(const std::wstring& text);

  irr::IrrlichtDevice* device;
  irr::video::IVideoDriver* driver;
  ScreenParameters screen;
  ScreenChange screenChange;
  FramePacer pacer;
  ResizeCallbacks resizeCallbacks;
  int resizeLockCount = 0;
  bool exitFlag = false;
  std::optional<ReloadRequest> reloadRequest;

  Style2D style2D = Style2D::DARK;

  // These are deleted from the last line to the first. So what others use, above all the log, must stand
  // above its users.
  std::unique_ptr<SystemManager> systemManager;
  std::unique_ptr<Logger> appLogger;
  std::unique_ptr<units::UnitConverter> unitConverter;
  std::unique_ptr<LanguageManager> languageManager;
  std::unique_ptr<RemoteCalls> remoteCalls;
  engine::Ref<FlexibleFontManager> fontManager;
  std::unique_ptr<MaterialManager> materialManager;
  std::unique_ptr<EventReceiver> eventReceiver;
  std::unique_ptr<Drawer2D> drawer;
  std::unique_ptr<PanelManager> panelManager;
  std::unique_ptr<AppChart> appChart;
  std::unique_ptr<FISDataManager> weather;
  std::unique_ptr<SensorManager> sensorManager;
  std::unique_ptr<FlightPlanning> flightPlanning;
  std::unique_ptr<InputSystem> inputSystem;
  std::unique_ptr<ChartRenderers> renderers;
  std::unique_ptr<ConcurrentImageLoader> imageLoader;
  std::unique_ptr<FlightDisplay> flightDisplay;
  std::unique_ptr<UpdateManager> updateManager;
};
