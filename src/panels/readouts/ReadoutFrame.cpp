/*
 * Gives read-outs their common frame, the places of their two texts and the caption's colour.
 * Panels and the factory's preview use the same functions, so they look alike.
 */
#include "panels/readouts/ReadoutFrame.h"

#include "gui/ICommonAppContext.h"

using irr::core::recti;

// Weak, so that it doesn't keep the frame alive itself: once the last user is gone, the next call
// makes it anew.
static std::weak_ptr<const NinePatch> readoutFrame;

std::shared_ptr<const NinePatch> getReadoutFrame(ICommonAppContext& context) {
  constexpr irr::f32 cornerShare = 0.4f, screenShare = 0.1f;
  auto shared = readoutFrame.lock();
  if (!shared)
    readoutFrame = shared = std::make_shared<NinePatch>(
        context.getDrawer(), context.getPath("media/onesegment.png"), cornerShare, screenShare);
  return shared;
}

// Without a margin, long texts of neighbouring panels would run together.
static recti withoutMargins(recti place) {
  constexpr double marginShare = 0.04;
  // Taken from both sides: a width of 200 leaves 184.
  const int margin = place.getWidth() * marginShare;
  place.UpperLeftCorner.X += margin;
  place.LowerRightCorner.X -= margin;
  return place;
}

recti getCaptionPlace(const recti& frame) {
  recti upperHalf = frame;
  upperHalf.LowerRightCorner.Y -= frame.getHeight() / 2;
  return withoutMargins(upperHalf);
}

recti getValuePlace(const recti& frame) {
  recti lowerHalf = frame;
  lowerHalf.UpperLeftCorner.Y += frame.getHeight() / 2;
  return withoutMargins(lowerHalf);
}

irr::video::SColor getCaptionColour(irr::video::SColor frame) {
  // The frame's inverse: (0, 0, 128) gives (255, 255, 127).
  return {255, 255 - frame.getRed(), 255 - frame.getGreen(), 255 - frame.getBlue()};
}
