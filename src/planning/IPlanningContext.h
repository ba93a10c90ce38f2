#pragma once

#include <optional>

#include "panels/IPanelContext.h"
#include "symbols/Style2D.h"

class ChartRenderers;
class MaterialManager;
class SearchBoxHandler;
struct ChartPosition;

// What the views of the chart and the flight plan need of the application, beyond what all panels have.
class IPlanningContext : public IPanelContext {
 public:
  virtual const ChartRenderers& getRenderers() = 0;
  virtual MaterialManager& getMaterialManager() = 0;
  // All dialogs share this search box handler; each binds its own widgets to it.
  virtual SearchBoxHandler& getSearchBoxHandler() = 0;
  // Opens the dialog for a new leg at the start of the next frame, with that chart element selected. The
  // caller may be deleted while the dialog is open.
  virtual void requestNewProcedure(std::optional<int> element) = 0;
  virtual Style2D getStyle2D() const = 0;
  // Tells all panels of the new style.
  virtual void setStyle2D(Style2D style) = 0;
  // Covers the screen with the details of a chart element, and waits until the pilot has closed them.
  virtual void showDetails(int element) = 0;
  // Opens a web map at the position.
  virtual void openWebMap(const ChartPosition& position) = 0;
};
