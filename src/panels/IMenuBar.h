#pragma once

#include "panels/IPanel.h"

// The main menu bar, as the panels below it know it.
class IMenuBar : public IPanel {
 public:
  // The panels lie between these two rows of the screen.
  virtual int getUpperLimit() const = 0;
  virtual int getLowerLimit() const = 0;

  // Draws those parts of the bar that lie over the engine's GUI elements.
  virtual void renderAfterGUI() {}
  virtual void renderMenuPreviews() = 0;
  virtual void OnSensorChanged() = 0;
  // Shows or hides the bar itself.
  virtual void setVisible(bool visible) = 0;
  virtual void closeMenuWindow() = 0;
  virtual void showAltimeterSettings() = 0;
  virtual void showPlaybackGUI() = 0;
};
