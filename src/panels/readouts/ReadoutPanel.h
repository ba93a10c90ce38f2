/*
 * Declares the panel of a single read-out; its ReadoutType supplies the texts and says whether it
 * is vital.
 */
#pragma once

#include <memory>

#include "gui/text/FittedText.h"
#include "panels/IPanel.h"
#include "panels/readouts/ReadoutType.h"

class NinePatch;
class IPanelContext;

// A read-out: one value under its caption.
class ReadoutPanel : public IPanel {
 public:
  ReadoutPanel(IPanelContext* context, irr::video::SColor colour, const ReadoutType& type);

  void render(irr::core::recti viewport) override;
  // The same name as ReadoutPanelFactory passes to its base.
  std::string getName() const override { return "OneSegmentPanel"; }
  bool isVital() const override { return type.isVital; }

 private:
  IPanelContext& context;
  // Not a copy: the type must outlive the panel.
  const ReadoutType& type;
  irr::video::SColor colour;
  std::shared_ptr<const NinePatch> frame;
  FittedText caption, value;
};
