#pragma once

#include "gui/text/SDFFCallback.h"

// Hands the parameters to the text shader that also draws a shadow.
class SDFFWithShadowsCallback : public SDFFCallback {
 public:
  using SDFFCallback::SDFFCallback;
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;
};
