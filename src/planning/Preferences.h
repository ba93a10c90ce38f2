#pragma once

#include "panels/IPanel.h"
#include "symbols/Style2D.h"

class ICommonAppContext;
class IPlanningContext;

// What the pilot has said about his flying, as data/preferences.ini keeps it.
struct Preferences {
  // A number that means nothing leaves the standard value.
  static Preferences load(ICommonAppContext& context);
  // False when they can't be stored.
  bool save(ICommonAppContext& context) const;
  // To the chart's style and to all panels.
  void apply(IPlanningContext& context) const;

  bool mustBeAsked() const { return !isRemembered || !isEULAAccepted; }

  IPanel::OptimizedSettings profile = IPanel::DEFAULT;
  Style2D style = Style2D::DARK;
  bool isRemembered = false;
  bool isEULAAccepted = false;
};

// Stores the kind of flying for later loads of the layout, and leaves the panels as they are. False when it
// can't be stored.
bool setProfilePreference(ICommonAppContext& context, IPanel::OptimizedSettings profile);
