#pragma once

#include <string>

#include "engine/Engine.h"

class IniFile;

// A layout's description of one of its elements. Keys that the layout lacks are inserted into it with empty
// values.
struct LayoutEntry {
  // The layout must outlive the entry.
  LayoutEntry(IniFile& layout, const std::string& section);

  // The value of a key that only some types of elements have.
  const std::string& get(const std::string& key) const;

  // The part of the area that the element takes.
  irr::core::recti getPlace(const irr::core::recti& area) const;
  // The largest place in the middle of that part that has the element's shape in the design. `ratio` is the
  // whole design's width divided by its height.
  irr::core::recti getPlace(const irr::core::recti& area, double ratio) const;

  IniFile& layout;
  std::string section;
  std::string type, id, text, defaultValue;
  int visibilityDomain;
  irr::gui::EGUI_ALIGNMENT horizontal, vertical;
  irr::core::rectf shares;  // of the area's width and height
};
