/*
 * Builds a modal window with a title and a scrolling list of buttons, and can wait for the pilot's
 * choice. createChooseFromListDialog only builds the elements and leaves the clicks to its caller.
 * startChooseFromListDialog uses it through ListQuestion, which runs the modal loop, translates a
 * click into the entry's index and builds the window again when the screen's size changes.
 */
#include "dialogs/ChooseFromListDialog.h"

#include <algorithm>

#include "dialogs/ListLayout.h"
#include "dialogs/OutsideCancelWindow.h"
#include "gui/ICommonAppContext.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/skin/Skin.h"
#include "gui/skin/StandardExtensions.h"
#include "gui/windows/PlainWindow.h"

using irr::gui::IGUIElement;

static irr::video::SColor getCaptionColour(const Skin& skin, irr::s32 buttonStyle) {
  // The standard style of -1 becomes the largest unsigned number, which fails the comparison
  // below, so one check covers both ends of the range. The caption then gets the skin's usual
  // button colour.
  const auto index = unsigned(buttonStyle);
  const bool hasOwn = index < skin.getButtonStyleCount() && skin.getButtonStyle(index).textColour;
  return hasOwn ? *skin.getButtonStyle(index).textColour : skin.getColor(irr::gui::EGDC_BUTTON_TEXT);
}

ChooseFromListDialog createChooseFromListDialog(ICommonAppContext* context, const std::wstring& title,
                                                const std::vector<ListEntry>& entries,
                                                OutsideTap outsideTap) {
  irr::gui::IGUIEnvironment* gui = context->getIrrlichtDevice()->getGUIEnvironment();
  const Skin& skin = context->getSkin();
  std::vector<std::wstring> captions;
  for (const ListEntry& entry : entries) captions.push_back(entry.text);
  const ListLayout layout(title, captions, gui->getVideoDriver()->getScreenSize(), gui->getSkin());

  ChooseFromListDialog dialog;
  IGUIElement* window;
  // With CANCELS, the dialog's window is the cover around the visible window. The title and the
  // list belong into the inner one, but the cover is what the caller gets to remove and what gets
  // the focus.
  if (outsideTap == OutsideTap::CANCELS) {
    auto* cover = new OutsideCancelWindow(gui, layout.window);
    dialog.window = cover;
    window = cover->getWindow();
  } else {
    dialog.window = window = addPlainWindow(gui, layout.window, true);
  }
  gui->addStaticText(layout.title.c_str(), layout.titlePlace, false, false, window)
      ->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  const auto list = engine::adopt(new ChoiceList(gui, window, layout.list, layout.row));
  // Adds one button for each entry in the same order, since a button's index is later taken as the
  // entry's index.
  for (std::size_t i = 0; i < entries.size(); ++i)
    dialog.buttons.push_back(list->addButton(
        layout.captions[i], getCaptionColour(skin, entries[i].buttonStyle), entries[i].buttonStyle));
  // A place without area stands for no scroll bar.
  if (layout.scrollBar.getArea() > 0) {
    engine::adopt(new ScrollBar(gui, 1, false, darkScrollBar, nullptr, window, layout.scrollBar))
        ->linkToScrollable(list.get());
  }
  // The window gets the focus first: a modal window below it only gives the focus to another window.
  gui->setFocus(dialog.window);
  // The focus is now on the list itself and on none of its buttons, so nothing is marked until an
  // arrow key is pressed.
  gui->setFocus(list.get());
  return dialog;
}

namespace {

// Keeps only references to the title and the entries, so it mustn't outlive the call that it is
// made for.
class ListQuestion : private IModalForm {
 public:
  ListQuestion(ICommonAppContext* context, const std::wstring& title, const std::vector<ListEntry>& entries)
      : context(context),
        driver(context->getIrrlichtDevice()->getVideoDriver()),
        title(title),
        entries(entries) {}

  int ask();

 private:
  IGUIElement* getWindow() override { return dialog.window; }
  // The loop takes the window for closed on a choice, and also when the screen no longer has the
  // size that the layout was made for.
  bool isVisible() const override { return choice < 0 && driver->getScreenSize() == screenSize; }
  void processEvent(const irr::SEvent& event) override;

  ICommonAppContext* context;
  irr::video::IVideoDriver* driver;
  const std::wstring& title;
  const std::vector<ListEntry>& entries;
  ChooseFromListDialog dialog;
  irr::core::dimension2du screenSize;
  int choice = -1;
};

int ListQuestion::ask() {
  // The dialog adapts itself to a new screen size. The lock keeps the caller from being rebuilt before it has
  // the answer.
  context->grabResizeLock();
  ModalLoop::End end;
  // A new screen size ends the loop as CLOSED while the choice is still -1, so another round
  // builds the dialog for that size. A choice ends the rounds, and so does any other end of the
  // loop, which leaves -1 as the answer.
  do {
    // Noted before the dialog is built, so that isVisible compares with the size this round
    // started from.
    screenSize = driver->getScreenSize();
    dialog = createChooseFromListDialog(context, title, entries, OutsideTap::IGNORED);
    // Lives for one round, so that the old window is gone before the next one is built.
    const OwnedElement<IGUIElement> window(context->getIrrlichtDevice()->getGUIEnvironment(), dialog.window);
    end = ModalLoop(context, ModalLoop::ALLOW_RESIZE).run(*this);
  } while (end == ModalLoop::CLOSED && choice < 0);
  context->dropResizeLock();
  return choice;
}

void ListQuestion::processEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_GUI_EVENT || event.GUIEvent.EventType != irr::gui::EGET_BUTTON_CLICKED)
    return;
  // Clicks of elements that aren't among the entries' buttons change nothing.
  const auto button = std::ranges::find(dialog.buttons, event.GUIEvent.Caller);
  if (button != dialog.buttons.end()) choice = int(button - dialog.buttons.begin());
}

}  // namespace

int startChooseFromListDialog(ICommonAppContext* context, const std::wstring& title,
                              const std::vector<ListEntry>& entries) {
  return ListQuestion(context, title, entries).ask();
}
