/*
 * Checks the dialog that asks where the program shall store its files. Each test gives it a list
 * of places and a list of steps, and run() blocks until the dialog returns an answer or nothing.
 * The steps choose in the combo boxes, press the button or change the state of the app between two
 * frames.
 */
#include <gtest/gtest.h>

#include "dialogs/StorageDialog.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/TestApp.h"

namespace {

using irr::gui::IGUIElement;

class StorageDialogTest : public testing::Test {
 protected:
  bool shows(const std::wstring& text) { return findByText(root, text); }
  void choose(int box, int place) {
    auto* comboBox = findAll<irr::gui::IGUIComboBox>(root).at(std::size_t(box));
    // Selecting by code sends no event, so the one that a pilot's choice would cause is posted by
    // hand.
    comboBox->setSelected(place);
    irr::SEvent event{};
    event.EventType = irr::EET_GUI_EVENT;
    event.GUIEvent = {comboBox, nullptr, irr::gui::EGET_COMBO_BOX_CHANGED};
    app.device->postEventFromUser(event);
  }
  // The confirming button is taken to be the last one found in the tree.
  void pressOk() { tap(app.device.get(), findAll<irr::gui::IGUIButton>(root).back()); }

  // Works the dialog: one step in each frame.
  std::optional<StorageDialog::Answer> run(const std::vector<StoragePlace>& places,
                                           std::vector<std::function<void()>> steps) {
    size_t step = 0;
    // A frame without a step throws, so a dialog that stays open too long fails the test instead
    // of hanging it.
    app.onFrame = [&] { steps.at(step++)(); };
    return StorageDialog(&app, places).run();
  }

  TestApp app;
  IGUIElement* root = app.gui.getEnvironment().getRootGUIElement();
  // The two numbers are the free and the total bytes. A GB is shown as 10^9 bytes, so
  // 2'000'000'000 gives "2.00GB".
  const std::vector<StoragePlace> places{{"Stick", "/media/a stick", 2'000'000'000, 8'000'000'000},
                                         {"Home", "/home/pi", 1'000'000'000, 3'000'000'000}};
};

TEST_F(StorageDialogTest, KeepsTheChoicesWhenTheScreenTurns) {
  const auto answer = run(places, {[&] {
                                     EXPECT_TRUE(shows(L"2.00GB free of 8.00GB"));
                                     // The space is shown for chosen places, and nothing has
                                     // chosen the second one yet.
                                     EXPECT_FALSE(shows(L"1.00GB free of 3.00GB"));
                                     choose(0, 1);
                                   },
                                   [&] { app.screen = SCREEN_CHANGED; },
                                   [&] {
                                     app.screen = SCREEN_UNCHANGED;
                                     EXPECT_TRUE(shows(L"1.00GB free of 3.00GB"));
                                     pressOk();
                                   }});
  ASSERT_TRUE(answer);
  const std::string stick = "/media/a stick";
  // The box found first fills the second field of the answer. The others keep the first place of
  // the list.
  EXPECT_EQ(*answer, (StorageDialog::Answer{stick, "/home/pi", stick, stick}));
}

TEST_F(StorageDialogTest, ClosingTheProgramIsNoAnswer) {
  // A choice that was made but not confirmed is lost.
  EXPECT_FALSE(run(places, {[&] { choose(0, 1); }, [&] { app.device->closeDevice(); }}));
}

TEST_F(StorageDialogTest, WithoutAnyPlaceItSaysSoAndStays) {
  // The empty step leaves a frame for the message to appear. The dialog is still open then, and
  // closing the device is what ends it.
  EXPECT_FALSE(run({}, {[&] { pressOk(); }, [] {},
                        [&] {
                          EXPECT_TRUE(shows(L"Please select a location."));
                          app.device->closeDevice();
                        }}));
}

}  // namespace
