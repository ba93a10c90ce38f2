#include "dialogs/ProgressWindow.h"

#include <algorithm>

#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/Skin.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;

ProgressWindow::ProgressWindow(ICommonAppContext& context, std::function<Progress()> getProgress)
    : context(context), getProgress(std::move(getProgress)) {}

bool ProgressWindow::run() {
  do build();
  while (ModalLoop(&context, ModalLoop::ALLOW_RESIZE).run(*this) == ModalLoop::SCREEN_RESIZED);
  window.reset();
  return progress.isFinished;
}

// Places the window in the lower half of the screen, below airspeed and attitude, with two lines of text, the
// bar and the button.
void ProgressWindow::build() {
  irr::gui::IGUIEnvironment* gui = context.getIrrlichtDevice()->getGUIEnvironment();
  const ScreenParameters& screen = context.getScreen();
  const int unit = screen.recommendedButtonHeight, margin = unit / 2;
  const irr::core::dimension2di size(std::min(screen.screenWidth, 16 * unit), 5 * unit);
  const irr::core::vector2di corner((screen.screenWidth - size.Width) / 2, screen.screenHeight - 7 * unit);
  window.reset();
  window.emplace(gui, addPlainWindow(gui, recti(corner, size), true));

  const int right = size.Width - margin, buttonWidth = screen.recommendedButtonWidth;
  text = gui->addStaticText(progress.text.c_str(), recti(margin, 0, right, 5 * margin), false, true,
                            getWindow());
  text->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  bar = recti(margin, 5 * margin, right, 6 * margin) + corner;
  const recti buttonPlace({(size.Width - buttonWidth) / 2, 7 * margin},
                          irr::core::dimension2di(buttonWidth, unit));
  cancel = gui->addButton(buttonPlace, getWindow(), context.getSkin().getButtonStyle("redNormal"), L"Cancel");
}

void ProgressWindow::processEvent(const irr::SEvent& event) { isCancelled |= isClickOn(cancel, event); }

void ProgressWindow::update() {
  progress = getProgress();
  if (progress.text != text->getText()) text->setText(progress.text.c_str());
}

void ProgressWindow::render() {
  drawLoadingBar(context.getIrrlichtDevice(), irr::video::SColor(0xC8FFFFFF), bar,
                 irr::f32(progress.fraction));
}
