/*
 * Opens forms that are described by a line of text, fills them in and compares the section of the
 * ini file that results. edit() blocks in the form while the app calls one step in each frame.
 * Most steps are functions made beforehand that look for their element when they run, because the
 * form doesn't exist earlier. The stored text is compared with an expected one that went through
 * the same IniFile class, so its way of writing doesn't matter.
 */
#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "dialogs/editor/EditSection.h"
#include "gui/input/KeyEvents.h"
#include "support/Finger.h"
#include "support/TestApp.h"

namespace {

using irr::gui::IGUIElement;
using Step = std::function<void()>;

// Works the form as a pilot would, with one step in each frame. Elements are found by their texts.
class EditSectionTest : public testing::Test {
 protected:
  bool edit(const std::wstring& fields, const std::vector<Step>& steps, const std::string& helpPage = "") {
    size_t step = 0;
    // A frame too many throws here, and a step too few is caught by the comparison below. So a
    // test also fixes the moment at which its form closes.
    app.onFrame = [&] { steps.at(step++)(); };
    const bool isAccepted = editSection(&app, &config, "S", fields, helpPage);
    EXPECT_EQ(step, steps.size());
    return isAccepted;
  }

  IGUIElement* find(const std::wstring& text) {
    IGUIElement* found = findByText(gui->getRootGUIElement(), text);
    // Throwing ends the form and the test at once, where a null pointer would be tapped.
    if (!found) throw std::runtime_error("not on the screen");
    return found;
  }

  Step tap(const std::wstring& text) {
    // The text is copied into the step, as the argument is gone when the step runs.
    return [=, this] { ::tap(device, find(text)); };
  }
  Step press(irr::EKEY_CODE key) {
    return [=, this] { pressKey(device, key); };
  }
  // Types the new text over the old one.
  Step retype(const std::wstring& text, const std::wstring& newText) {
    return [=, this] {
      ::tap(device, find(text));
      // The cursor goes behind the old text first, so that one backspace for each of its
      // characters empties the box.
      typeKey(device, irr::KEY_END);
      for (size_t i = 0; i < text.size(); ++i) typeKey(device, irr::KEY_BACK);
      for (const wchar_t c : newText) typeKey(device, keyCodeOf(c), c);
    };
  }

  std::string stored() const { return config.toString(); }
  static std::string section(const std::string& entries) {
    IniFile expected;
    expected.setFromString("[S]\n" + entries);
    return expected.toString();
  }

  TestApp app;
  irr::IrrlichtDevice* device = app.device.get();
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  IniFile config;
};

TEST_F(EditSectionTest, OpensItsPageOfTheManual) {
  const std::wstring fields = L"port,Port:,4000,INT;";
  EXPECT_TRUE(edit(fields, {tap(L"Help"), tap(L"Ok")}, "Forwarding.hti"));
  EXPECT_EQ(app.manualPage, "Forwarding.hti");
  // Without a page there is no "Help" button, so the step finds nothing and throws.
  EXPECT_THROW(edit(fields, {tap(L"Help")}), std::runtime_error);
}

TEST_F(EditSectionTest, StoresWhatItShows) {
  // These are the awkward cases: a key without a field, an empty number, a tick that is neither 0
  // nor 1, a choice stored by its short name and a colour with one of its parts.
  config.setFromString(
      "[S]\nport=5000\nother=text\nfactor=\nlit=yes\nflavor=Levil\nscale=C\ntype=Mark\nline.G=7\n");
  // A field has a name, a label, a default and a type. A backslash keeps a comma or semicolon
  // inside its field, where it separates choices or colour parts. In a choice with a tab the part
  // before it is stored and the part behind it is shown, so "C" appears as "Celsius".
  EXPECT_TRUE(
      edit(L"port,Port:,4000,INT;"
           L"factor,Factor:,1.5,DOUBLE;"
           L"name,Name:, D\\, M\u00FCller,STRING;"
           L"on,On,1,BOOLEAN;"
           L"lit,Lit,1,BOOLEAN;"
           L"flavor,Flavor:,Generic\\;Talos\\;Levil,ONE_OF;"
           L"scale,Scale:,F\tFahrenheit\\;C\tCelsius,ONE_OF;"
           L"unit,Unit:,ft\\;m,ONE_OF;"
           L"file,File:,,ONE_OF;"
           L"type,Type: ,Airport,NOT_EDITABLE;"
           L"odd,Odd: ,1,int;"
           L"line,Line,1\\,2\\,3,COLOR_RGB;"
           L"area,Area,4\\,5\\,6\\,7,COLOR_RGBA;",
           {[&] { find(L"Celsius"); }, tap(L"Ok")}));
  // Stored values win over defaults: port stays 5000, and the empty factor doesn't become 1.5.
  // "yes" is no tick and gives 0. The fixed type is the exception, where "Airport" replaces
  // "Mark". Of the line's colour, G keeps its 7 while R and B come from the default 1,2,3.
  EXPECT_EQ(
      stored(),
      section("port=5000\nother=text\nfactor=\nname=D, M\u00FCller\non=1\nlit=0\nflavor=Levil\nscale=C\n"
              "unit=ft\n"
              "file=\ntype=Airport\nodd=1\nline.R=1\nline.G=7\nline.B=3\n"
              "area.R=4\narea.G=5\narea.B=6\narea.A=7\n"));
}

// An airport's form is followed by those of its runways, with "Ok" in the same place.
TEST_F(EditSectionTest, TheSecondTapOfADoubleTapDoesNotAcceptTheNextForm) {
  app.events.isPrompt = false;
  const Step wait = [] {}, rest = [] { delay(600); };
  // If the first "Ok" were taken, five steps would be left over and edit() would fail. After the
  // rest of 600 ms the same tap counts.
  EXPECT_TRUE(edit(L"length,Length:,0,INT;", {tap(L"Ok"), wait, wait, rest, wait, tap(L"Ok")}));
}

TEST_F(EditSectionTest, OnlyOkStoresWhatThePilotEnters) {
  // An opened list has the focus. The middle of its three rows is the second, "Talos".
  const Step chooseSecond = [&] {
    const IGUIElement* list = gui->getFocus();
    ASSERT_EQ(list->getType(), irr::gui::EGUIET_LIST_BOX);
    ::tap(device, list);  // it has three rows
  };
  // A turned screen closes the form as "Cancel" does: nothing is stored and it isn't accepted.
  const Step turnScreen = [&] { app.screen = SCREEN_CHANGE_PENDING; };
  const Step closeProgram = [&] { device->closeDevice(); };
  const struct {
    Step end;
    std::string stored;
  } cases[] = {
      {tap(L"Cancel"), ""},
      {turnScreen, ""},
      {tap(L"Ok"), section("port=17\non=1\nflavor=Talos\nline.R=1\nline.G=99\nline.B=3\nline.A=255\n")},
      {closeProgram, ""},
  };
  for (const auto& [end, expected] : cases) {
    config = IniFile();
    app.screen = SCREEN_UNCHANGED;
    // The first "Ok" belongs to the colour's own form and merely hands the colour back, so without
    // an "Ok" in the main form it is lost too. A colour chosen this way also gets an alpha of 255,
    // which the description doesn't mention.
    const bool isAccepted = edit(
        L"port,Port:,4000,INT;on,On,0,BOOLEAN;flavor,Flavor:,Generic\\;Talos\\;Levil,ONE_OF;"
        L"line,Line,1\\,2\\,3,COLOR_RGB;",
        {retype(L"4000", L"17"), tap(L"On"), tap(L"Generic"), [] {}, chooseSecond, tap(L"Line"),
         retype(L"2", L"99"), tap(L"Ok"), end});
    EXPECT_EQ(stored(), expected);
    EXPECT_EQ(isAccepted, !expected.empty());
  }
}

TEST_F(EditSectionTest, AColourIsMixedBySlidersAndNumbers) {
  const Step dragToEnd = [&] {
    // The slider begins behind the box, with a square button, and its thumb follows at once.
    const irr::core::recti box = find(L"0")->getAbsolutePosition();
    const int y = box.getCenter().Y;
    Finger finger(device);
    // One and a half heights behind the box is past the square button, half a height into the
    // slider's track.
    finger.press(box.LowerRightCorner.X + box.getHeight() * 3 / 2, y);
    finger.move(device->getVideoDriver()->getScreenSize().Width, y);
    finger.lift();
  };
  // An emptied red counts as 0, and a green of 300 is limited to 255. The alpha of 99 is cancelled
  // in the second visit, so 40 remains.
  EXPECT_TRUE(edit(L"area,Area,10\\,20\\,0\\,40,COLOR_RGBA;",
                   {tap(L"Area"), retype(L"10", L""), retype(L"20", L"300"), dragToEnd, tap(L"Ok"),
                    tap(L"Area"), retype(L"40", L"99"), tap(L"Cancel"), tap(L"Ok")}));
  EXPECT_EQ(stored(), section("area.R=0\narea.G=255\narea.B=255\narea.A=40\n"));
}

TEST_F(EditSectionTest, OutsideTextShiftsNothing) {
  for (const std::wstring text :
       {L"D-1234, \"Bl\u00E4uling\"; old", L"  \tindented", L"a\\b\\", L"n", L"two\nlines", L""}) {
    // The text passes through the description of the form, where its commas, semicolons,
    // backslashes and line ends could break a field. The second field shows whether anything has
    // spilled over.
    EXPECT_TRUE(edit(L"name,Name:," + escapeFieldText(text) + L",STRING;next,Next:,1,INT;", {tap(L"Ok")}));
    EXPECT_EQ(config.get("S", "name"), convertWStringToUtf8String(text));
    EXPECT_EQ(config.get("S", "next"), "1");
    // A name left from the last round would be shown instead of the next default.
    config = IniFile();
  }
}

TEST_F(EditSectionTest, WorksWithTheKeyboardAlone) {
  const Step space = press(irr::KEY_SPACE), tab = press(irr::KEY_TAB), enter = press(irr::KEY_RETURN);
  // The cursor is put at the end first, so 7 is appended: 1 becomes 17 and 4 becomes 47.
  const Step type7 = [&] {
    typeKey(device, irr::KEY_END);
    typeKey(device, irr::KEY_KEY_7, L'7');
  };
  EXPECT_TRUE(edit(L"on,On,0,BOOLEAN;line,Line,1\\,2\\,3,COLOR_RGB;port,Port:,4,INT;",
                   {tab, space,                            // ticks the box
                    tab, space, tab, type7, enter, enter,  // opens the colour, changes its red and accepts it
                    tab, type7, enter, enter}));
  EXPECT_EQ(stored(), section("on=1\nline.R=17\nline.G=2\nline.B=3\nline.A=255\nport=47\n"));
}

TEST_F(EditSectionTest, WhatIsTypedStaysAboveTheKeysOnTheScreen) {
  std::wstring fields;
  for (const char row : std::string("abcdefghijklmnopqrst")) {
    const std::wstring name(1, wchar_t(row));
    // The value is the letter doubled, so a search for "gg" can't find the label "g:".
    fields += name + L"," + name + L":," + name + name + L",STRING;";
  }
  const auto expectInUpperHalf = [&](const std::wstring& text) {
    return [=, this] {
      const irr::core::recti place = find(text)->getAbsolutePosition();
      EXPECT_GT(place.UpperLeftCorner.Y, 0) << convertWStringToString(text);
      EXPECT_LT(place.LowerRightCorner.Y, 480 / 2) << convertWStringToString(text);
    };
  };
  // The empty steps give the form a frame to scroll the lower rows up. "bb" is high enough from
  // the start.
  EXPECT_TRUE(edit(fields, {tap(L"bb"), expectInUpperHalf(L"bb"), tap(L"gg"), [] {}, expectInUpperHalf(L"gg"),
                            tap(L"ll"), [] {}, expectInUpperHalf(L"ll"), tap(L"Ok")}));
}

TEST_F(EditSectionTest, ACommaIsAPointAndAWholeNumberHasNoDecimals) {
  EXPECT_TRUE(edit(L"ratio,Ratio:,-1,DOUBLE;speed,Speed:,55,INT;name,Name:,x,STRING;",
                   {retype(L"-1", L"9,5"), retype(L"55", L"62,5"), retype(L"x", L"3,4"), tap(L"Ok")}));
  // The whole number is cut and not rounded, so 62,5 gives 62. In plain text the comma stays.
  EXPECT_EQ(stored(), section("ratio=9.5\nspeed=62\nname=3,4\n"));
}

TEST_F(EditSectionTest, AWholeNumbersThousandsMayBeParted) {
  EXPECT_TRUE(edit(L"band,Band:,1,INT;mhz,MHz:,2,MEGAHERTZ;ratio,Ratio:,3,DOUBLE;port,Port:,4,PORT;",
                   {retype(L"1", L"3,000"), retype(L"2", L"122.800"), retype(L"3", L"9.125"),
                    retype(L"4", L"4,000"), tap(L"Ok")}));
  // Three digits behind the separator make it one of thousands: 3,000 is 3000, whereas 62,5 above
  // had a decimal. Megahertz are exempt, as 122.800 is a frequency and not 122800, and so are
  // numbers with decimals.
  EXPECT_EQ(stored(), section("band=3000\nmhz=122\nratio=9.125\nport=4000\n"));
}

TEST_F(EditSectionTest, RefusesAPortThatNoNetworkHas) {
  EXPECT_TRUE(
      edit(L"port,Port:,99999,PORT;", {tap(L"Ok"), [&] { find(L"A port is a number from 1 to 65535."); },
                                       tap(L"Ok"), retype(L"99999", L"65535"), tap(L"Ok")}));
  EXPECT_EQ(config.get("S", "port"), "65535");
}

}  // namespace
