#pragma once

#include <string>

#include "engine/Engine.h"

// The texts of a message box, broken into lines, and the places of its parts. The parts' places count from
// the window's corner.
struct MessageLayout {
  struct Content {
    std::wstring text, positiveCaption, negativeCaption;
    int buttonCount;  // a single button is the positive one
  };

  // The box gets no larger than `limit`.
  MessageLayout(const Content& given, const irr::core::dimension2di& screen,
                const irr::core::dimension2di& limit, irr::gui::IGUISkin* skin);

  Content content;
  irr::core::recti window, message, positiveButton, negativeButton;
};
