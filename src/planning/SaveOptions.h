#pragma once

class IPanel;
class IPlanningContext;

// Stores the options that the pilot has just chosen for a map or a 3D view, if he wishes for all of that
// kind, and tells him whether that worked. His kind of flying becomes "Custom", where panels show what he has
// chosen.
void saveOptions(IPlanningContext& context, IPanel& panel, bool forAllOfItsKind);
