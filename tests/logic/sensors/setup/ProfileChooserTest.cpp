/*
 * Drives the page for choosing a setup profile with simulated taps and checks what it returns and
 * what it leaves in the configuration. A test hands its steps to choose(), which hooks them into
 * the app's frame callback and then runs the page until a profile succeeds, the last settings are
 * taken or the device is closed. The steps share the fixture's app, profiles and configuration,
 * and find elements by their text while the page is showing.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "sensors/setup/ProfileChooser.h"
#include "support/Finger.h"
#include "support/TestApp.h"

namespace {

using irr::gui::IGUIElement;

// A profile that writes its name into the configuration, and then succeeds or fails.
class Profile : public ISetupProfile {
 public:
  Profile(std::string name, bool isAccepted) : name(std::move(name)), isAccepted(isAccepted) {}
  std::wstring getName() const override { return {name.begin(), name.end()}; }
  bool hasWebsite() const override { return true; }
  std::string getWebsiteURL() const override { return "https://example.org/" + name; }
  // Writes before it answers, so a refused profile has already changed the configuration and the
  // page has to undo that.
  bool OnConfigChosen(IniFile* config) override {
    config->set("", name, "chosen");
    return isAccepted;
  }

 private:
  std::string name;
  bool isAccepted;
};

struct App : TestApp {
  // Only notes the address, so that no browser opens and the test can compare it.
  void gotoURL(const std::string& url) override { openedPage = url; }
  std::string openedPage;
};

class ProfileChooserTest : public testing::Test {
 protected:
  ProfileChooserTest() {
    profiles.push_back(std::make_unique<Profile>("Cancelled", false));
    profiles.push_back(std::make_unique<Profile>("Good", true));
  }

  IGUIElement* find(const std::wstring& text) {
    return findByText(app.gui.getEnvironment().getRootGUIElement(), text);
  }

  std::function<void()> tapAt(const std::wstring& text) {
    // The element is looked up when the step runs, since the page doesn't exist yet while the list
    // of steps is being built.
    return [=, this] { tap(app.device.get(), find(text)); };
  }
  // Works the page: one step in each frame.
  bool choose(std::vector<std::function<void()>> steps) {
    size_t step = 0;
    // If the page is still open after the last step, at() throws instead of letting the test hang.
    app.onFrame = [&] { steps.at(step++)(); };
    return chooseSetupProfile(app, profiles, config);
  }

  App app;
  SetupProfiles profiles;
  IniFile config;
};

const std::function<void()> wait = [] {};  // the tiles are laid out when they are drawn

TEST_F(ProfileChooserTest, OnlyTheProfileThatSucceedsLeavesATrace) {
  EXPECT_TRUE(choose({wait, tapAt(L"Cancelled"), wait, tapAt(L"Good")}));
  EXPECT_FALSE(config.isAvailable("", "Cancelled"));
  EXPECT_EQ(config.get("", "Good"), "chosen");
}

TEST_F(ProfileChooserTest, OffersTheLastSettingsWhenThereAreAny) {
  // The count includes the unused number 0, so 1 means that there is no sensor and nothing to
  // offer.
  config.set("", "SensorCount", "1");
  const auto closeProgram = [&] {
    EXPECT_FALSE(find(L"Use Last Settings"));
    app.device->closeDevice();
  };
  EXPECT_FALSE(choose({closeProgram}));
}

TEST_F(ProfileChooserTest, TheLastSettingsStayAsTheyAre) {
  config.set("", "SensorCount", "2");
  const std::string before = config.toString();
  EXPECT_FALSE(choose({tapAt(L"Use Last Settings")}));
  EXPECT_EQ(config.toString(), before);
}

// The second tap of a double tap, or a finger that was down already.
TEST_F(ProfileChooserTest, ATapThatWasMeantForWhatItCoversChoosesNothing) {
  config.set("", "SensorCount", "2");
  app.events.isPrompt = false;
  // Lives outside the steps, because it is pressed in one frame and lifted in a later one.
  Finger finger(app.device.get());
  const auto press = [&] {
    const auto place = find(L"Good")->getAbsolutePosition().getCenter();
    finger.press(place.X, place.Y);
  };
  const auto rest = [] { delay(600); };
  // Had the first tap counted, the page would have closed with false, as in the test before. The
  // finger then goes down on a tile, stays there for 600 ms and is lifted before the real tap on
  // the same tile.
  EXPECT_TRUE(choose({tapAt(L"Use Last Settings"), tapAt(L"Cancelled"), press, rest, wait,
                      [&] { finger.lift(); }, wait, tapAt(L"Good")}));
  EXPECT_FALSE(config.isAvailable("", "Cancelled"));
}

TEST_F(ProfileChooserTest, FollowsTheScreen) {
  const auto turn = [&] {
    app.device->getVideoDriver()->OnResize({480, 800});
    // Reported for one frame only: the next step takes it back before it looks at the new layout.
    app.screen = SCREEN_CHANGED;
  };
  const auto rest = [&] {
    app.screen = SCREEN_UNCHANGED;
    EXPECT_EQ(find(L"Help")->getParent()->getAbsolutePosition(), irr::core::recti(0, 0, 480, 800));
  };
  EXPECT_TRUE(choose({turn, rest, tapAt(L"Good")}));
  // Whatever locks the page took against resizing have been released again when it returns.
  EXPECT_EQ(app.resizeLocks, 0);
}

TEST_F(ProfileChooserTest, ADescriptionLeadsToTheWebsite) {
  // The first description is closed with "Ok" and opens nothing; only the second one, left by
  // "Website", sets the address.
  EXPECT_TRUE(
      choose({wait, tapAt(L"More Details"), wait, tapAt(L"Ok"), wait, [&] { EXPECT_EQ(app.openedPage, ""); },
              tapAt(L"More Details"), wait, tapAt(L"Website"), wait, tapAt(L"Good")}));
  EXPECT_EQ(app.openedPage, "https://example.org/Good");
}

TEST_F(ProfileChooserTest, TheWheelScrollsTheTilesWhoeverHasTheFocus) {
  // With the two from the fixture that makes 15 tiles, more than fit on the screen, so there is
  // something to scroll.
  for (int i = 0; i < 13; ++i) profiles.push_back(std::make_unique<Profile>("Further", true));
  const auto getPlace = [&] { return find(L"Good")->getAbsolutePosition().getCenter(); };
  // Outside the steps, as one frame stores the place and a later one compares it.
  irr::core::vector2di before;
  const auto turn = [&] {
    before = getPlace();
    Finger(app.device.get()).turnWheel(before.X, before.Y, -1);
  };
  const auto check = [&] {
    EXPECT_LT(getPlace().Y, before.Y);
    app.device->closeDevice();
  };
  EXPECT_FALSE(choose({wait, turn, wait, check}));
}

TEST_F(ProfileChooserTest, APushChoosesNothing) {
  for (int i = 0; i < 13; ++i) profiles.push_back(std::make_unique<Profile>("Further", true));
  const auto push = [&](int pixels) {
    // Copies the number of pixels, which is gone once push has returned. The place is looked up
    // anew each time, because the push before may have moved the tiles.
    return [=, this] {
      const auto place = find(L"Good")->getAbsolutePosition().getCenter();
      Finger finger(app.device.get());
      finger.press(place.X, place.Y - 40);
      finger.move(place.X, place.Y - 40 + pixels);
      finger.lift();
    };
  };
  // Pushes from 40 pixels above the centre down to it, then from there 40 pixels further up. A
  // push taken for a tap on "Good" would make the result true.
  EXPECT_FALSE(choose({wait, push(40), wait, push(-40), wait, [&] { app.device->closeDevice(); }}));
}

}  // namespace
