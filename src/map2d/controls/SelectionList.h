#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Engine.h"

class CrossSelection;
class FlexibleFont;
class IPanelContext;

// What lies under the cross, as a column of boxes: for each element its name and details. Places count from
// the panel's corner.
class SelectionList {
 public:
  explicit SelectionList(IPanelContext& context) : context(context) {}

  // Hangs it below that place. It is laid out only when the selection has changed.
  void update(const CrossSelection& selection, const irr::core::recti& above, int gap);
  void clear();
  // The place in the selection of the element that is listed there.
  std::optional<std::size_t> find(const irr::core::vector2di& point) const;
  void draw();

 private:
  struct Box {
    std::size_t entry;
    std::wstring text;
    float scale;  // of the usual size
    irr::core::recti place;
  };

  // Gives the row below it.
  int addBox(FlexibleFont& font, std::size_t entry, const std::string& text, const irr::core::recti& row);

  IPanelContext& context;
  std::vector<int> listed;
  std::size_t current = 0;
  std::vector<Box> boxes;
};
