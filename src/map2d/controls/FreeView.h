#pragma once

#include "map2d/controls/CrossSelection.h"
#include "map2d/controls/MapButtons.h"
#include "map2d/controls/SelectionList.h"

// What a map shows while the pilot works it, and lives as long: the buttons, the cross with what lies under
// it, the distance and the scale. The other panels are told where the cross is.
class FreeView {
 public:
  FreeView(IPlanningContext& context, const irr::core::recti& panel);
  ~FreeView();
  FreeView(const FreeView&) = delete;
  FreeView& operator=(const FreeView&) = delete;

  // Once a frame, before it is drawn.
  void update(const MapFrame& frame);
  // The chart or the layers have changed.
  void renewSelection();
  // A press on the list makes that element the current one. False beside the list, where it is the first
  // again. The point counts from the corner of the panel.
  bool press(const irr::core::vector2di& point);

  const MapButtons& getButtons() const { return buttons; }
  CrossSelection& getSelection() { return selection; }
  // The current element, if there is a way to it.
  std::optional<int> getDestination() const;

  // The current element, below the aircraft; and all the rest, above it.
  void drawSelected(const MapFrame& frame);
  void draw(const MapFrame& frame);

 private:
  IPlanningContext& context;
  irr::video::ITexture *cross, *greenCross;
  MapButtons buttons;
  CrossSelection selection;
  SelectionList list;
};
