#pragma once

#include "gui/draw/Drawer2D.h"
#include "map2d/view/MapView.h"

// For as long as it lives, what is drawn north up appears as the view turns it.
class TurnedDrawing {
 public:
  // In pixels of the view's projection, or of one of that size with the same centre.
  TurnedDrawing(Drawer2D& drawer, const MapView& view)
      : TurnedDrawing(drawer, view, view.getProjection().size) {}
  TurnedDrawing(Drawer2D& drawer, const MapView& view, const irr::core::dimension2di& size) : drawer(drawer) {
    if (view.getMode() == MapView::TRACK_UP)
      drawer.setTurn(Drawer2D::Turn{{size.Width / 2.0f, size.Height / 2.0f},
                                    view.toPanel(view.getProjection().centre),
                                    irr::f32(view.getTopTrack())});
  }
  ~TurnedDrawing() { drawer.setTurn(std::nullopt); }
  TurnedDrawing(const TurnedDrawing&) = delete;
  TurnedDrawing& operator=(const TurnedDrawing&) = delete;

 private:
  Drawer2D& drawer;
};
