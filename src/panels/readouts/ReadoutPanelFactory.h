/*
 * Declares the factory of read-out panels, which holds the chosen colour and type for both preview
 * and creation.
 */
#pragma once

#include <memory>

#include "panels/FormPanelFactory.h"

class NinePatch;
struct ReadoutType;

class ReadoutPanelFactory : public FormPanelFactory {
 public:
  explicit ReadoutPanelFactory(IPanelContext* context);

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override;
  void renderPreview(irr::core::recti rectangle) override;

 private:
  // Keeps the shared frame alive while no panel uses it.
  std::shared_ptr<const NinePatch> frame;
  irr::video::SColor colour;
  const ReadoutType* type;  // of the table
};
