#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "gui/skin/ButtonStyle.h"
#include "gui/skin/ButtonTexture.h"

// The button styles, and the drawing of buttons in them.
class ButtonPanes {
 public:
  using GetPicture = std::function<irr::video::ITexture*(const std::string& path)>;

  // The two frames stay the skin's.
  ButtonPanes(Drawer2D* drawer, const ButtonTexture& raised, const ButtonTexture& pressed,
              const GetPicture& getPicture);

  // See Skin, which passes these on.
  int add(const std::string& name, const ButtonStyle& style);
  int find(const std::string& name) const;
  const ButtonStyle& operator[](unsigned index) const { return styles[index]; }
  unsigned size() const { return unsigned(styles.size()); }

  // The button, which may be null, tells by its id which style it has.
  void draw(const irr::gui::IGUIElement* button, const irr::core::recti& rect, const irr::core::recti* clip,
            bool isPressed);
  // The colour of the caption that the last button is about to draw; only once, and only where its style has
  // one.
  std::optional<irr::video::SColor> takeCaptionColour() { return std::exchange(captionColour, std::nullopt); }

 private:
  const ButtonStyle& styleOf(const irr::gui::IGUIElement* button) const;
  irr::video::ITexture* iconOf(const irr::gui::IGUIElement* button) const;
  void drawBackground(const ButtonStyle& style, const irr::core::recti& rect, const irr::core::recti* clip,
                      bool isPressed, bool isEnabled) const;
  void drawIcon(irr::video::ITexture* icon, const irr::core::recti& room, const irr::core::recti* clip,
                bool isEnabled) const;

  Drawer2D* drawer;
  const ButtonTexture &raised, &pressed;
  irr::video::ITexture *flat, *flatPressed, *dropDownArrow;
  std::vector<ButtonStyle> styles;
  std::map<std::string, int> indices;
  unsigned standardStyle;
  std::optional<irr::video::SColor> captionColour;
};
