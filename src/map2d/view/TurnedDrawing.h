#pragma once

#include "gui/draw/Drawer2D.h"
#include "map2d/view/MapView.h"

// As long as this object lives, drawing that is meant for north up is turned as the view is.
class TurnedDrawing {
 public:
  // `size` is that of the projection in whose pixels is drawn. It must have the same centre as the view's
  // projection.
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
