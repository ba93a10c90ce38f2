#pragma once

#include <memory>
#include <vector>

#include "panels/manager/PanelPlace.h"

class IPanelFactory;
class IniFile;
class PanelPages;

// Adds all pages of the configuration, and the panels of the area's orientation. A section stays without a
// panel when its kind isn't there.
void loadPanels(PanelPages& pages, IniFile& config,
                const std::vector<std::unique_ptr<IPanelFactory>>& factories, const PanelArea& area);
