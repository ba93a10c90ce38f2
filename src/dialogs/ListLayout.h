#pragma once

#include <string>
#include <vector>

#include "dialogs/ChoiceList.h"

// The texts of a list dialog, broken into lines, and the places of its parts. The parts' places count from
// the window's corner.
class ListLayout {
 public:
  // The dialog is at most as large as the screen.
  ListLayout(const std::wstring& title, const std::vector<std::wstring>& captions,
             const irr::core::dimension2du& screen, irr::gui::IGUISkin* skin);

  std::wstring title;
  std::vector<std::wstring> captions;
  ChoiceList::Row row{};
  irr::core::recti window, titlePlace, list;
  irr::core::recti scrollBar;  // empty when the whole list is in view

 private:
  void breakTexts(int width, irr::gui::IGUIFont* font);
  void placeParts(int width, int barWidth, int margin, const irr::core::dimension2di& screen);
};
