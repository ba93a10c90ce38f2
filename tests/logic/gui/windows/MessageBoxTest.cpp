/*
 * Checks how a question box lays itself out, answers and closes, on a null device. The fixture
 * gives the gui a font of known size and sets a recorder as the device's event receiver, so
 * rectangles and answers can be compared exactly. The tests ask a question, look up its window and
 * buttons in the element tree, act by taps, keys or screen changes, and then read the recorded
 * events. Frames drawn in between matter too, as an answered box has to stay silent in later ones.
 */
#include <gtest/gtest.h>

#include <functional>
#include <vector>

#include "gui/windows/MessageBox.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/TinyFont.h"

namespace {

using irr::core::recti;
using irr::gui::EGET_MESSAGEBOX_NO;
using irr::gui::EGET_MESSAGEBOX_YES;
using irr::gui::IGUIElement;

// The children of that type, at any depth, in the order of their creation.
void findAll(const IGUIElement* element, irr::gui::EGUI_ELEMENT_TYPE type, std::vector<IGUIElement*>& found) {
  // Goes depth first, so a parent comes before its children. A hidden element is left out, but its
  // own children are still searched.
  for (IGUIElement* child : element->getChildren()) {
    if (child->getType() == type && child->isVisible()) found.push_back(child);
    findAll(child, type, found);
  }
}

// Records the answers, as the program's event queue does.
class Answers : public irr::IEventReceiver {
 public:
  // Returns false even for an answer it has recorded, so the event is not marked as handled. It is
  // stored before onAnswer runs, so the callback already finds it in events.
  bool OnEvent(const irr::SEvent& event) override {
    if (event.EventType != irr::EET_GUI_EVENT) return false;
    const auto type = event.GUIEvent.EventType;
    if (type != EGET_MESSAGEBOX_YES && type != EGET_MESSAGEBOX_NO) return false;
    events.push_back(event.GUIEvent);
    if (onAnswer) onAnswer();
    return false;
  }

  std::vector<irr::SEvent::SGUIEvent> events;
  std::function<void()> onAnswer;
};

class CMBoxTest : public testing::Test {
 protected:
  CMBoxTest() {
    gui->getSkin()->setFont(&tiny.get());
    device->setEventReceiver(&answers);
  }
  // This body runs before the members are destroyed, so the device lets go of the recorder and of
  // the small font while both still exist.
  ~CMBoxTest() override {
    device->setEventReceiver(nullptr);
    gui->getSkin()->setFont(gui->getBuiltInFont());
  }

  // The positive button gets the id 3 and the negative one 5. The share limits the box in both
  // directions: in the tall case below it is at most 0.75 * 480 = 360 high.
  MessageBox* ask(const std::wstring& text, const wchar_t* positive, const wchar_t* negative = nullptr,
                  irr::f32 share = 0.75f) {
    return new MessageBox(device.get(), text, share, share, positive, negative, 3, 5, true,
                          irr::gui::EGUIA_UPPERLEFT, irr::gui::EGUIA_UPPERLEFT);
  }

  std::vector<IGUIElement*> find(irr::gui::EGUI_ELEMENT_TYPE type) {
    std::vector<IGUIElement*> found;
    findAll(gui->getRootGUIElement(), type, found);
    return found;
  }

  void resizeScreen(irr::u32 width, irr::u32 height) {
    device->getVideoDriver()->OnResize({width, height});
    gui->drawAll();
  }

  // Has to be the first member: gui and tiny are made from it, and it is destroyed after them.
  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  irr::gui::IGUIEnvironment* const gui = device->getGUIEnvironment();
  TinyFont tiny{device.get()};  // small letters are 10 wide, a line 20 high
  Answers answers;
};

TEST_F(CMBoxTest, FitsItsTextAndButtons) {
  const std::wstring line(40, L'a');
  const std::wstring tall = [] {
    std::wstring text = L"a";
    for (int i = 0; i < 50; ++i) text += L"\na";
    return text;
  }();
  // 40 letters of 10 make a text 400 wide, and a margin of 6 on either side makes a window of 412,
  // centred at (800 - 412) / 2 = 194. Two buttons share the 400 with a gap of 10, so each is 195
  // wide; a single one keeps that width and stands in the middle. Without a positive text there is
  // no button, even if a negative one is given.
  const struct {
    std::wstring text;
    const wchar_t *positive, *negative;
    recti window, message;
    std::vector<recti> buttons;
  } cases[] = {
      {line, L"yes", L"no", {194, 206, 606, 274}, {6, 6, 406, 29}, {{6, 32, 201, 62}, {211, 32, 406, 62}}},
      {line, L"ok", nullptr, {194, 206, 606, 274}, {6, 6, 406, 29}, {{108, 32, 303, 62}}},
      {line, nullptr, L"no", {194, 206, 606, 274}, {6, 6, 406, 29}, {}},
      // The text is short: two finger-wide buttons need 166.
      {L"a", L"yes", L"no", {311, 206, 489, 274}, {6, 6, 172, 29}, {{6, 32, 84, 62}, {94, 32, 172, 62}}},
      // The text is cut where the box is as high as it may be.
      {tall, L"ok", nullptr, {311, 60, 489, 420}, {6, 6, 172, 321}, {{50, 324, 128, 354}}},
  };
  for (const auto& c : cases) {
    MessageBox* box = ask(c.text, c.positive, c.negative);
    IGUIElement* window = find(irr::gui::EGUIET_WINDOW).at(0);
    EXPECT_TRUE(window->getAbsolutePosition() == c.window);
    EXPECT_TRUE(find(irr::gui::EGUIET_STATIC_TEXT).at(0)->getRelativePosition() == c.message);
    const std::vector<IGUIElement*> buttons = find(irr::gui::EGUIET_BUTTON);
    ASSERT_EQ(buttons.size(), c.buttons.size());
    for (size_t i = 0; i < buttons.size(); ++i)
      EXPECT_TRUE(buttons[i]->getRelativePosition() == c.buttons[i]) << i;
    // Otherwise the lookups of the next case, which take the first window found, would get this
    // box again.
    box->remove();
  }
}

TEST_F(CMBoxTest, GivesOneAnswerAndGoes) {
  const auto tapButton = [this](int id) {
    tap(device.get(), gui->getRootGUIElement()->getElementFromId(id, true));
  };
  // The back key stands for the negative button, or for the positive one if that is alone. A box
  // without buttons closes on it and tells nobody.
  const auto goBack = [this](int) { pressKey(device.get(), irr::KEY_BROWSER_BACK); };
  const auto pressReturn = [this](int) { pressKey(device.get(), irr::KEY_RETURN); };
  const struct {
    const wchar_t *positive, *negative;
    std::function<void(int)> act;
    int id;
    std::vector<irr::gui::EGUI_EVENT_TYPE> answers;
  } cases[] = {
      {L"yes", L"no", tapButton, 3, {EGET_MESSAGEBOX_YES}},
      {L"yes", L"no", tapButton, 5, {EGET_MESSAGEBOX_NO}},
      {L"yes", L"no", goBack, 5, {EGET_MESSAGEBOX_NO}},
      {L"ok", nullptr, goBack, 3, {EGET_MESSAGEBOX_YES}},
      {nullptr, nullptr, goBack, 0, {}},
      {L"yes", L"no", pressReturn, 3, {EGET_MESSAGEBOX_YES}},
  };
  for (const auto& c : cases) {
    // Most questions are asked over a modal window.
    IGUIElement* dialog = gui->addWindow(recti(0, 0, 800, 480), true);
    // With the focus in the dialog's field beforehand, the key cases also prove that the keys go
    // to the new box.
    gui->setFocus(gui->addEditBox(L"", recti(0, 0, 100, 30), true, dialog));
    const MessageBox* box = ask(L"load the settings?", c.positive, c.negative);
    IGUIElement* button = gui->getRootGUIElement()->getElementFromId(c.id, true);
    answers.events.clear();

    c.act(c.id);
    ASSERT_EQ(answers.events.size(), c.answers.size());
    for (const auto& event : answers.events) {
      EXPECT_EQ(event.EventType, c.answers[0]);
      EXPECT_EQ(event.Caller, box);
      EXPECT_EQ(event.Element, button);
    }
    // Only the dialog is left, even before the next frame is drawn.
    EXPECT_EQ(find(irr::gui::EGUIET_WINDOW).size(), 1);
    gui->drawAll();
    pressKey(device.get(), irr::KEY_BROWSER_BACK);
    EXPECT_EQ(answers.events.size(), c.answers.size()) << "the closed box still gets the keys";
    gui->clear();
  }
}

// The callback draws a frame, taps the same button again and clears the whole gui, all while the
// first tap is still being handled. The box must neither answer twice nor be used after it is
// gone.
TEST_F(CMBoxTest, HearsNothingMoreWhileItsAnswerIsHandled) {
  ask(L"load the settings?", L"yes", L"no");
  IGUIElement* button = gui->getRootGUIElement()->getElementFromId(3, true);
  answers.onAnswer = [&] {
    answers.onAnswer = nullptr;
    gui->drawAll();
    tap(device.get(), button);
    gui->clear();
    gui->drawAll();
  };
  tap(device.get(), button);
  gui->drawAll();
  EXPECT_EQ(answers.events.size(), 1);
}

TEST_F(CMBoxTest, ClosesAfterAScreenChangeUnlessItIsToStay) {
  ask(L"load the settings?", L"yes", L"no");
  resizeScreen(480, 800);
  EXPECT_EQ(answers.events.size(), 0);
  // The resize alone gave no answer; the next tap does, and it counts as a no although it hits no
  // button.
  tap(device.get(), 1, 1);
  ASSERT_EQ(answers.events.size(), 1);
  EXPECT_EQ(answers.events[0].EventType, EGET_MESSAGEBOX_NO);

  ask(L"load the settings?", L"yes", L"no")->setCloseOnScreenResize(false);
  IGUIElement* window = find(irr::gui::EGUIET_WINDOW).at(0);
  const irr::core::dimension2di size = window->getAbsolutePosition().getSize();
  resizeScreen(300, 200);
  tap(device.get(), 1, 1);
  EXPECT_EQ(answers.events.size(), 1);
  // The box keeps its size and is moved back until its lower right corner meets that of the
  // smaller screen.
  EXPECT_TRUE(window->getAbsolutePosition() == recti(300 - size.Width, 200 - size.Height, 300, 200));
}

}  // namespace
