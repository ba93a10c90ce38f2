#pragma once

class SensorManager;

// Is told at the end of every update of the sensors.
class ISensorDataReceiver {
 public:
  virtual ~ISensorDataReceiver() = default;
  virtual void OnSensorUpdate(SensorManager* manager) = 0;
};
