/*
 * Declares a panel led by its SegmentType, which gives caption and value and says whether it is
 * vital.
 */
#pragma once

#include <memory>

#include "gui/text/FittedText.h"
#include "panels/IPanel.h"
#include "panels/readouts/SegmentType.h"

class ButtonTexture;
class IPanelContext;

// A read-out: one value under its caption.
class OneSegmentPanel : public IPanel {
 public:
  OneSegmentPanel(IPanelContext* context, irr::video::SColor colour, const SegmentType& type);

  void render(irr::core::recti viewport) override;
  std::string getName() const override { return "OneSegmentPanel"; }
  bool isVital() const override { return type.isVital; }

 private:
  IPanelContext& context;
  // Not a copy: the type must outlive the panel.
  const SegmentType& type;
  irr::video::SColor colour;
  std::shared_ptr<const ButtonTexture> frame;
  FittedText caption, value;
};
