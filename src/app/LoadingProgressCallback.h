#pragma once

#include <string>

#include "core/IProgressCallback.h"
#include "engine/Engine.h"

// The screen that the pilot sees while the program starts: a picture, a bar and two hints.
// No frame loop runs yet, so each step draws a whole frame at once.
class LoadingProgressCallback : public IProgressCallback {
 public:
  // `step` is each step's share of the whole. The picture stays its owner's; without one nothing is ever
  // drawn.
  LoadingProgressCallback(irr::IrrlichtDevice* device, irr::video::ITexture* picture, float step);

  void nextStep() override;
  // The last step: it fills the bar, however many there were before.
  void finish();
  void drawLoadingScreen();

 private:
  void drawPicture(const irr::core::recti& place);
  // Centred in the area, in as many lines as its width asks for.
  void drawHints(const irr::core::recti& area);

  irr::IrrlichtDevice* device;
  irr::video::ITexture* picture;
  float step;
  float progress = 0;
  std::wstring tip;
};
