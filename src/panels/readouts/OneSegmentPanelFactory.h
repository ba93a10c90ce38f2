/*
 * Declares the factory of these read-outs, which holds a colour and a segment type besides what
 * its base keeps.
 */
#pragma once

#include <memory>

#include "panels/FormPanelFactory.h"

class ButtonTexture;
struct SegmentType;

class OneSegmentPanelFactory : public FormPanelFactory {
 public:
  explicit OneSegmentPanelFactory(IPanelContext* context);

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override;
  void renderPreview(irr::core::recti rectangle) override;

 private:
  // Shared ownership keeps the frame alive at least as long as the factory.
  std::shared_ptr<const ButtonTexture> frame;
  irr::video::SColor colour;
  const SegmentType* type;  // of the table
};
