/*
 * Builds the application's parts in order of dependence, passes requests between them and adapts
 * them to the screen. The constructor makes what the first start's questions need, and load()
 * makes the rest; if the start is refused, load() doesn't run and its members stay null. During
 * the run a settings reload is only noted, and carryOutRequests() performs it between two frames.
 * yieldAndUpdate() paces the loop and applies a new screen size once it is stable, and endFrame()
 * shows what was drawn. Many of the short methods just hand a call to the manager concerned.
 */
#include "app/Context.h"

#include <cstdlib>
#include <filesystem>
#include <iomanip>
#include <sstream>
#include <utility>

#include "app/AppChart.h"
#include "app/AppDevice.h"
#include "app/EventReceiver.h"
#include "app/FirstStart.h"
#include "app/FlightDisplay.h"
#include "app/FlightPlanning.h"
#include "app/LargeBlocks.h"
#include "app/LoadingScreen.h"
#include "app/PanelKinds.h"
#include "app/ProcedureKinds.h"
#include "app/RemoteCalls.h"
#include "app/RendererKinds.h"
#include "app/Screenshots.h"
#include "app/SensorKinds.h"
#include "app/StandardConfig.h"
#include "app/StartMessages.h"
#include "app/SystemManager.h"
#include "app/UrlOpener.h"
#include "chart/IChart.h"
#include "core/Logger.h"
#include "core/images/ConcurrentImageLoader.h"
#include "core/ini/IniFile.h"
#include "core/language/LanguageManager.h"
#include "core/math/ChartPosition.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "core/units/UnitConverter.h"
#include "engine/WithoutMipMaps.h"
#include "gui/EngineHelpers.h"
#include "gui/StdProgressCallback.h"
#include "gui/draw/Drawer2D.h"
#include "gui/input/InputSystem.h"
#include "gui/input/KeyboardLayouts.h"
#include "gui/input/WipeInput.h"
#include "gui/skin/Skin.h"
#include "gui/text/BMFontLoader.h"
#include "gui/text/FlexibleFontManager.h"
#include "infopanels/details/DetailsPage.h"
#include "materials/MaterialManager.h"
#include "menu/Menu.h"
#include "panels/PanelManager.h"
#include "planning/Preferences.h"
#include "sensors/SensorManager.h"
#include "symbols/ChartRenderers.h"
#include "terrain/TerrainManager.h"
#include "updates/UpdateManager.h"
#include "weather/FISDataManager.h"

// Loads a picture without mip-maps, since making them would delay the loading screen.
static irr::video::ITexture* getPictureAtOnce(irr::video::IVideoDriver* driver, const std::string& path) {
  // Must be a named object, which lives until the return: a temporary would be gone before
  // getTexture() runs.
  const engine::WithoutMipMaps plain(driver);
  return driver->getTexture(path.c_str());
}

// Members are initialised in the order of their declaration, not of this list. The two screen
// members read driver, so driver must stay declared above them.
Context::Context(irr::IrrlichtDevice* device, const char* programPath, std::uint64_t installedMemory)
    : device(device),
      driver(device->getVideoDriver()),
      screen(calculateScreenDependentParams(driver->getScreenSize())),
      screenChange(driver->getScreenSize()) {
  Drawer2D::initStaticVars();
  createFontManager();
  // From here each part takes what was made before it: the system manager needs the drawer, and
  // the panel manager the fonts.
  drawer = std::make_unique<Drawer2D>(device);
  createEventReceiver();
  systemManager = std::make_unique<SystemManager>(drawer.get(), programPath);
  panelManager = std::make_unique<PanelManager>(this, fontManager.get());
  appChart = std::make_unique<AppChart>(*this);
  // If this sets the flag, only the parts made above exist, and the program must end without
  // entering the frame loop.
  exitFlag = !isReadyToStart(installedMemory);
  if (!exitFlag) load();
}

// Creates all that the frame loop needs, while the loading screen is shown.
void Context::load() {
  systemManager->tidyUp();
  irr::video::ITexture* picture = getPictureAtOnce(driver, getPath("media/loading.png"));
  constexpr float stepsOfTheStart = 9;  // four here, three of the chart and two of the panels
  LoadingScreen loadingScreen(device, picture, 1 / stepsOfTheStart);
  loadingScreen.nextStep();

  IniFile config = openConfig();
  appLogger = std::make_unique<Logger>(getPath("Logs/"));
  writeLog("cpp: Create Managers\n");
  createServices();

  writeLog("cpp: Load Font\n");
  panelManager->loadFontSettingsFromIni(&config);
  sensorManager = std::make_unique<SensorManager>(this);
  flightPlanning = std::make_unique<FlightPlanning>(*this);
  writeLog("cpp: Set Up Factories\n");
  addProcedureKinds(*this);
  addSensorKinds(*this);
  // The callback uses the panel manager, which is declared above the weather and so is deleted
  // after it.
  weather = std::make_unique<FISDataManager>(*this, [this] { panelManager->OnFISDataChanged(true); });
  // The sensor manager gets a bare pointer. It is declared below the weather, so it is deleted
  // before its receiver.
  sensorManager->registerSensorDataReceiver(weather.get());
  createInputSystem(config);
  // The materials are already there if isReadyToStart() had to ask the first start's questions.
  if (!materialManager) createMaterials();
  renderers = createRenderers(*this);
  addPanelKinds(*this);
  loadingScreen.nextStep();

  writeLog("cpp: Load Settings\n");
  applyGeneralSettings(config);
  loadingScreen.nextStep();
  appChart->load(true, &loadingScreen);
  flightDisplay = std::make_unique<FlightDisplay>(*this);
  panelManager->loadPanelSettingsFromIni(&config, &loadingScreen, false);
  loadingScreen.finish();
  // A first start that wrote all its files has left its marker by now, so isNeeded() is still true
  // here only if that failed.
  tellAboutStart(getMessages(), *systemManager, !FirstStart(*this, *systemManager).isNeeded());

  // The loading screen was given this picture, so it may go only after finish(). It is null if the
  // file couldn't be loaded.
  if (picture) driver->removeTexture(picture);
  keepLargeBlocksOffTheHeap();  // only after the start, which decodes many pictures faster without it
}

// Whether the computer has enough memory, and the pilot has answered the first start's questions.
bool Context::isReadyToStart(std::uint64_t installedMemory) {
  logStringConsole("actualRam: " + std::to_string(installedMemory) + " bytes");
  FirstStart firstStart(*this, *systemManager);
  const std::wstring complaint = complainAboutMemory(installedMemory);
  // The usual start ends here, and load() makes the materials and the font later.
  if (complaint.empty() && !firstStart.isNeeded()) return true;

  // There is no configuration yet, but the questions need materials and a font.
  createMaterials();
  IniFile standard;
  panelManager->loadFontSettingsFromIni(&standard);
  // A complaint about memory goes before the questions: it is shown until the window is closed,
  // and then the start is refused even if the first start was done long ago.
  if (complaint.empty()) return firstStart.run();
  showUntilClosed(complaint);
  return false;
}

// Reads the configuration. One of another version is replaced by the standard configuration.
IniFile Context::openConfig() {
  IniFile config(getPath("data/config.ini"));
  // Both numbers must be equal, so a newer file is replaced just as an older one: if the program
  // is at 4.2, neither 4.1 nor 4.3 is kept.
  const bool isCurrent = convertStringTo<int>(config.get("", "major")) == configMajor &&
                         convertStringTo<int>(config.get("", "minor")) == configMinor;
  return isCurrent ? config : systemManager->writeStandardConfig();
}

Context::~Context() {
  // The device outlives the context, so it must let go of the receiver before that is deleted with
  // the other members.
  device->setEventReceiver(nullptr);
  panelManager->unload();  // first: panels use the sensors, which use the panel manager's messages
}

void Context::createFontManager() {
  fontManager = engine::Ref<FlexibleFontManager>::adopt(new FlexibleFontManager(device));
  fontManager->addFontLoader(engine::Ref<IFontLoader>::adopt(new BMFontLoader(fontManager.get())).get());
}

void Context::createEventReceiver() {
  // Event 201 finds the queue full, empties it and is then the only one in it.
  constexpr int queuedEvents = 200;
  eventReceiver = std::make_unique<EventReceiver>(device, queuedEvents);
  device->setEventReceiver(eventReceiver.get());
}

void Context::createServices() {
  unitConverter = std::make_unique<units::UnitConverter>(true);
  languageManager = std::make_unique<LanguageManager>(device->getFileSystem(), getPath("media/GUI/lang"),
                                                      getPath("data/language.ini"), 0);
  remoteCalls = std::make_unique<RemoteCalls>(*this);
  // Takes the chart, which the constructor has made. It is the last member in the header, so it is
  // deleted before the chart.
  updateManager = std::make_unique<UpdateManager>(*this, *appChart);
  imageLoader = std::make_unique<ConcurrentImageLoader>(device);
}

void Context::createMaterials() {
  materialManager = std::make_unique<MaterialManager>(device);
  // The drawer was made before there were any materials, so it gets its material type only here.
  drawer->setMaterialType(materialManager->getMaterialType("Alpha"));
}

// Creates the keyboard and other input methods for the present screen size.
void Context::createInputSystem(const IniFile& config) {
  // The old input methods go first. Without this line the assignment below would build the new set
  // while the old one still exists.
  inputSystem.reset();
  std::vector<std::unique_ptr<IInput>> furtherMethods;
  furtherMethods.push_back(std::make_unique<WipeInput>(this));
  inputSystem =
      std::make_unique<InputSystem>(this, getKeyboardLayouts(screen.portrait), std::move(furtherMethods));
  inputSystem->loadInputSettingsFromIni(config);
}

// Runs at the start and at each reload. The flight planning and the unit converter must exist, so
// load() calls it only after making both.
void Context::applyGeneralSettings(IniFile& config) {
  getProcedureManager().setPreLandingReminder(convertUtf8ToWString(config.get("", "preLandingReminder")));
  unitConverter->readUnitsFromIni(config, "");
  // Comes after the units were read, since the grid is fitted to them. Without a terrain there is
  // nothing to fit.
  if (TerrainManager* terrain = getTerrainManager()) terrain->calculateSuitableGridSizeForUnit();
}

void Context::OnMustFreeMemory() {
  writeLog("low memory: clearing caches\n");
  if (IChart* chart = getChart()) chart->OnMustFreeMemory();
}

void Context::carryOutRequests() {
  if (eventReceiver->takeMemoryWarning()) OnMustFreeMemory();
  // The request is taken out before it is carried out, so one that is made during the reload isn't
  // lost but waits for the next call. Of several requests in one frame the last one counts, with
  // its askForSensors.
  const std::optional<ReloadRequest> request = std::exchange(reloadRequest, std::nullopt);
  if (!request) return;
  IniFile config(getPath("data/config.ini"));
  reloadAllSettings(&config, request->askForSensors);
}

void Context::reloadAllSettings(IniFile* config, bool askForSensors) {
  applyGeneralSettings(*config);
  panelManager->loadFontSettingsFromIni(config);  // first, since new sensors may show message boxes
  sensorManager->loadSensorSettingsFromIni(config);
  if (askForSensors) sensorManager->requestSensorSetup();
  panelManager->rebuild(config);
  createInputSystem(*config);
}

bool Context::writeStandardConfig() {
  systemManager->writeStandardConfig();
  // The call above returns a configuration, not whether it reached the disk, so this is asked
  // separately.
  return !systemManager->isConfigUnsaved();
}

void Context::OnLanguageChanged() { panelManager->requestReload(); }
void Context::OnLayoutLoaded() { Preferences::load(*this).apply(*this); }

void Context::setStyle2D(Style2D style) {
  // Set before the panels are told, so that they find the new style in getStyle2D().
  style2D = style;
  panelManager->OnChartStyleChanged();
}

IMultiEventReceiver* Context::getEventReceiver() { return eventReceiver.get(); }

// This getter and the planning getters below dereference what load() makes, so they must not be
// called before it or after a refused start.
BlockingProcedureCaller& Context::getBlockingCaller() { return remoteCalls->blockingCaller; }
AircraftManager& Context::getAircraftManager() { return flightPlanning->aircraft; }
ProcedureManager& Context::getProcedureManager() { return flightPlanning->procedures; }
SearchBoxHandler& Context::getSearchBoxHandler() { return flightPlanning->searchBox; }
void Context::requestNewProcedure(std::optional<int> element) {
  flightPlanning->requestNewProcedure(element);
}
void Context::showAircraftSetup() { flightPlanning->aircraftSetup.setSetupVisible(); }
IChart* Context::getChart() { return appChart->get(); }
// Null until load() has loaded the chart and made the flight display.
IModalHost* Context::getModalHost() { return flightDisplay.get(); }
FlexibleFont* Context::getFlexibleFont() { return panelManager->getFlexibleFont(); }
IMessages& Context::getMessages() { return panelManager->getMessages(); }
void Context::OnSensorChanged() { panelManager->OnSensorChanged(); }
void Context::showManual(const std::string& page) { panelManager->showManual(page); }
void Context::showPlaybackGUI() {
  if (IMenuBar* menuBar = panelManager->getMenuBar()) menuBar->showPlaybackGUI();
}
std::unique_ptr<IMenuBar> Context::createMenuBar(bool colouredButtons) {
  return std::make_unique<Menu>(*this, *this, colouredButtons);
}
Skin& Context::getSkin() { return *systemManager->getSkin(); }

std::string Context::getPath(const std::string& relativePath) {
  return systemManager->getAbsolutePath(relativePath);
}

void Context::endFrame() {
  // Saved before endScene() presents the frame, after which the buffer may no longer hold it.
  // Taking the request clears it, so that the next frame isn't saved too.
  if (eventReceiver->takeScreenshotRequest()) saveScreenshot(getPath("Screenshots/"), driver);
  driver->endScene();
  eventReceiver->OnFrameShown();
}

ScreenState Context::yieldAndUpdate() {
  // assertExists() can lead here during the first start, before load() has made the remote calls
  // and the image loader.
  if (remoteCalls) remoteCalls->client.update();
  if (imageLoader) imageLoader->update();
  pacer.wait();
  // Must come before the size is read below, since it may change that size.
  keepScreenUsable(driver);
  if (screenChange.watch(driver->getScreenSize(), getSecs())) writeLog("screen change detected\n");
  if (!screenChange.isPending()) return SCREEN_UNCHANGED;
  // A locked or still changing size stays pending. Later calls check it again, and the first one
  // that finds no lock and a stable size applies it.
  if (isResizeLocked() || !screenChange.isStable(getSecs())) return SCREEN_CHANGE_PENDING;
  // Marked as done before it is applied, so that a callback that comes back to this method doesn't
  // start the same change again.
  screenChange.done();
  applyScreenChange();
  return SCREEN_CHANGED;
}

void Context::applyScreenChange() {
  // Computed first, because the skin, the callbacks and the panels are told next and may ask
  // getScreen() for the new values.
  screen = calculateScreenDependentParams(driver->getScreenSize());
  writeLog("processing screen change\n");
  StdProgressCallback(device).nextStep();
  getSkin().OnScreenChanged();
  resizeCallbacks.callAll();
  IniFile config(getPath("data/config.ini"));
  panelManager->OnScreenChanged(&config);
  // Null if the size changes during the first start. Otherwise all input methods are made anew, as
  // the keyboard layouts depend on whether the screen is upright, and references from
  // getInputSystem() become invalid.
  if (inputSystem) createInputSystem(config);
  if (sensorManager) sensorManager->OnScreenChanged();
}

void Context::gotoURL(const std::string& url) {
  if (openUrl(url)) return;
  writeLog("Can't open " + url + "\n");
  constexpr int milliseconds = 10000;
  getMessages().setMessage(this, "No program here opens " + url, IMessages::MC_GREY, milliseconds);
}

void Context::showDetails(int element) {
  if (const std::optional<int> target = runDetailsPage(*this, element)) requestNewProcedure(target);
}

void Context::openWebMap(const ChartPosition& position) {
  std::ostringstream place;
  // These are significant digits, not decimals: 123.4567891 becomes 123.456789. The default of six
  // would give 123.457, which can be some twenty metres away.
  place << std::setprecision(9) << position.latitude << ',' << position.longitude;
  gotoURL("https://www.google.com/maps/place/" + place.str() + "/@" + place.str() + ",14z");
}

void Context::assertExists(const std::string& path) {
  std::error_code ignored;
  // If the lookup itself fails, exists() returns false instead of throwing, so a path that can't
  // be reached counts as missing.
  if (std::filesystem::exists(path, ignored)) return;
  const std::string text = "File does not exist: " + path;
  writeLog(text + "\n");
  yieldAndUpdate();
  showUntilClosed(convertUtf8ToWString(text));
  // The caller can't go on without the file, so nothing can be deleted in order.
  std::_Exit(EXIT_FAILURE);
}

void Context::showUntilClosed(const std::wstring& text) {
  // Draws the text about ten times a second, so that it reappears after the window was covered or
  // resized.
  constexpr unsigned redrawMilliseconds = 100;
  while (showState(device, text.c_str())) delay(redrawMilliseconds);
}
