/*
 * Fetches one picture when the factory is made, and draws it into the rectangle given for each
 * preview.
 */
#include "panels/PicturePanelFactory.h"

#include <utility>

#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "panels/IPanelContext.h"

PicturePanelFactory::PicturePanelFactory(IPanelContext* context, const std::string& previewPath,
                                         std::string name)
    : context(context), name(std::move(name)), preview(getPictureTexture(*context, previewPath)) {}

void PicturePanelFactory::renderPreview(irr::core::recti rectangle) {
  // Without a picture the rectangle is left as it is.
  if (preview) context->getDrawer()->draw(preview, rectangle);
}
