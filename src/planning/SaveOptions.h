#pragma once

class IPanel;
class IPlanningContext;

// Stores the options that the pilot has just chosen for a map or a 3D view, and tells him whether that
// worked. With `forAllOfItsKind` they hold for all panels of that kind. His kind of flying becomes "Custom",
// where panels show what he has chosen.
void saveOptions(IPlanningContext& context, IPanel& panel, bool forAllOfItsKind);
