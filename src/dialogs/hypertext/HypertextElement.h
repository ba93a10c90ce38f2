#pragma once

#include <array>
#include <string>

#include "dialogs/hypertext/Document.h"

// Shows pages of text, pictures and links. They are files of a folder, or written by the program. A finger
// scrolls them and opens links.
class HypertextElement : public irr::gui::IGUIElement {
 public:
  // Buttons above the page to go back and forward and to change the size of its letters.
  struct ButtonBar {
    int maxButtonWidth = 0;
    int height = 0;  // 0: there is no bar
  };

  // `folder` holds the pages and their pictures. Without a style, texts have the colour of button captions.
  HypertextElement(irr::IrrlichtDevice* device, const irr::core::recti& rect, const ButtonBar& bar,
                   const std::string& folder, irr::gui::IGUIElement* parent,
                   const hypertext::Style* style = nullptr, irr::s32 id = -1);

  // Pass null before the font is deleted. The text's size follows the font's default scale.
  void setFlexibleFont(FlexibleFont* font) { style.font = font; }
  // Shows a page that the program has written. See ParseHTI.h.
  void setHTI(std::string_view text) { document.setHTI(text); }
  // Replaces the page with a newer version of it, which stays where it was scrolled to.
  void updateHTI(std::string_view text) { document.updateHTI(text); }
  // Opens a page of the folder. When there is none of that name, the present page stays.
  void gotoFile(const std::string& page) { document.gotoFile(page); }
  // The present page as a web page.
  std::string toHTML(const std::string& title) const { return document.toHTML(title); }

  void draw() override;
  bool OnEvent(const irr::SEvent& event) override;

 private:
  void addButtons(const ButtonBar& bar);
  void handleButton(const irr::gui::IGUIElement* button);
  irr::core::recti getDocumentArea() const;

  enum Button { BACK, FORWARD, LARGER, SMALLER, NORMAL_SIZE, BUTTON_COUNT };
  std::array<irr::gui::IGUIElement*, BUTTON_COUNT> buttons{};  // null without a bar
  int barHeight;
  hypertext::Style style;
  hypertext::Document document;
};
