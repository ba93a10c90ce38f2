#pragma once

#include <string>

#include "engine/Engine.h"

class IniFile;

// What a layout says of one of its elements. Keys that it lacks are inserted with empty values.
struct LayoutEntry {
  // The layout must outlive the entry.
  LayoutEntry(IniFile& layout, const std::string& section);

  // A key that only some types of elements have.
  const std::string& get(const std::string& key) const;

  // The element's share of the area.
  irr::core::recti getPlace(const irr::core::recti& area) const;
  // The largest place in the middle of that share with the shape of the design, in which the whole layout is
  // `ratio` times as wide as high.
  irr::core::recti getPlace(const irr::core::recti& area, double ratio) const;

  IniFile& layout;
  std::string section;
  std::string type, id, text, defaultValue;
  int visibilityDomain;
  irr::gui::EGUI_ALIGNMENT horizontal, vertical;
  irr::core::rectf shares;  // of the area's width and height
};
