#pragma once

class Context;

// Registers all kinds of sensors, setup profiles and forwarders with the context's sensor manager.
void addSensorKinds(Context& context);
