#pragma once

#include "infopanels/glide/GlideTexts.h"
#include "infopanels/glide/SampleWindow.h"
#include "panels/IPanel.h"

class IPanelContext;

// The glide computer: a table of sink, glide ratios, and the heights at which the destination is reached. Its
// averages cover only the time in which the panel was shown.
class GliderPanel : public IPanel {
 public:
  struct Settings {
    irr::video::SColor lineColour{0xFF000000}, textColour{0xFFFFFFFF};
    GlideUnits units = GlideUnits::NM_FEET;
    double averageSeconds = 60;
  };

  GliderPanel(IPanelContext* context, const Settings& settings);

  void render(irr::core::recti viewport) override;
  std::string getName() const override { return "GliderPanel"; }

 private:
  void drawRow(const std::vector<std::wstring>& cells, int row, const irr::core::recti& place) const;

  IPanelContext& context;
  Settings settings;
  SampleWindow verticalSpeeds, groundSpeeds;
};
