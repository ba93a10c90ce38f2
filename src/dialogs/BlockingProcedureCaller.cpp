/*
 * Makes a remote call look like a plain function call. A modal window registers itself as the
 * receiver of the answer, and the modal loop keeps the program's frames running until that window
 * is hidden. An answer hides it and is passed on to the real caller; the Cancel button hides it
 * without telling the caller anything.
 */
#include "dialogs/BlockingProcedureCaller.h"

#include "dialogs/WaitingWheel.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/skin/Skin.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;

namespace {

recti placeWindow(ICommonAppContext& context) {
  // These are half sizes: the window becomes two button widths wide and four button heights high.
  const irr::core::vector2di half(context.getRecommendedButtonWidth(),
                                  2 * context.getRecommendedButtonHeight());
  const irr::core::vector2di middle = getScreenArea(context).getCenter();
  return {middle - half, middle + half};
}

// Gets the call's answer in place of the caller, closes, and passes the answer on.
class WaitingWindow : public IModalForm, public IRemoteProcedureCaller {
 public:
  WaitingWindow(ICommonAppContext& context, IRemoteProcedureCaller& caller)
      : context(context),
        caller(caller),
        gui(context.getIrrlichtDevice()->getGUIEnvironment()),
        window(gui, addPlainWindow(gui, placeWindow(context), true)) {
    const int width = context.getRecommendedButtonWidth(), height = context.getRecommendedButtonHeight();
    // Centred in the window's width of two buttons. It ends half a button height above the lower
    // edge and leaves the upper part to the wheel.
    cancel = gui->addButton(recti(width / 2, height * 5 / 2, width * 3 / 2, height * 7 / 2), window.get(),
                            context.getSkin().getButtonStyle("redNormal"), L"Cancel");
  }

  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent& event) override {
    // Only hides the window. isAnswered stays false, and by that the call is known as cancelled.
    if (isClickOn(cancel, event)) window->setVisible(false);
  }
  void render() override {
    const int size = context.getRecommendedButtonHeight();
    const irr::core::vector2di middle = window->getAbsolutePosition().getCenter();
    if (isVisible()) drawWaitingWheel(context, {middle.X, middle.Y - size * 3 / 4}, size);
  }

  // The window is closed before the caller hears of the result, so isAnswered is already true
  // whatever the caller does with it.
  void OnProcedureResult(unsigned call, const IRPCValue& result) override {
    close();
    caller.OnProcedureResult(call, result);
  }
  void OnProcedureError(unsigned call, const RPCError& error) override {
    close();
    caller.OnProcedureError(call, error);
  }

  // Tells the two reasons for a hidden window apart: true after a result or an error, false after
  // Cancel.
  bool isAnswered = false;

 private:
  void close() {
    isAnswered = true;
    window->setVisible(false);
  }

  ICommonAppContext& context;
  IRemoteProcedureCaller& caller;
  irr::gui::IGUIEnvironment* gui;
  OwnedElement<irr::gui::IGUIWindow> window;
  irr::gui::IGUIButton* cancel;
};

}  // namespace

bool BlockingProcedureCaller::call(const std::string& method, const IRPCValue& parameters,
                                   IRemoteProcedureCaller& caller) {
  WaitingWindow waiting(context, caller);
  rpc.callRemoteProcedure(method, parameters, waiting);
  ModalLoop(&context).run(waiting);  // yieldAndUpdate delivers the answer in one of the loop's frames
  // After a cancelled wait the answer may still be on its way. It would reach a window that no
  // longer exists if the window stayed registered when this function returns.
  rpc.removeProcedureCaller(waiting);
  return waiting.isAnswered;
}
