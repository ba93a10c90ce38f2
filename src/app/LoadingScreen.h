#pragma once

#include <string>

#include "core/IProgressCallback.h"
#include "engine/Engine.h"

// The screen that the pilot sees while the program starts: a picture, a bar and two hints.
// No frame loop runs yet, so each step draws a whole frame at once.
class LoadingScreen : public IProgressCallback {
 public:
  // `step` is each step's share of the whole start. `picture` must outlive this object; if it is null,
  // nothing is drawn.
  LoadingScreen(irr::IrrlichtDevice* device, irr::video::ITexture* picture, float step);

  void nextStep() override;
  // The last step. It fills the bar, however many steps there were before.
  void finish();
  void drawLoadingScreen();

 private:
  void drawPicture(const irr::core::recti& place);
  // Draws the hints centred in the area, with as many lines as its width requires.
  void drawHints(const irr::core::recti& area);

  irr::IrrlichtDevice* device;
  irr::video::ITexture* picture;
  float step;
  float progress = 0;
  std::wstring tip;
};
