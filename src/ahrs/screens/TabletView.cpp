/*
 * Draws a 3D model of the tablet over a flat cockpit picture, turned by the installation angles.
 * render() fits the picture into its place, limits drawing to it and keeps the driver's
 * transforms, which drawTablet() replaces, so that it can put them back.
 */
#include "ahrs/screens/TabletView.h"

#include "ahrs/InstallationAngles.h"
#include "core/math/Rectangles.h"
#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/ClippedViewPort.h"
#include "gui/draw/Drawer2D.h"

using irr::core::matrix4;
using namespace irr::video;

static constexpr float shape = 4.0f / 3;

TabletView::TabletView(ICommonAppContext& context)
    : context(context),
      driver(context.getIrrlichtDevice()->getVideoDriver()),
      cockpit(getPictureTexture(context, "media/cockpit.png")),
      tablet(context.getIrrlichtDevice()->getSceneManager()->getMesh(
          context.getPath("media/tablet.b3d").c_str())) {}

void TabletView::render(const irr::core::recti& place, const InstallationAngles& angles) const {
  // A place of 800 by 400 gives a picture of about 533 by 400.
  const irr::core::recti picture = fitRatio(place, shape);
  context.getDrawer()->draw(cockpit, picture);
  const ClippedViewPort viewPort(driver, &picture);
  // Without the model, the cockpit picture alone is shown.
  if (!tablet || viewPort.isEmpty()) return;

  // Saved because whatever is drawn next would otherwise inherit the tablet's camera.
  const matrix4 projection = driver->getTransform(ETS_PROJECTION), view = driver->getTransform(ETS_VIEW),
                world = driver->getTransform(ETS_WORLD);
  drawTablet(angles);
  driver->setTransform(ETS_PROJECTION, projection);
  driver->setTransform(ETS_VIEW, view);
  driver->setTransform(ETS_WORLD, world);
}

// From the pilot's seat, so near that a few degrees of pitch or yaw show in the perspective.
void TabletView::drawTablet(const InstallationAngles& angles) const {
  constexpr float distance = 5, fieldOfView = 72 / degreesPerRadian;
  // Has the same shape as the picture, or the tablet would look stretched. What is drawn lies
  // between depths 1 and 10, with the tablet's origin at 5.
  driver->setTransform(ETS_PROJECTION,
                       matrix4().buildProjectionMatrixPerspectiveFovLH(fieldOfView, shape, 1, 2 * distance));
  driver->setTransform(ETS_VIEW, matrix4().setTranslation({0, 0, distance}));
  driver->setTransform(ETS_WORLD, toEngineMatrix(angles.toMatrix()));
  // Forgets the depths of earlier drawing, which could hide the tablet. The second clearing keeps
  // the tablet from hiding what comes later.
  driver->clearZBuffer();
  for (irr::u32 i = 0; i < tablet->getMeshBufferCount(); ++i) {
    // A copy, so that turning off the lighting doesn't alter the model's own material.
    SMaterial material = tablet->getMeshBuffer(i)->getMaterial();
    material.Lighting = false;
    driver->setMaterial(material);
    driver->drawMeshBuffer(tablet->getMeshBuffer(i));
  }
  driver->clearZBuffer();
}
