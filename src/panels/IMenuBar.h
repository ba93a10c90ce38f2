#pragma once

#include "panels/IPanel.h"

// The main menu bar, as the panels below it know it.
class IMenuBar : public IPanel {
 public:
  // Rows of the screen between which panels have their place.
  virtual int getUpperLimit() const = 0;
  virtual int getLowerLimit() const = 0;

  // What of the bar lies over the GUI.
  virtual void renderAfterGUI() {}
  virtual void renderInMenuPreview() = 0;
  virtual void OnSensorChanged() = 0;
  // Shows or hides the bar itself.
  virtual void setVisible(bool visible) = 0;
  virtual void hideMenuWindows() = 0;
  virtual void showAltimeterSettings() = 0;
  virtual void showPlaybackGUI() = 0;
};
