/*
 * Clicks a menu entry of the running program by working out its place in a second menu, built in
 * this process on a device without a window. The entry is searched on the bar first, then in the
 * windows that the bar opens. Each place found is then clicked in the real program, but only once
 * its picture shows a button there.
 */
#include "support/MenuTaps.h"

#include "app/Context.h"
#include "app/EventReceiver.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Pictures.h"
#include "support/Program.h"

using irr::core::recti;
using irr::gui::IGUIElement;

namespace {

// Searches depth first, by caption or by name. An invisible element hides all its children, so
// entries of closed windows aren't found.
IGUIElement* findButton(IGUIElement* parent, const std::wstring& name) {
  if (!parent->isVisible()) return nullptr;
  if (parent->getType() == irr::gui::EGUIET_BUTTON &&
      (name == parent->getText() || name == convertUtf8ToWString(parent->getName())))
    return parent;
  for (IGUIElement* child : parent->getChildren())
    if (IGUIElement* found = findButton(child, name)) return found;
  return nullptr;
}

// The places to tap, one after the other, to reach the entry.
std::vector<recti> findWay(const irr::core::dimension2di& screen, const std::wstring& name) {
  const ProgramHome home;
  const auto device = createNullDevice(screen.Width, screen.Height);
  Context context(device.get(), (home / "velmora").c_str());
  IGUIElement* root = device->getGUIEnvironment()->getRootGUIElement();
  if (const IGUIElement* onBar = findButton(root, name)) return {onBar->getAbsolutePosition()};
  for (const wchar_t* window : {L"Menu", L"gear"}) {
    const IGUIElement* opener = findButton(root, window);
    tap(device.get(), opener);
    // The tap may leave events in the queue; the window opens only when the panel manager has
    // processed them.
    EventReceiver& events = context.getEvents();
    while (events.isEventAvailable()) context.getPanelManager().processEvent(events.popEvent());
    // Two places in the order of tapping: the button that opens the window, then the entry in it.
    if (const IGUIElement* entry = findButton(root, name))
      return {opener->getAbsolutePosition(), entry->getAbsolutePosition()};
  }
  return {};
}

// Whether the picture has a button at that place: looks for a plain, coloured or magenta button beside its
// caption.
bool showsButton(const irr::video::IImage& image, const recti& place) {
  // Takes a point right of the centre and near the top edge, away from the caption. For a button
  // of 120 x 60 at 0, 0 this is the pixel 100, 10.
  const int colour = pixel(image, place.getCenter().X + place.getWidth() / 3,
                           place.UpperLeftCorner.Y + place.getHeight() / 6);
  return colour == 0x474747 || colour == 0x2F475D || colour == 0xBD00BD;
}

}  // namespace

bool tapMenuEntry(Program& program, const std::wstring& name) {
  const std::vector<recti> way = findWay(program.windowSize(), name);
  delay(Program::restOfNewPages);  // the button may lie where the program's first dialogs had their "Ok"
  for (const recti& button : way) {
    // Waiting before each click matters most for the second one, whose window appears only after
    // the first.
    if (!program.waitForPicture([&](const irr::video::IImage& image) { return showsButton(image, button); }))
      return false;
    program.click(button.getCenter().X, button.getCenter().Y);
  }
  return !way.empty();
}
