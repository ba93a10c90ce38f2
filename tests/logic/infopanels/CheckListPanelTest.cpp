/*
 * Drives the check list page as a pilot would, by button labels and filled forms, and compares
 * what the page shows with what has reached the disk. Steps run in the order given to work, where
 * a callable fills in the form that the step before has opened. Failed saving and a change of
 * aircraft or page are covered too.
 */
#include <gtest/gtest.h>

#include "aircraft/AircraftManager.h"
#include "gui/windows/MessageBox.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/FlyingApp.h"

namespace {

using Texts = std::vector<std::wstring>;

class CheckListPanelTest : public testing::Test {
 protected:
  // Returns a step for later, since the edit boxes exist only once the form is open. The pointers
  // are captured by value because the parameters are gone by then.
  std::function<void()> write(const wchar_t* name, const wchar_t* items) {
    return [=, this] {
      const auto boxes = findAll<irr::gui::IGUIEditBox>(app->getRoot());
      boxes.at(0)->setText(name);
      boxes.at(1)->setText(items);
    };
  }
  Texts getRows(int box) {
    const irr::gui::IGUIListBox& list = *findAll<irr::gui::IGUIListBox>(app->getRoot()).at(box);
    Texts rows;
    for (irr::u32 row = 0; row < list.getItemCount(); ++row) rows.push_back(list.getListItem(row));
    return rows;
  }
  // A fresh manager reads the file anew, so this shows what was saved and not what the running
  // program holds.
  std::vector<CheckList> getStored() { return AircraftManager(path).getAircraft(0)->checkLists; }

  static constexpr int names = 0, items = 1;
  FlyingApp app{createNullDevice(1280, 720), "FactoryIndex = 13"};
  // Declared after app, whose home folder it needs.
  const std::string path = app.home / "data/aircrafts.ini";
};

}  // namespace

TEST_F(CheckListPanelTest, AListIsWrittenChangedAndDeletedForGood) {
  app.work({L"New", write(L"Start", L"Öl\nFuel"), L"OK", L"New", write(L"Never", L""), L"Cancel"});
  // Edit works on the list just added, so that one is selected at once.
  app.work({L"New", write(L"Landing", L"Gear"), L"OK", L"Edit", write(L"Landing", L"Gear\nFlaps"), L"OK"});
  EXPECT_EQ(getRows(names), Texts({L"Start", L"Landing"}));
  EXPECT_EQ(getRows(items), Texts({L"Gear", L"Flaps"}));
  EXPECT_EQ(getStored().at(1).items.size(), 2u);

  app.work({L"Remove", L"No"});
  EXPECT_EQ(getStored().size(), 2u);
  app.work({L"Remove", L"Yes"});
  EXPECT_EQ(getRows(items), Texts({L"Öl", L"Fuel"}));
  EXPECT_EQ(getStored().size(), 1u);
}

TEST_F(CheckListPanelTest, WhatCannotBeSavedIsToldAndTheListStaysOnTheScreen) {
  std::filesystem::remove(path);
  // A folder with something in it now has the file's name, so writing the file must fail.
  std::filesystem::create_directories(path + "/in the way");
  app.work({L"New", write(L"Start", L"Oil"), L"OK"});
  EXPECT_EQ(findAll<MessageBox>(app->getRoot()).size(), 1u);
  app.work({L"Ok", L"Remove", L"Yes"});
  EXPECT_EQ(findAll<MessageBox>(app->getRoot()).size(), 1u);
  // The removal could not be saved, so the list is still there, on the page and in memory.
  EXPECT_EQ(getRows(items), Texts{L"Oil"});
  EXPECT_EQ(app->getAircraftManager().getAircraft(0)->checkLists.size(), 1u);
}

TEST_F(CheckListPanelTest, FollowsTheCurrentAircraftAndLeavesNothingOnOtherPages) {
  app.runFrame();
  EXPECT_FALSE(app->find(L"Edit")->isEnabled());
  Aircraft glider;
  glider.checkLists = {{"Winch", {"Cable"}}};
  app->getAircraftManager().addAircraft(glider);
  app.runFrame();
  EXPECT_EQ(getRows(items), Texts{L"Cable"});
  app.work({L"Remove"});
  // The question about the removal is still open here; turning the page must take it away along
  // with the buttons.
  app->getPanelManager().nextPage();
  EXPECT_FALSE(app->find(L"Yes") || app->find(L"New"));
}
