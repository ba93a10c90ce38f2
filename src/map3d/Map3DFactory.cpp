#include "map3d/Map3DFactory.h"

#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "map3d/Map3D.h"
#include "planning/IPlanningContext.h"

static constexpr const wchar_t* form =
    L"useSkyBox,Skybox,1,BOOLEAN;"
    L"renderSpeedBar,Render SpeedBar,1,BOOLEAN;"
    L"renderAltBar,Render AltitudeBar,1,BOOLEAN;"
    L"renderVSpeedBar,Render VerticalSpeedBar,1,BOOLEAN;"
    L"renderTrackBar,Render Track/BearingBar,1,BOOLEAN;"
    L"pfdVertRatio,Aspect Ratio of vertical PFD bars: ,0.3,DOUBLE;"
    L"speedRange,Speedrange of the SpeedBar [Knots]:,40,INT;"
    L"altRange,Altituderange of the AltitudeBar [feet]:,400,INT;"
    L"vSpeedRange,Verical Speedrange of the Vertical SpeedBar [feet/min]: ,400,INT;"
    L"trackRange,Range in degrees of the Track/BearingBar: ,40,INT;"
    L"terrain,Terrain & Obstacles,1,BOOLEAN;"
    L"lowObstacles,Low Obstacles,0,BOOLEAN;"
    L"privateAirports,Private Airports,0,BOOLEAN;"
    L"heliports,Heliports,0,BOOLEAN;"
    L"lowIFR,Low IFR Fixes,1,BOOLEAN;"
    L"highIFR,High IFR Fixes,0,BOOLEAN;"
    L"standAlone,standalone Fixes,0,BOOLEAN;"
    L"glider,Render UL/Gliderports,0,BOOLEAN;"
    L"closed,Render Closed Airports,0,BOOLEAN;"
    L"renderBank,Render bank angle / lateral acceleration,1,BOOLEAN;"
    L"renderTrueMagHeading,Render True/Mag. Heading,0,BOOLEAN;"
    L"renderTrueAirspeed,Render True Airspeed (if available),1,BOOLEAN;";

Map3DFactory::Map3DFactory(IPlanningContext& context)
    : FormPanelFactory(&context, Map3D::kindName, form), planning(context) {}

std::unique_ptr<IPanel> Map3DFactory::Create() { return std::make_unique<Map3D>(planning, settings); }

void Map3DFactory::renderPreview(irr::core::recti rectangle) {
  if (irr::video::ITexture* preview = getPictureTexture(*context, "media/map3d_preview.png"))
    context->getDrawer()->draw(preview, rectangle);
}
