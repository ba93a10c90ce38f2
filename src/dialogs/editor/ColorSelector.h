#pragma once

#include <optional>
#include <vector>

#include "dialogs/OkCancelDialog.h"

// Lets the pilot mix a colour from red, green, blue and, if wanted, alpha. Without alpha the colour is
// opaque.
class ColorSelector : private OkCancelDialog {
 public:
  ColorSelector(ICommonAppContext* context, irr::video::SColor colour, bool withAlpha);

  // Waits for the pilot. Nothing when he cancels.
  std::optional<irr::video::SColor> choose();

 private:
  struct Channel {
    int shift;  // the place of its byte in the colour, in bits
    irr::gui::IGUIEditBox* box;
    irr::gui::IGUIScrollBar* slider;  // holds the value
  };

  void addChannel(const wchar_t* name, int shift, irr::u32 value);
  irr::video::SColor getColour() const;
  void processEvent(const irr::SEvent& event) override;
  // Draws the colour over a pattern, which shines through it.
  void render() override;

  std::vector<Channel> channels;
  irr::video::ITexture* pattern;
};
