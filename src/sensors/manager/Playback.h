#pragma once

class ISeekableSensor;

// How recorded logs are replayed, and which replay the controls show.
class Playback {
 public:
  enum State { PLAYING = 0, PAUSED = 1, STOPPED = 2 };

  State state = PLAYING;
  float speed = 1;
  bool loop = true;

  // The first one is the primary one.
  void registerSeekableSensor(ISeekableSensor* sensor) {
    if (!primary) primary = sensor;
  }
  void forgetSensors() { primary = nullptr; }
  ISeekableSensor* getPrimarySensor() const { return primary; }

 private:
  ISeekableSensor* primary = nullptr;
};
