#pragma once

class ISensorContext;

// Which of the sensors that an attitude needs this computer has.
struct AvailableSensors {
  bool areAllThere() const { return gyro && acc && mag && gnss; }

  bool gyro = false, acc = false, mag = false, gnss = false;
};

// Waits up to 0.3 s for the sensors' samples. Each call looks anew: the program that sends the samples may
// have been started since the last one.
AvailableSensors checkInternalSensorAvailability(ISensorContext& context);
// True when all sensors are there. Else a box names the missing ones, and the call waits until the pilot has
// read it.
bool requireSensors(ISensorContext& context, const AvailableSensors& sensors);
