#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Engine.h"

class IPanel;
class IniFile;

// One kind of panel. Its place in the panel manager's list is stored in the layout.
class IPanelFactory {
 public:
  virtual ~IPanelFactory() = default;
  // Reads the kind's keys of a panel section, for the next Create and renderPreview.
  virtual void loadSetupFromIni(IniFile* config, const std::string& section) = 0;
  // Writes the kind's keys into the section, after the pilot has edited them where there are any to edit.
  // False when he cancelled.
  virtual bool setup(IniFile* config, const std::string& section) = 0;
  virtual std::unique_ptr<IPanel> Create() = 0;
  // The kind's name, as it is stored in the panel's section.
  virtual std::string getName() const = 0;
  virtual void renderPreview(irr::core::recti rectangle) = 0;
};

// All kinds of panels. A layout stores a kind as its index in this list.
using PanelFactories = std::vector<std::unique_ptr<IPanelFactory>>;

// Null when no kind has that index.
inline IPanelFactory* findPanelFactory(const PanelFactories& factories, int index) {
  return index >= 0 && index < std::ssize(factories) ? factories[index].get() : nullptr;
}
