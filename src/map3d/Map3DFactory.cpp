/*
 * Describes the 3D view's setup form and makes the panels. The form's text goes to the base class;
 * the values come back through a configuration section, which the factory reads into its settings
 * and copies into each new panel.
 */
#include "map3d/Map3DFactory.h"

#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "map3d/Map3D.h"
#include "planning/IPlanningContext.h"

// Each entry holds a key, a caption, a default and a type. The keys must be spelt as in
// Map3DSettings::read: under another name a switch would count as off, and a size would keep its
// built-in default.
static constexpr const wchar_t* form =
    L"useSkyBox,Skybox,1,BOOLEAN;"
    L"renderSpeedBar,Render speed bar,1,BOOLEAN;"
    L"renderAltBar,Render altitude bar,1,BOOLEAN;"
    L"renderVSpeedBar,Render vertical speed bar,1,BOOLEAN;"
    L"renderTrackBar,Render track/bearing bar,1,BOOLEAN;"
    L"pfdVertRatio,Aspect Ratio of vertical PFD bars: ,0.3,DOUBLE;"
    L"speedRange,Speed range of the speed bar [knots]:,40,INT;"
    L"altRange,Altitude range of the altitude bar [feet]:,400,INT;"
    L"vSpeedRange,Range of the vertical speed bar [feet/min]: ,400,INT;"
    L"trackRange,Range in degrees of the track/bearing bar: ,40,INT;"
    L"terrain,Terrain & Obstacles,1,BOOLEAN;"
    L"lowObstacles,Low Obstacles,0,BOOLEAN;"
    L"privateAirports,Private Airports,0,BOOLEAN;"
    L"heliports,Heliports,0,BOOLEAN;"
    L"lowIFR,Low IFR Fixes,1,BOOLEAN;"
    L"highIFR,High IFR Fixes,0,BOOLEAN;"
    L"standAlone,Stand-alone Fixes,0,BOOLEAN;"
    L"glider,Render UL/Gliderports,0,BOOLEAN;"
    L"closed,Render Closed Airports,0,BOOLEAN;"
    L"renderBank,Render bank angle / lateral acceleration,1,BOOLEAN;"
    L"renderTrueMagHeading,Render True/Mag. Heading,0,BOOLEAN;"
    L"renderTrueAirspeed,Render True Airspeed (if available),1,BOOLEAN;";

// The base class gets the context as a pointer; `planning` keeps it as the interface that Map3D's
// constructor asks for.
Map3DFactory::Map3DFactory(IPlanningContext& context)
    : FormPanelFactory(&context, Map3D::kindName, form), planning(context) {}

std::unique_ptr<IPanel> Map3DFactory::Create() { return std::make_unique<Map3D>(planning, settings); }

// Without the picture, nothing is drawn.
void Map3DFactory::renderPreview(irr::core::recti rectangle) {
  if (irr::video::ITexture* preview = getPictureTexture(*context, "media/map3d_preview.png"))
    context->getDrawer()->draw(preview, rectangle);
}
