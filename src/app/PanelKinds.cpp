/*
 * Gives the panel manager a factory for each kind of panel, from dials and readouts to maps and
 * checklists. Each factory receives the context and is handed over as a unique_ptr, so nothing is
 * kept here. The order of the calls is part of the format of stored configurations, not a matter
 * of taste.
 */
#include "app/PanelKinds.h"

#include "app/Context.h"
#include "infopanels/checklists/CheckListPanelFactory.h"
#include "infopanels/details/DetailsPanelFactory.h"
#include "infopanels/glide/GlideInfoPanelFactory.h"
#include "infopanels/glide/GliderPanelFactory.h"
#include "infopanels/side/SideViewPanelFactory.h"
#include "map2d/Map2DFactory.h"
#include "map3d/Map3DFactory.h"
#include "panels/PanelManager.h"
#include "panels/dials/AltimeterFactory.h"
#include "panels/dials/AttitudeIndicatorFactory.h"
#include "panels/dials/CompassFactory.h"
#include "panels/dials/GMeterFactory.h"
#include "panels/dials/SlipIndicatorFactory.h"
#include "panels/dials/TurnRateIndicatorFactory.h"
#include "panels/dials/VerticalSpeedIndicatorFactory.h"
#include "panels/dials/speed/SpeedIndicatorFactory.h"
#include "panels/readouts/BatteryPanelFactory.h"
#include "panels/readouts/ReadoutPanelFactory.h"
#include "panels/readouts/WarningLampFactory.h"

// Configurations store a kind's place in this list: add new kinds only at its end.
void addPanelKinds(Context& context) {
  // If the turn rate indicator were taken out, for instance, the 2D map would move from the third
  // place to the second, and a configuration that stored the third would get the 3D map. Sorting
  // the lines by topic would do the same kind of harm, so related dials stay apart.
  PanelManager& panels = context.getPanelManager();
  panels.addPanelFactory(std::make_unique<AttitudeIndicatorFactory>(&context));
  panels.addPanelFactory(std::make_unique<TurnRateIndicatorFactory>(&context));
  panels.addPanelFactory(std::make_unique<Map2DFactory>(context));
  panels.addPanelFactory(std::make_unique<Map3DFactory>(context));
  panels.addPanelFactory(std::make_unique<AltimeterFactory>(&context));
  panels.addPanelFactory(std::make_unique<CompassFactory>(&context));
  panels.addPanelFactory(std::make_unique<ReadoutPanelFactory>(&context));
  panels.addPanelFactory(std::make_unique<WarningLampFactory>(&context));
  panels.addPanelFactory(std::make_unique<VerticalSpeedIndicatorFactory>(&context));
  panels.addPanelFactory(std::make_unique<SpeedIndicatorFactory>(&context));
  panels.addPanelFactory(std::make_unique<SlipIndicatorFactory>(&context));
  panels.addPanelFactory(std::make_unique<GMeterFactory>(&context));
  panels.addPanelFactory(std::make_unique<BatteryPanelFactory>(&context));
  panels.addPanelFactory(std::make_unique<CheckListPanelFactory>(&context));
  panels.addPanelFactory(std::make_unique<GliderPanelFactory>(&context));
  panels.addPanelFactory(std::make_unique<DetailsPanelFactory>(&context));
  panels.addPanelFactory(std::make_unique<SideViewPanelFactory>(&context));
  // This is the eighteenth kind. The next one goes below this line.
  panels.addPanelFactory(std::make_unique<GlideInfoPanelFactory>(&context));
}
