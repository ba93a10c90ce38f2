#pragma once

#include "panels/IPanelFactory.h"
#include "panels/manager/PanelPlace.h"

class IniFile;
class PanelPages;

// Adds all pages of the configuration, and the panels of the area's orientation. A section stays without a
// panel when its kind is unknown.
void loadPanels(PanelPages& pages, IniFile& config, const PanelFactories& factories, const PanelArea& area);
