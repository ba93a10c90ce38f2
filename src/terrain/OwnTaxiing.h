#pragma once

class SensorManager;
class TerrainManager;

// Whether the own aircraft taxies, so that the pilot isn't warned of the ground. The terrain may be null.
bool isOwnAircraftTaxiing(const SensorManager& sensors, const TerrainManager* terrain);
