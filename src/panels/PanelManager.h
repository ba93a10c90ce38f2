#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/ini/IniFile.h"
#include "core/math/ChartPosition.h"
#include "engine/Engine.h"
#include "panels/IMenuBar.h"
#include "panels/IPanelFactory.h"
#include "panels/PanelMessages.h"
#include "panels/manager/InstrumentOverlays.h"
#include "panels/manager/LoadPanels.h"
#include "panels/manager/PanelFont.h"
#include "panels/manager/PanelInput.h"
#include "panels/manager/PanelPages.h"
#include "panels/manager/PanelSettings.h"
#include "panels/manager/SharedRenderTargets.h"

class IPanelContext;
class IProgressCallback;

// All that the pilot sees below and beside the menu bar: the panels on their pages, the messages, the
// program's font. Main thread only.
class PanelManager {
 public:
  PanelManager(IPanelContext* context, FlexibleFontManager* fonts);
  ~PanelManager();
  PanelManager(const PanelManager&) = delete;
  PanelManager& operator=(const PanelManager&) = delete;

  // Layouts store a kind by its place in the order of registration. A section whose kind is unknown stays in
  // the configuration, and its place on the page stays empty.
  void addPanelFactory(std::unique_ptr<IPanelFactory> factory) { factories.push_back(std::move(factory)); }
  const PanelFactories& getPanelFactories() const { return factories; }

  // Builds the menu bar and the panels of the screen's orientation, in place of the present ones. Without a
  // callback a message asks the pilot to wait. A panel or the menu must not call this, since it deletes them:
  // they call requestReload.
  void loadPanelSettingsFromIni(IniFile* config, IProgressCallback* progress, bool loadFont);
  // Loads the panels and the font anew, and stays on the current page.
  void rebuild(IniFile* config);
  void loadFontSettingsFromIni(IniFile* config);
  void unload();
  void OnScreenChanged(IniFile* config);
  // Builds everything anew from the saved configuration at the start of the next frame, and stays on the
  // current page. So a panel can call this, though the reload deletes it.
  void requestReload() { isReloadRequested = true; }
  // Carries out a requested reload. Called by the frame loop, while no code of a panel runs.
  void carryOutRequests();

  // Stores the panels' present settings. Then `change` is called for each section of the configuration (the
  // unnamed one included) in which every key of `conditions` has the value given there; a missing key counts
  // as empty. So one panel's settings can be copied to others. With `reload` the panels are built anew from
  // the result in the next frame. False when nothing could be stored.
  using Conditions = std::vector<std::pair<std::string, std::string>>;
  using ChangeSection = std::function<void(IniFile*, const std::string& section)>;
  bool applyToConfiguration(const Conditions& conditions, const ChangeSection& change, bool reload);
  bool applyToConfiguration() {
    return applyToConfiguration(
        {}, [](IniFile*, const std::string&) {}, false);
  }

  void nextPage() { turnPage(1); }
  void previousPage() { turnPage(-1); }
  int getCurrentPage() const { return pages.getCurrentPage(); }
  // The part of the screen that panels can fill.
  PanelArea getArea() const;
  // Gives the range of rows that no other panel covers at column `x` of this panel. Where covered rows split
  // it, gives the larger part.
  void getFreeRows(int& top, int& bottom, const IPanel* panel, int x) const {
    pages.getFreeRows(top, bottom, panel, x);
  }

  // Render is called before the engine draws its GUI elements, RenderAfterGUI after that.
  void Render();
  void renderMenuPreviews();
  void RenderAfterGUI();
  // Draws a small picture of the page that lies `offset` pages ahead.
  void renderPagePreview(const irr::core::recti& target, int offset);
  // Lines along the panel's edges, except where it ends at the screen's edge or the menu bar.
  void drawPanelSeparator(const irr::core::recti& viewport, irr::video::SColor colour);

  void processEvent(const irr::SEvent& event);
  // Keeps mouse and touch from the panels.
  void setLock(bool lock) { input.setLock(lock); }
  // While a dialog waits for its answer, input reaches nothing but the messages. Dialogs may be nested: each
  // calls both functions.
  void beginModal() { ++modalDepth; }
  void endModal() { --modalDepth; }

  // Opens a page of the manual over all panels, and waits until the pilot has closed it.
  void showManual(const std::string& page);
  bool isManualVisible() const { return isManualShown; }

  // A panel that a dialog shows in place of the pages: it gets the panels' news too. Null when the dialog
  // closes.
  void setPanelInDialog(IPanel* panel) { panelInDialog = panel; }

  // The panel that covers the whole screen, or null. Turning the page ends it.
  void setFullScreenPanel(IPanel* panel);
  IPanel* getFullScreenPanel() const { return fullScreenPanel; }
  // A place that one panel points out to the others; null for none.
  void setInterestingPoint(const ChartPosition* position);
  const ChartPosition* getInterestingPoint() const { return interestingPoint ? &*interestingPoint : nullptr; }
  // The pilot's lock against changes by a stray finger. Code that reacts to a finger with such a change
  // checks it first.
  void setAccidentalChangeLock(bool lock) { isChangeLocked = lock; }
  bool isAccidentalChangeLocked() const { return isChangeLocked; }

  PanelMessages& getMessages() { return messages; }
  InstrumentOverlays& getOverlays() { return overlays; }
  SharedRenderTargets& getRenderTargets() { return renderTargets; }
  // Null while no font could be loaded.
  FlexibleFont* getFlexibleFont() const { return font.get(); }
  // Null before the first load, and in a program without a menu bar.
  IMenuBar* getMenuBar() const { return menuBar.get(); }

  bool isFrameRateShown() const { return settings.isFrameRateShown; }
  int getTerrainDetailLevel() const { return settings.terrainDetailLevel; }  // 0 to 2
  bool isIrrelevantAirspace(const std::string& category) const {
    return settings.irrelevantAirspaces.contains(category);
  }

  // News for every panel, also for those on other pages.
  void OnChartChanged() { tellPanels(&IPanel::OnChartChanged); }
  void OnChartStyleChanged() { tellPanels(&IPanel::OnChartStyleChanged); }
  void OnProcedureChanged();
  void OnProcedureMeshDelete() { tellPanels(&IPanel::OnProcedureMeshDelete); }
  void OnProcedureMeshExchanged() { tellPanels(&IPanel::OnProcedureMeshExchanged); }
  void OnTerrainMeshDelete() { tellPanels(&IPanel::OnTerrainMeshDelete); }
  void OnTerrainMeshExchanged() { tellPanels(&IPanel::OnTerrainMeshExchanged); }
  void OnWideTerrainMeshDelete() { tellPanels(&IPanel::OnWideTerrainMeshDelete); }
  void OnWideTerrainMeshExchanged() { tellPanels(&IPanel::OnWideTerrainMeshExchanged); }
  void OnFISDataChanged(bool changed) { tellPanels(&IPanel::OnFISDataChanged, changed); }
  void applyFlyingProfile(IPanel::FlyingProfile chosen) { tellPanels(&IPanel::applyFlyingProfile, chosen); }
  void hideAllPanelGUI() { tellPanels(&IPanel::OnHideGUI); }
  // Tells the menu bar.
  void OnSensorChanged();

 private:
  template <class... Arguments>
  void tellPanels(void (IPanel::*news)(Arguments...), Arguments... arguments) {
    for (const PanelPages::Entry& entry : pages.getAll()) (entry.panel.get()->*news)(arguments...);
    if (panelInDialog) (panelInDialog->*news)(arguments...);
  }
  void turnPage(int offset);
  void renderPanel(IPanel& panel, const irr::core::recti& viewport);
  void renderMessages();
  void offerToPanels(const irr::SEvent& event);

  IPanelContext* context;
  PanelFactories factories;
  PanelSettings settings;
  PanelFont font;
  PanelMessages messages;
  InstrumentOverlays overlays;
  SharedRenderTargets renderTargets;
  PanelInput input;
  std::unique_ptr<IMenuBar> menuBar;
  PanelPages pages;
  IniFile layout;  // the configuration that the panels were made from; previews read it

  IPanel* fullScreenPanel = nullptr;  // owned by `pages`
  IPanel* panelInDialog = nullptr;
  std::optional<ChartPosition> interestingPoint;
  bool isChangeLocked = false;
  bool isManualShown = false;
  int modalDepth = 0;
  bool isLoaded = false;
  bool isReloadRequested = false;
};
