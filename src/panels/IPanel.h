#pragma once

#include <string>

#include "engine/Engine.h"
#include "terrain/requests/ITerrainImageReceiver.h"

class IPanelFactory;
class IniFile;

// A rectangle of the screen that shows something of its own. The panel manager owns it, draws it and hands it
// input and news; a panel overrides the news that concern it.
class IPanel : public ITerrainImageReceiver {
 public:
  // The pilot's kind of flying, to which panels fit their layers.
  enum FlyingProfile { DEFAULT = 0, GLIDER = 1, VFR = 2, IFR = 3, IFR_HIGH = 4 };

  // Draws the panel into the viewport, between beginScene and endScene. Leaves the driver's viewport on the
  // whole screen.
  virtual void render(irr::core::recti viewport) = 0;
  // False when the panel used the event, so that nobody below it gets it.
  virtual bool processEvent(const irr::SEvent&) { return true; }
  virtual std::string getName() const = 0;
  // Whether the whole panel shows a speed or a height, which no message may hide. A panel that shows such a
  // value among other things reports only the value's place, with PanelMessages::keepInSight.
  virtual bool isVital() const { return false; }

  // Sent to every panel, also to those on other pages.
  virtual void OnPageChange() {}
  virtual void OnHideGUI() {}  // put away all GUI elements that the panel has opened
  virtual void OnChartChanged() {}
  virtual void OnChartStyleChanged() {}
  virtual void OnProcedureChanged() {}
  virtual void OnFISDataChanged(bool) {}
  virtual void applyFlyingProfile(FlyingProfile) {}
  // The terrain and the course corridor replace their meshes: the first call of each pair comes before the
  // old mesh is given up, the second when the new one is there.
  virtual void OnTerrainMeshDelete() {}
  virtual void OnTerrainMeshExchanged() {}
  virtual void OnWideTerrainMeshDelete() {}
  virtual void OnWideTerrainMeshExchanged() {}
  virtual void OnProcedureMeshDelete() {}
  virtual void OnProcedureMeshExchanged() {}
  // Writes what the pilot changed on the panel into its section of the configuration.
  virtual void applyCurrentConfiguration(IniFile*, const std::string& /*section*/) {}

  // The factory that made the panel, and that draws its preview; null for panels outside the layout.
  IPanelFactory* getFactory() const { return factory; }
  void setFactory(IPanelFactory* maker) { factory = maker; }

 private:
  IPanelFactory* factory = nullptr;
};
