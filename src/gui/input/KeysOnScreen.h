#pragma once

#include "gui/ICommonAppContext.h"

// The keys on the screen, and the text above them, leave at least this share of the screen's height free.
constexpr double freeShareAboveKeys = 0.42;

// The corner of the screen in which no way to type has keys of its own. The key that changes to the next way
// stands there.
inline irr::core::recti getChangeKeyCorner(ICommonAppContext* context) {
  return {0, 0, irr::s32(1.5 * context->getRecommendedButtonWidth()),
          irr::s32(1.5 * context->getRecommendedButtonHeight())};
}
