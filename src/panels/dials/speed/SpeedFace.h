#pragma once

#include <string>
#include <vector>

#include "gui/draw/Drawer2D.h"

class FlexibleFont;
class IPanelContext;
class SpeedScale;

// The face of an airspeed dial, with the limits of the aircraft. It is put together once and then drawn in
// any size; the dial's disc lies below it.
class SpeedFace {
 public:
  // `labelStep` is the distance between two labels, in the scale's unit. Where they don't fit, some are left
  // out.
  SpeedFace(IPanelContext* context, const SpeedScale& scale, int labelStep);

  void draw(const irr::core::vector2df& centre, irr::f32 radius);

 private:
  struct Label {
    std::wstring text;
    irr::core::rectf place;
  };

  void addRanges(const SpeedScale& scale);
  void addRange(double startAngle, double endAngle, irr::f32 width, irr::video::SColor colour);
  void addTicks(const SpeedScale& scale);
  void addTick(double angle, irr::f32 innerRadius, irr::video::SColor colour);
  void addLabels(const SpeedScale& scale, int labelStep);
  // The labels that fit without overlapping, with letters of that size on a face with a radius of 128 pixels.
  // Also sets radiusInTexels for that size.
  std::vector<Label> placeLabels(const SpeedScale& scale, const std::vector<int>& speeds, irr::u32 letter);
  irr::core::rectf getLabelPlace(const std::wstring& text, double angle) const;
  void addLabel(const std::wstring& text, const irr::core::rectf& place);

  Drawer2D& drawer;
  FlexibleFont* font;          // null where there is none
  MeshBuffer2D ticks, ranges;  // in units of the dial's radius
  MeshBuffer2D labels;         // in texels of the font
  irr::f32 radiusInTexels = 1;
};
