#pragma once

#include <memory>

#include "gui/OwnedElement.h"
#include "infopanels/glide/SampleWindow.h"
#include "panels/IPanel.h"

class NinePatch;
class IPanelContext;
struct GlideInfoTexts;

// Shows for the final glide at which altitude the aircraft arrives at its destination: with a glide ratio of
// the pilot's choice, and with the one flown in the last half minute.
class GlideInfoPanel : public IPanel {
 public:
  GlideInfoPanel(IPanelContext* context, irr::video::SColor colour);

  void render(irr::core::recti viewport) override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return "GlideInfo"; }
  void OnPageChange() override { OnHideGUI(); }
  void OnHideGUI() override { ratioButton->setVisible(false); }

 private:
  void drawTexts(const GlideInfoTexts& texts, const irr::core::recti& viewport) const;

  IPanelContext& context;
  irr::video::SColor colour;
  std::shared_ptr<const NinePatch> frame;
  OwnedElement<irr::gui::IGUIButton> ratioButton;
  int pilotRatio = 0;  // 40 for 1:40; 0 for the aircraft's
  SampleWindow verticalSpeeds, groundSpeeds;
};
