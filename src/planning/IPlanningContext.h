#pragma once

#include "panels/IPanelContext.h"

// What the views of the chart and the flight plan need of the application, beyond what all panels have.
class IPlanningContext : public IPanelContext {};
