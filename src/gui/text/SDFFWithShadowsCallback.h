#pragma once

#include "gui/text/SDFFCallback.h"

// The same for the text shader with a drop shadow.
class SDFFWithShadowsCallback : public SDFFCallback {
 public:
  using SDFFCallback::SDFFCallback;
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32 userData) override;
};
