#pragma once

#include "map2d/controls/CrossSelection.h"
#include "map2d/controls/MapButtons.h"
#include "map2d/controls/SelectionList.h"

// What a map shows only while the pilot works it: the buttons, the cross with the elements under it, the
// distance and the scale. It also tells the other panels where the cross is. It is created when the map is
// touched and deleted when the map follows the aircraft again.
class FreeView {
 public:
  FreeView(IPlanningContext& context, const irr::core::recti& panel);
  ~FreeView();
  FreeView(const FreeView&) = delete;
  FreeView& operator=(const FreeView&) = delete;

  // Called once a frame, before drawing.
  void update(const MapFrame& frame);
  // Must be called when the chart or the layers have changed.
  void renewSelection();
  // A press on an element in the list makes it the current one. Any other press makes the first element the
  // current one, and gives false. The point counts from the corner of the panel.
  bool press(const irr::core::vector2di& point);

  const MapButtons& getButtons() const { return buttons; }
  CrossSelection& getSelection() { return selection; }
  // The index of the current element, if it can be flown to.
  std::optional<int> getDestination() const;

  // drawSelected draws the current element, below the aircraft's symbol. draw draws all the rest, above it.
  void drawSelected(const MapFrame& frame);
  void draw(const MapFrame& frame);

 private:
  IPlanningContext& context;
  irr::video::ITexture *cross, *greenCross;
  MapButtons buttons;
  CrossSelection selection;
  SelectionList list;
};
