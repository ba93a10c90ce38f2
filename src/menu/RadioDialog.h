#pragma once

class IPanelContext;

// Whether the sensor unit reports a radio.
bool hasRadios(IPanelContext& context);
// Asks the pilot what they shall listen to, and tunes them.
void tuneRadios(IPanelContext& context);
