#pragma once

class DefaultSensors;
class ISeekableSensor;

// How recorded logs are replayed, and which replay the controls show.
class Playback {
 public:
  enum State { PLAYING = 0, PAUSED = 1, STOPPED = 2 };

  State state = PLAYING;
  float speed = 1;
  bool loop = true;

  // The one that supplies the most types is the primary one; of equal ones, the first.
  void registerSeekableSensor(ISeekableSensor* sensor, const DefaultSensors& defaults);
  void forgetSensors();
  ISeekableSensor* getPrimarySensor() const { return primary; }

 private:
  ISeekableSensor* primary = nullptr;
  int primaryTypes = 0;
};
