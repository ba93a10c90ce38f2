#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/math/ChartPosition.h"
#include "engine/Engine.h"
#include "panels/IPanel.h"
#include "panels/IPanelFactory.h"

class FlexibleFont;
class FlexibleFontManager;
class IMenuBar;
class IPanelContext;
class IProgressCallback;
class IniFile;
class PanelMessages;
class SharedRenderTargets;

// The door to all that the pilot sees below and beside the menu bar: the panels on their pages, the messages,
// the program's font. Main thread only.
class PanelManager {
 public:
  PanelManager(IPanelContext* context, FlexibleFontManager* fonts);
  ~PanelManager();
  PanelManager(const PanelManager&) = delete;
  PanelManager& operator=(const PanelManager&) = delete;

  // The order of registration is stored in the configuration. A kind that isn't built yet is registered as
  // null: its sections stay in the configuration, and its places on the pages stay empty.
  void addPanelFactory(std::unique_ptr<IPanelFactory> factory);
  const std::vector<std::unique_ptr<IPanelFactory>>& getPanelFactories() const;

  // Builds the menu bar and the panels of the screen's orientation, in place of those that are there. Never
  // from a panel's or the menu's own code: that asks for a reload.
  void loadPanelSettingsFromIni(IniFile* config, IProgressCallback* progress, bool startUp, bool loadFont);
  void loadFontSettingsFromIni(IniFile* config);
  void unload();
  void OnScreenChanged(IniFile* config);
  // Builds everything anew from the saved configuration, on the same page, at the start of the next frame:
  // whoever asks may be deleted by it.
  void requestReload();
  // The frame loop's, while no code of a panel runs.
  void carryOutRequests();

  void nextPage();
  void previousPage();
  int getCurrentPage() const;
  // The rows of the panel that later panels of its page leave free at that column; the larger part of them
  // where the panel is split.
  void getYOverlapFreeBoundaries(int& top, int& bottom, const IPanel* panel, int x) const;

  // Before the engine's GUI is drawn, and after it.
  void Render();
  void renderInMenuPreview();
  void RenderAfterGUI();
  // A small picture of the page that lies so many pages ahead.
  void renderPagePreview(const irr::core::recti& target, int offset);
  // Lines along the panel's edges, except where it ends at the screen's edge or the menu bar.
  void drawPanelSeperator(const irr::core::recti& viewport, irr::video::SColor colour);

  void processEvent(const irr::SEvent& event);
  // Keeps mouse and touch from the panels.
  void setLock(bool lock);

  // Null without one, and after each turn of the page.
  void setFullScreenPanel(IPanel* panel);
  IPanel* getFullScreenPanel() const;
  // A place that one panel points out to the others; null for none.
  void setInterestingPoint(const ChartPosition* position);
  const ChartPosition* getInterestingPoint() const;
  // The pilot's lock against changes by a stray finger. Whoever could make them asks for it.
  void setAccidentalChangeLock(bool lock);
  bool isAccidentalChangeLocked() const;

  PanelMessages& getMessages();
  SharedRenderTargets& getRenderTargets();
  // Null while no font could be loaded.
  FlexibleFont* getFlexibleFont() const;
  // The menu bar; null before the first load and where there is none.
  IMenuBar* getMenuBar() const;

  bool isFrameRateShown() const;
  int getTerrainDetailLevel() const;  // 0 to 2
  bool isIrrelevantAirspace(const std::string& category) const;

  // News for every panel, also for those on other pages.
  void OnChartChanged();
  void OnChartStyleChanged();
  void OnProcedureChanged();
  void OnProcedureNodesDelete();
  void OnProcedureMeshExchanged();
  void OnTerrainNodesDelete();
  void OnTerrainMeshExchanged();
  void OnWideTerrainNodesDelete();
  void OnWideTerrainMeshExchanged();
  void OnFISDataChanged(bool changed);
  void applyOptimizedSettings(IPanel::OptimizedSettings settings);
  void hideAllPanelGUI();
  // For the menu bar.
  void OnSensorChanged();
};
