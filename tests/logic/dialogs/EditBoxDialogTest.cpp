/*
 * Checks the dialog that asks for one line of text, both with a callback and in the form that
 * waits. The tests find buttons by their captions, type with simulated keys and compare the text
 * and the decision that come back. They also check that the dialog is gone once it has been
 * answered.
 */
#include <gtest/gtest.h>

#include "dialogs/EditBoxDialog.h"
#include "gui/input/KeyEvents.h"
#include "support/Finger.h"
#include "support/TestApp.h"

namespace {

using irr::gui::IGUIElement;

class EditBoxDialogTest : public testing::Test {
 protected:
  // Opens another dialog below, which doesn't give up the focus easily.
  EditBoxDialogTest() {
    irr::gui::IGUIEnvironment& gui = app.gui.getEnvironment();
    gui.setFocus(gui.addWindow({100, 0, 200, 50}, true));
  }

  const EditBoxDialog::Texts texts{L"Name of the plan:", L"Save", L"Back", L"Lake"};

  void tapButton(const std::wstring& caption) { tap(app.device.get(), findByText(root, caption)); }

  TestApp app;
  IGUIElement* root = app.gui.getEnvironment().getRootGUIElement();
};

TEST_F(EditBoxDialogTest, TellsTheTextOnceAndGoes) {
  struct Case {
    std::function<void()> answer;
    bool isOk;
  };
  // The Return key counts as the "ok" button.
  const Case cases[] = {
      {[&] { tapButton(L"Save"); }, true},
      {[&] { tapButton(L"Back"); }, false},
      {[&] { pressKey(app.device.get(), irr::KEY_RETURN); }, true},
  };
  for (const Case& testCase : cases) {
    std::vector<std::pair<std::wstring, bool>> answers;
    // Nothing here deletes the dialog: it leaves the screen by itself after the answer, as the
    // search for its button shows.
    new EditBoxDialog(&app, texts,
                      [&](const std::wstring& text, bool isOk) { answers.emplace_back(text, isOk); });
    // The letter is added to the suggestion, "Lake" + "s", as the default type keeps the text and
    // has the cursor at its end.
    typeKey(app.device.get(), irr::KEY_KEY_S, L's');
    testCase.answer();
    // This second Return comes after the answer and must not give another, so the whole list of
    // answers is compared below.
    pressKey(app.device.get(), irr::KEY_RETURN);
    app.gui.getEnvironment().drawAll();
    EXPECT_EQ(answers, (decltype(answers){{L"Lakes", testCase.isOk}}));
    EXPECT_FALSE(findByText(root, L"Save"));
  }
}

TEST_F(EditBoxDialogTest, ANewNameOrNumberReplacesTheSuggestedOne) {
  // With these types the first digit replaces the suggestion. Otherwise the answer would be
  // "Lake10".
  for (const EditType type : {DESTINATION_EDIT, INT_EDIT, DOUBLE_EDIT}) {
    EditBoxDialog::Texts suggestion = texts;
    suggestion.type = type;
    std::wstring answer;
    new EditBoxDialog(&app, suggestion, [&](const std::wstring& text, bool) { answer = text; });
    for (const wchar_t digit : {L'1', L'0'}) typeKey(app.device.get(), keyCodeOf(digit), digit);
    tapButton(L"Save");
    EXPECT_EQ(answer, L"10");
  }
}

TEST_F(EditBoxDialogTest, CanBeAnsweredWhenTheScreenHasTurned) {
  bool isAnswered = false;
  new EditBoxDialog(&app, texts, [&](const std::wstring&, bool) { isAnswered = true; });
  app.device->getVideoDriver()->OnResize({480, 800});
  app.gui.getEnvironment().drawAll();
  const irr::core::recti place = findByText(root, L"Save")->getAbsolutePosition();
  // 470 is 10 pixels from the right edge of the turned screen, so the row of buttons must have
  // been fitted to the new width. The height is read after drawing, when the new layout is in
  // place.
  tap(app.device.get(), 470, place.getCenter().Y);
  EXPECT_TRUE(isAnswered);
}

TEST_F(EditBoxDialogTest, WaitsForAnAnswer) {
  // The call blocks until there is an answer, so the act has to come from within a frame. Going
  // back and closing the program both give no text, which differs from an empty one.
  const auto ask = [&](std::function<void()> act) {
    app.onFrame = std::move(act);
    const auto answer = startEditBoxDialog(&app, texts);
    EXPECT_FALSE(findByText(root, L"Save"));
    return answer;
  };
  EXPECT_EQ(ask([&] { tapButton(L"Save"); }), L"Lake");
  EXPECT_EQ(ask([&] { tapButton(L"Back"); }), std::nullopt);
  EXPECT_EQ(ask([&] { app.device->closeDevice(); }), std::nullopt);
}

}  // namespace
