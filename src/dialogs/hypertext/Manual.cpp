#include "dialogs/hypertext/Manual.h"

#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;

Manual::Manual(ICommonAppContext* context)
    : context(context),
      window(getGUI(*context), addPlainWindow(getGUI(*context), getScreenArea(*context), true)) {
  constexpr int gap = 10;
  constexpr double shareOfNavigationButton = 0.3;
  const recti screen = getScreenArea(*context);
  const int width = screen.getWidth(), bottom = screen.getHeight() - gap;
  const int buttonWidth = context->getRecommendedButtonWidth(),
            buttonHeight = context->getRecommendedButtonHeight();
  backButton = getGUI(*context)->addButton(
      recti((width - buttonWidth) / 2, bottom - buttonHeight, (width + buttonWidth) / 2, bottom),
      window.get(), -1, L"Ok");
  viewer = engine::adopt(new HypertextElement(
      context->getIrrlichtDevice(), recti(gap, gap, width - gap, bottom - buttonHeight - gap),
      {int(width * shareOfNavigationButton), buttonHeight}, context->getPath("media/doc"), window.get()));
}

void Manual::show(const std::string& page) {
  viewer->setFlexibleFont(context->getFlexibleFont());
  viewer->gotoFile(page);
  getGUI(*context)->setFocus(window.get());
  ModalLoop(context).run(*this);
}

void Manual::processEvent(const irr::SEvent& event) {
  if (isBackKey(event) || isClickOn(backButton, event)) window->setVisible(false);
}
