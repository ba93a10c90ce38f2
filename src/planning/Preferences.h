#pragma once

#include "panels/IPanel.h"
#include "symbols/Style2D.h"

class ICommonAppContext;
class IPlanningContext;

// What the pilot has said about his flying, as data/preferences.ini keeps it.
struct Preferences {
  // An unknown number in the file leaves the standard value.
  static Preferences load(ICommonAppContext& context);
  // False when the preferences can't be stored.
  bool save(ICommonAppContext& context) const;
  // Sets the chart's style, and the settings of all panels for the kind of flying.
  void apply(IPlanningContext& context) const;

  bool mustBeAsked() const { return !isRemembered || !isEULAAccepted; }

  IPanel::FlyingProfile profile = IPanel::DEFAULT;
  Style2D style = Style2D::DARK;
  bool isRemembered = false;
  bool isEULAAccepted = false;
};

// Stores the kind of flying for later loads of the layout, and leaves the panels as they are. False when it
// can't be stored.
bool setProfilePreference(ICommonAppContext& context, IPanel::FlyingProfile profile);
