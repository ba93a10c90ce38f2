// The labels that renderers ask a map to write beside their symbols. The map finds each label a place where
// it hides no other, and draws it upright over the finished chart.
#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"
#include "engine/Engine.h"

struct LabelAnchor {
  ChartPosition position;
  double angle = 0;              // the preferred side of the label, in degrees clockwise from above
  double width = 0, height = 0;  // pixels round the position that the label leaves free
  bool turnsWithMap = false;     // the angle counts from north instead
};

struct TextLabel {
  std::wstring text;
  LabelAnchor anchor;
  irr::video::SColor colour{0xFFFFFFFF};
  bool drawBackground = false;
  std::optional<irr::video::SColor> backgroundColour = std::nullopt;  // else the text's colour, darkened
  bool alwaysShow = false;                                            // also on a map that is zoomed far out
  bool centerLines = false;
  float textScale = 1, borderScale = 1;
};

// Draws labels that aren't texts.
class ILabelCallback {
 public:
  virtual ~ILabelCallback() = default;
  // A label without content gets no room. The map asks again when new weather has come.
  virtual bool hasContent(int /*id*/) const { return true; }
  // Both rectangles are in pixels of the screen. `topTrack` is the true direction at the top of the map, in
  // degrees.
  virtual void render(int id, const irr::core::recti& place, const irr::core::recti& clip,
                      double topTrack) = 0;
};

struct CallbackLabel {
  // The callback must outlive every map. Without one nothing is drawn: the label only keeps others off the
  // anchor's box.
  ILabelCallback* callback = nullptr;
  int id = 0;
  LabelAnchor anchor;
  irr::core::dimension2du size;
};
