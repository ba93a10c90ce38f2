#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Engine.h"

class CrossSelection;
class FlexibleFont;
class IPanelContext;

// The elements under the cross, as a column of boxes with each one's name and details. Points count from the
// panel's corner.
class SelectionList {
 public:
  explicit SelectionList(IPanelContext& context) : context(context) {}

  // Puts the list `gap` pixels below the place `above`. It is laid out only when the selection has changed.
  void update(const CrossSelection& selection, const irr::core::recti& above, int gap);
  void clear();
  // The element at that point, as its place in the selection.
  std::optional<std::size_t> find(const irr::core::vector2di& point) const;
  void draw();

 private:
  struct Box {
    std::size_t entry;
    std::wstring text;
    float scale;  // relative to the usual text size
    irr::core::recti place;
  };

  // Adds a box at the top of `row`, and gives the row below the new box.
  int addBox(FlexibleFont& font, std::size_t entry, const std::string& text, const irr::core::recti& row);

  IPanelContext& context;
  std::vector<int> listed;
  std::size_t current = 0;
  std::vector<Box> boxes;
};
