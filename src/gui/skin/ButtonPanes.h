#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "gui/skin/ButtonStyle.h"
#include "gui/skin/NinePatch.h"

// Keeps the button styles, and draws buttons in them.
class ButtonPanes {
 public:
  using GetPicture = std::function<irr::video::ITexture*(const std::string& path)>;

  // The skin owns the two frames.
  ButtonPanes(Drawer2D* drawer, const NinePatch& raised, const NinePatch& pressed,
              const GetPicture& getPicture);

  // Skin::addButtonStyle and Skin::getButtonStyle call these, and describe them.
  int add(const std::string& name, const ButtonStyle& style);
  int find(const std::string& name) const;
  const ButtonStyle& operator[](unsigned index) const { return styles[index]; }
  unsigned size() const { return unsigned(styles.size()); }

  // The button's id is the index of its style. A null button gets the standard style.
  void draw(const irr::gui::IGUIElement* button, const irr::core::recti& rect, const irr::core::recti* clip,
            bool isPressed);
  // The caption's colour for the button that was drawn last. Nothing when its style has none, and at the next
  // call.
  std::optional<irr::video::SColor> takeCaptionColour() { return std::exchange(captionColour, std::nullopt); }

 private:
  const ButtonStyle& styleOf(const irr::gui::IGUIElement* button) const;
  irr::video::ITexture* iconOf(const irr::gui::IGUIElement* button) const;
  void drawBackground(const ButtonStyle& style, const irr::core::recti& rect, const irr::core::recti* clip,
                      bool isPressed, bool isEnabled) const;
  void drawIcon(irr::video::ITexture* icon, const irr::core::recti& room, const irr::core::recti* clip,
                bool isEnabled) const;

  Drawer2D* drawer;
  const NinePatch &raised, &pressed;
  irr::video::ITexture *flat, *flatPressed, *dropDownArrow;
  std::vector<ButtonStyle> styles;
  std::map<std::string, int> indices;
  unsigned standardStyle;
  std::optional<irr::video::SColor> captionColour;
};
