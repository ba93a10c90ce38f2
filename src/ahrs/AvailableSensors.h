#pragma once

class ISensorContext;

// Which sensors this computer has itself.
struct AvailableSensors {
  bool areAllThere() const { return gyro && acc && mag && gnss; }

  bool gyro = false, acc = false, mag = false, gnss = false;
};

// Waits up to 0.3 s for their samples. It looks anew each time: their sender may have been started since.
AvailableSensors checkInternalSensorAvailability(ISensorContext& context);
// True when all are there; else a box names those that are missing, and is waited for.
bool handleSensors(ISensorContext& context, const AvailableSensors& sensors);
