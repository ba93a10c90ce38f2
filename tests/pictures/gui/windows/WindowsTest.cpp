/*
 * Builds the settings dialog of a sensor from an ini text, works it with taps and checks its
 * colours, on screens of three shapes. The fixture is the device's event receiver itself: a tap
 * enters at the device, the GUI event it causes comes back through OnEvent(), and the LayoutForm's
 * Update() reacts to it. The next frame() shows the outcome. One test puts a message box over the
 * dialog.
 */
#include <optional>

#include "core/ini/IniFile.h"
#include "gui/windows/LayoutForm.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/NumberEditBox.h"
#include "gui/windows/RatioWindow.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Pictures.h"
#include "support/TestGui.h"

namespace {

using irr::core::dimension2di;
using irr::core::position2di;
using irr::core::recti;
using irr::video::IImage;

// EleCount is the number of sections, E0 to E10. Each Rect gives left, top, right and bottom as
// shares of the dialog. The box "network" starts ticked; without its tick it hides what has
// VisibilityDomain 1, such as the port, and disables what has 2, the help button.
const char* const settings = R"(EleCount = 11
Ratio = 1.7778
[E0]
Type = Text
Text = Port (UDP):
Rect = 0.03,0.05,0.48,0.11
HAlign = Left
VAlign = Center
VisibilityDomain = 1
[E1]
Type = EditBox
Id = port
Default = 4000
EditType = INT_EDIT
Rect = 0.49,0.05,0.96,0.11
HAlign = Left
VAlign = Center
VisibilityDomain = 1
[E2]
Type = CheckBox
Id = network
Text = Use UDP
Default = 1
Hides = 1
Switches = 2
Rect = 0.03,0.15,0.48,0.21
[E3]
Type = Text
Text = Flavor:
Rect = 0.03,0.25,0.48,0.31
HAlign = Left
VAlign = Center
[E4]
Type = ComboBox
Id = flavor
Rect = 0.49,0.25,0.96,0.31
[E5]
Type = CheckBox
Id = messages
Text = Show messages
Hides = -1
Switches = -1
Rect = 0.49,0.35,0.96,0.41
[E6]
Type = SpecialRectangle
Id = timeout
Rect = 0.03,0.35,0.46,0.41
[E7]
Type = ListBox
Id = sensors
Rect = 0.03,0.45,0.96,0.88
[E8]
Type = Button
Id = cancel
Text = Cancel
Rect = 0.16,0.91,0.26,0.98
[E9]
Type = Button
Id = help
Text = Help
Rect = 0.45,0.91,0.55,0.98
VisibilityDomain = 2
[E10]
Type = Button
Id = ok
Text = Ok
Rect = 0.74,0.91,0.84,0.98
)";

// The settings of a sensor, on screens of three shapes.
class WindowPictures : public testing::TestWithParam<dimension2di>, public irr::IEventReceiver {
 protected:
  WindowPictures() {
    device->setEventReceiver(this);
    device->getTimer()->setTime(1000);  // at the very start the engine lets modal windows blink
    IniFile layout;
    layout.setFromString(settings);
    window = addWindowForRatio(gui, &layout, recti({0, 0}, GetParam()), true, nullptr, -1);
    // The elements become children of the window, so the rectangle starts at (0, 0) and takes just
    // the window's size.
    dialog.emplace(gui, &layout, recti({0, 0}, window->getAbsolutePosition().getSize()), window, true);
    // The skin reads a button's style from its id. "help" gets none and stays grey.
    dialog->getElement("cancel")->setID(skin.getButtonStyle("redNormal"));
    dialog->getElement("ok")->setID(skin.getButtonStyle("greenNormal"));
    // The layout merely keeps this place free; the number box is put there by hand.
    const recti timeout = dialog->getSpecialRectangle("timeout");
    addNumberEditBox(gui, window, timeout, timeout.getHeight() * 3 / 2, 0, 50, 5, 1, 10, -1);
    for (const wchar_t* name : {L"Generic", L"GPS", L"Traffic"}) {
      get<irr::gui::IGUIComboBox>("flavor")->addItem(name);
      get<irr::gui::IGUIListBox>("sensors")->addItem(name);
    }
  }

  // Runs before the members are destroyed, so no event can reach a form that is already gone.
  ~WindowPictures() override { device->setEventReceiver(nullptr); }

  bool OnEvent(const irr::SEvent& event) override {
    // Events may arrive while the constructor is still building the dialog, when the optional is
    // empty. False lets the GUI go on with the event.
    if (dialog && event.EventType == irr::EET_GUI_EVENT) dialog->Update(event.GUIEvent);
    return false;
  }

  template <class Element>
  Element* get(const char* id) {
    // The type is not checked, so the caller has to name the one that the layout gives this id.
    return static_cast<Element*>(dialog->getElement(id));
  }

  engine::Ref<IImage> frame() {
    return drawFrame(device.get(), skin.getColor("bg"), [&] { gui->drawAll(); });
  }

  // A place of the element where its background is seen: `x` pixels from its left edge, or from the right one
  // when negative.
  Dot dot(const char* id, int x, int colour) {
    const recti place = dialog->getElement(id)->getAbsolutePosition();
    // For an element from 100 to 300, x = 6 looks at 106 and x = -12 at 288.
    const int edge = x < 0 ? place.LowerRightCorner.X : place.UpperLeftCorner.X;
    return {edge + x, place.getCenter().Y, colour};
  }

  // The first member, so that it is created before, and destroyed after, everything that uses it.
  const engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(GetParam().Width, GetParam().Height);
  TestGui look{device.get()};
  Skin& skin = look.getSkin();
  irr::gui::IGUIEnvironment* const gui = device->getGUIEnvironment();
  irr::gui::IGUIWindow* window;
  std::optional<LayoutForm> dialog;
};

TEST_P(WindowPictures, ADialogShowsWhatItsCheckBoxesAllow) {
  constexpr int body = 0x283C4E, field = 0x222530, red = 0xBD2115, green = 0x448700, grey = 0x474747,
                dark = 0x242424;
  EXPECT_TRUE(shows(*frame(),
                    {dot("port", -12, field), dot("cancel", 6, red), dot("ok", 6, green),
                     dot("help", 6, grey), dot("sensors", -12, field)},
                    3));
  // The box is ticked by default, so this tap takes the tick away.
  tap(device.get(), dialog->getElement("network"));
  // The port's field is gone and the window's body shows in its place. The help button is still
  // there, at half its brightness: 0x47 has become 0x24.
  EXPECT_TRUE(shows(*frame(), {dot("port", -12, body), dot("help", 6, dark)}, 3));
}

TEST_P(WindowPictures, AComboBoxOpensItsListInTheFirstFrame) {
  tap(device.get(), dialog->getElement("flavor"));
  const auto first = frame();
  // A list that found its layout only while being drawn would look different in the second frame.
  EXPECT_EQ(countDifferences(*first, *frame()), 0);
}

TEST_P(WindowPictures, AMessageIsReadWhole) {
  new MessageBox(device.get(),
                 L"The standard settings replace all panel pages, sensors and units that you have set up.\n"
                 L"Load the standard settings?",
                 0.45f, 0.75f, L"Load", L"Keep mine", skin.getButtonStyle("redNormal"), -1, true,
                 irr::gui::EGUIA_UPPERLEFT, irr::gui::EGUIA_UPPERLEFT);
  const auto boxed = frame();
  // The focus lies on an element of the message box, so its parent is the box and the loop sees
  // the box's own children.
  for (irr::gui::IGUIElement* part : gui->getFocus()->getParent()->getChildren()) {
    if (part->getType() != irr::gui::EGUIET_STATIC_TEXT) continue;
    recti place = part->getRelativePosition();
    // The text is aligned to the upper left, so it stays where it is when its rectangle grows to
    // the right and downwards. The picture can change only if a part of it had been cut off.
    place.LowerRightCorner += position2di(20, 20);
    part->setRelativePosition(place);
  }
  EXPECT_EQ(countDifferences(*boxed, *frame()), 0) << "the text is cut at its edges";
}

INSTANTIATE_TEST_SUITE_P(Screens, WindowPictures,
                         testing::Values(dimension2di(1280, 720), dimension2di(800, 480),
                                         dimension2di(480, 800)));

}  // namespace
