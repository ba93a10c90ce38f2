#include "dialogs/Question.h"

#include <optional>

#include "gui/ICommonAppContext.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/skin/Skin.h"
#include "gui/windows/MessageBox.h"

namespace {

constexpr irr::f32 shareOfScreen = 0.75f;

// A message box for the present size of the screen.
class Question : public IModalForm {
 public:
  Question(ICommonAppContext& context, const std::wstring& text, const wchar_t* yes, const wchar_t* no,
           int yesStyle, int noStyle)
      : gui(context.getIrrlichtDevice()->getGUIEnvironment()),
        screenSize(gui->getVideoDriver()->getScreenSize()),
        box(gui, new MessageBox(context.getIrrlichtDevice(), text, shareOfScreen, shareOfScreen, yes, no,
                                yesStyle, noStyle)) {
    box->setCloseOnScreenResize(false);
  }

  // The root element stands for the box, which is already removed when its answer is read.
  irr::gui::IGUIElement* getWindow() override { return gui->getRootGUIElement(); }
  bool isVisible() const override { return !answer && gui->getVideoDriver()->getScreenSize() == screenSize; }
  void processEvent(const irr::SEvent& event) override {
    if (event.EventType != irr::EET_GUI_EVENT || event.GUIEvent.Caller != box.get()) return;
    if (event.GUIEvent.EventType == irr::gui::EGET_MESSAGEBOX_YES) answer = true;
    if (event.GUIEvent.EventType == irr::gui::EGET_MESSAGEBOX_NO) answer = false;
  }

  std::optional<bool> answer;

 private:
  irr::gui::IGUIEnvironment* gui;
  irr::core::dimension2du screenSize;
  OwnedElement<MessageBox> box;
};

}  // namespace

bool askQuestion(ICommonAppContext& context, const std::wstring& text, const wchar_t* yes, const wchar_t* no,
                 Answers answers) {
  const auto style = [&](const char* name) {
    return answers == Answers::PLAIN ? -1 : context.getSkin().getButtonStyle(name);
  };
  context.grabResizeLock();
  std::optional<bool> answer;
  while (!answer) {
    Question question(context, text, yes, no, style("greenNormal"), style("redNormal"));
    const ModalLoop::End end = ModalLoop(&context, ModalLoop::ALLOW_RESIZE).run(question);
    answer = end == ModalLoop::DEVICE_STOPPED ? false : question.answer;
  }
  context.dropResizeLock();
  return *answer;
}

void showNotice(ICommonAppContext& context, const std::wstring& text) {
  askQuestion(context, text, L"OK", nullptr);
}
