#pragma once

#include "map3d/Map3DSettings.h"
#include "map3d/controls/ViewButtons.h"
#include "map3d/controls/ViewGestures.h"
#include "map3d/controls/ViewPoint.h"
#include "map3d/pfd/Canvas.h"
#include "map3d/pfd/SteadyValue.h"
#include "map3d/scene/Scene.h"
#include "panels/IPanel.h"

class IPlanningContext;
class Instruments;

// Synthetic vision: the land ahead as seen from the cockpit, with the flight instruments on tapes over it. It
// draws directly through the driver and adds nothing to the engine's scene, so several views can't disturb
// each other.
class Map3D : public IPanel {
 public:
  static constexpr const char* kindName = "3D-Map";

  Map3D(IPlanningContext& context, const Map3DSettings& settings);

  void render(irr::core::recti viewport) override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return kindName; }

  void OnPageChange() override { OnHideGUI(); }
  void OnHideGUI() override;
  void applyFlyingProfile(FlyingProfile profile) override;
  void applyCurrentConfiguration(IniFile* config, const std::string& section) override;

 private:
  void keepInSight(const Instruments& instruments) const;
  void processMouse(const irr::SEvent::SMouseInput& mouse);
  bool isOtherGUIInUse() const;
  bool press(ViewButtons::Button button);
  void editOptions();

  IPlanningContext& context;
  Map3DSettings settings;  // the layers are those shown now
  Layers3D configuredLayers;
  irr::core::recti place;  // the panel's place in the last frame

  ViewPoint viewPoint;
  ViewGestures gestures{viewPoint};
  ViewButtons buttons;
  Canvas canvas;
  Scene scene;
  SteadyValue turnRate;
};
