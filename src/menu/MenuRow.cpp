/*
 * Puts a row of equally wide buttons on a strip across the screen and shows which of them has its
 * window open. The strip is the buttons' parent, so hiding it hides them too. The row keeps copies
 * of the entries, and findClicked hands out pointers to these copies.
 */
#include "menu/MenuRow.h"

#include "gui/skin/Skin.h"
#include "panels/IPanelContext.h"

using irr::core::recti;

static OwnedElement<irr::gui::IGUIStaticText> addStrip(IPanelContext& context, int top) {
  const ScreenParameters& screen = context.getScreen();
  const recti place(0, top, screen.screenWidth, top + screen.recommendedButtonHeight);
  irr::gui::IGUIEnvironment* gui = context.getIrrlichtDevice()->getGUIEnvironment();
  irr::gui::IGUIStaticText* strip = gui->addStaticText(L"", place, false, false, nullptr, -1, true);
  strip->setBackgroundColor(context.getSkin().getColor("window"));
  strip->getParent()->sendToBack(strip);  // below a question that is open already
  return {gui, strip};
}

// The button style with the colours of "stdVis".
static int getColouredStyle(Skin& skin, const std::string& name) {
  // The style is made once for each name and then found again by it, so buttons with the same name
  // share one. A negative index counts as not found.
  const int made = skin.getButtonStyle(name + "Vis");
  if (made >= 0) return made;
  ButtonStyle style = skin.getButtonStyle(unsigned(skin.getButtonStyle(name + "Normal")));
  style.colours = skin.getButtonStyle(unsigned(skin.getButtonStyle("stdVis"))).colours;
  return skin.addButtonStyle(name + "Vis", style);
}

MenuRow::MenuRow(IPanelContext& context, int top, const std::vector<MenuEntry>& entries, bool isColoured)
    : strip(addStrip(context, top)) {
  irr::gui::IGUIEnvironment* gui = context.getIrrlichtDevice()->getGUIEnvironment();
  Skin& skin = context.getSkin();
  const auto size = strip->getRelativePosition().getSize();
  const int count = int(entries.size());
  for (int i = 0; i < count; ++i) {
    const MenuEntry& entry = entries[i];
    const bool hasOwnColour = entry.style == "direct" || entry.style == "proc";
    const int style = isColoured && !hasOwnColour ? getColouredStyle(skin, entry.style)
                                                  : skin.getButtonStyle(entry.style + "Normal");
    // Multiplying before dividing leaves no gap: three buttons on 1000 pixels get 0 to 333, 333 to
    // 666 and 666 to 1000.
    const recti place(size.Width * i / count, 0, size.Width * (i + 1) / count, size.Height);
    irr::gui::IGUIButton* button = gui->addButton(place, strip.get(), style, entry.caption.c_str());
    button->setName(entry.style.c_str());  // tests find a button without a caption by it
    // Only buttons that open a window can stay pressed; showOpened sets them to match the open
    // window.
    button->setIsPushButton(entry.window != nullptr);
    buttons.push_back({button, entry});
  }
}

void MenuRow::showOpened(CreateMenuWindow window) {
  // Null matches none of the window entries, so their buttons are all released.
  for (const MenuButton& button : buttons)
    if (button.entry.window) button.button->setPressed(button.entry.window == window);
}
