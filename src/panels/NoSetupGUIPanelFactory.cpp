/*
 * Asks for a picture once, when the factory is made, and draws it as the preview of its panel
 * kind; without a picture the preview draws nothing.
 */
#include "panels/NoSetupGUIPanelFactory.h"

#include <utility>

#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "panels/IPanelContext.h"

NoSetupGUIPanelFactory::NoSetupGUIPanelFactory(IPanelContext* context, const std::string& previewPath,
                                               std::string name)
    : context(context), name(std::move(name)), preview(getPictureTexture(*context, previewPath)) {}

void NoSetupGUIPanelFactory::renderPreview(irr::core::recti rectangle) {
  if (preview) context->getDrawer()->draw(preview, rectangle);
}
