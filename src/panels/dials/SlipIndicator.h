#pragma once

#include "gui/draw/SparsePicture.h"
#include "panels/IPanel.h"

class IPanelContext;

// A wide strip: the ball of an inclinometer above its scale, and below it a marker that moves with the rate
// of turn.
class SlipIndicator : public IPanel {
 public:
  struct Style {
    bool isNumberShown = false;
    irr::video::SColor text{0}, background{0};
  };
  SlipIndicator(IPanelContext* context, const Style& style);

  void render(irr::core::recti viewport) override;
  std::string getName() const override { return "Slip/Skid Indicator"; }

 private:
  void drawBall();
  void drawTurn();
  // A point on the screen, given as shares of the strip's size: `right` from its middle, `down` from its
  // upper edge.
  irr::core::vector2df getPlace(double right, double down) const;
  void drawScale();
  void drawMarker(SparsePicture& picture, const irr::core::vector2df& centre);
  void drawText(const std::wstring& text, const irr::core::vector2df& top, irr::video::SColor colour) const;

  IPanelContext& context;
  const Style style;
  SparsePicture scale, ball, marker;
  const irr::core::dimension2di textBox;  // of the widest number, so that the box keeps its size
  irr::core::recti panel, strip;          // on the screen
};
