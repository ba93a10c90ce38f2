#include "menu/MenuRow.h"

#include "gui/skin/Skin.h"
#include "panels/IPanelContext.h"

using irr::core::recti;

static recti getPlace(const ScreenParameters& screen, int top) {
  return {0, top, screen.screenWidth, top + screen.recommendedButtonHeight};
}

static int getStyle(const Skin& skin, const std::string& name, bool isColoured) {
  const int coloured = isColoured ? skin.getButtonStyle(name + "Vis") : -1;
  return coloured < 0 ? skin.getButtonStyle(name + "Normal") : coloured;
}

MenuRow::MenuRow(IPanelContext& context, int top, const std::vector<MenuEntry>& entries, bool isColoured)
    : strip(context.getIrrlichtDevice()->getGUIEnvironment(),
            context.getIrrlichtDevice()->getGUIEnvironment()->addStaticText(
                L"", getPlace(context.getScreen(), top), false, false, nullptr, -1, true)) {
  strip->setBackgroundColor(context.getSkin().getColor("window"));
  const int width = context.getScreen().screenWidth, height = context.getScreen().recommendedButtonHeight;
  const int count = int(entries.size());
  for (int i = 0; i < count; ++i) {
    const recti place(width * i / count, 0, width * (i + 1) / count, height);
    irr::gui::IGUIButton* button = context.getIrrlichtDevice()->getGUIEnvironment()->addButton(
        place, strip.get(), getStyle(context.getSkin(), entries[i].style, isColoured),
        entries[i].caption.c_str());
    button->setIsPushButton(entries[i].window != nullptr);
    buttons.push_back({button, entries[i]});
  }
}

void MenuRow::showOpened(CreateMenuWindow window) {
  for (const MenuButton& button : buttons)
    if (button.entry.window) button.button->setPressed(button.entry.window == window);
}
