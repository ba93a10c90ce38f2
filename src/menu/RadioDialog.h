#pragma once

class IPanelContext;

// Whether the sensor unit has reported any radios.
bool hasRadios(IPanelContext& context);
// Asks the pilot what the sensor unit's radios should receive, and tunes them.
void tuneRadios(IPanelContext& context);
