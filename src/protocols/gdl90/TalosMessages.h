// What Talos devices have added to GDL90.
#pragma once

#include "protocols/gdl90/IGDL90Message.h"

// The head that all messages of Talos devices share.
class TalosMessage : public IGDL90Message {
 public:
  void readFromRaw(const MessageBytes& raw) final;

  bool valid = false;    // the device says so, and every value is possible
  double timeStamp = 0;  // by the device's clock

 protected:
  // Reads the values behind the head. False when one of them is impossible.
  virtual bool readValues(const MessageBytes& raw) = 0;
  // True when the message is valid, so that its values are to be printed too.
  bool printHead(const char* name) const;
};

class TalosPressureMessage : public GDL90Message<GDL90MessageType::TALOS_PRESSURE, TalosMessage> {
 public:
  void print() const override;

  float staticPressure = 0, pitotPressure = 0;  // hPa
  float airspeedMetresPerSecond = 0;

 private:
  bool readValues(const MessageBytes& raw) override;
};

class TalosTemperatureMessage : public GDL90Message<GDL90MessageType::TALOS_TEMPERATURE, TalosMessage> {
 public:
  void print() const override;

  float temperature = 0;  // degrees Celsius, outside

 private:
  bool readValues(const MessageBytes& raw) override;
};

class TalosGPSMessage : public GDL90Message<GDL90MessageType::TALOS_GPS, TalosMessage> {
 public:
  void print() const override;

  bool hasFix = false;
  int numberOfSatellites = 0;
  int hours = 0, minutes = 0, seconds = 0, milliseconds = 0;  // UTC
  bool timeValid = false;
  float latitude = 0, longitude = 0;  // degrees
  float altitudeMetres = 0;
  float groundspeedMetresPerSecond = 0;
  float groundtrack = 0;  // degrees

 private:
  bool readValues(const MessageBytes& raw) override;
};

class TalosGyroMessage : public GDL90Message<GDL90MessageType::TALOS_GYRO, TalosMessage> {
 public:
  void print() const override;

  float gyroX = 0, gyroY = 0, gyroZ = 0;  // radians per second

 private:
  bool readValues(const MessageBytes& raw) override;
};

class TalosAccMessage : public GDL90Message<GDL90MessageType::TALOS_ACC, TalosMessage> {
 public:
  void print() const override;

  float accX = 0, accY = 0, accZ = 0;  // metres per second squared

 private:
  bool readValues(const MessageBytes& raw) override;
};

class TalosAoAMessage : public GDL90Message<GDL90MessageType::TALOS_AOA, TalosMessage> {
 public:
  void print() const override;

  float AoA = 0;  // degrees
  // Angles at which the wing stalls, without and with flaps; negative when unknown.
  float cleanAoA = 0, dirtyAoA = 0;

 private:
  bool readValues(const MessageBytes& raw) override;
};
