#pragma once

#include <memory>
#include <string>

class ISensor;
class IniFile;

// Sends a sensor's fresh data onwards.
class ISensorForwarder {
 public:
  virtual ~ISensorForwarder() = default;
  // Called right after each update that brought new data.
  virtual void forward(ISensor* sensor) = 0;
  virtual void setForwardPeriod(int milliseconds) = 0;
  virtual std::string getName() const = 0;
  virtual void setPause(bool pause) = 0;
  virtual bool isRecording() const { return false; }
  // True when it has failed for good, and passes nothing on any more.
  virtual bool hasStopped() const { return false; }
};

// One kind of forwarder. Its place in the manager's list is stored in the configuration.
class ISensorForwarderFactory {
 public:
  virtual ~ISensorForwarderFactory() = default;
  // Lets the pilot choose the settings; true when he accepted.
  virtual bool setup() = 0;
  // True when a forwarder shall be made from that section at the start.
  virtual bool loadSetupFromIni(IniFile*, const std::string& /*section*/) { return false; }
  // True when the forwarder shall be kept in the configuration.
  virtual bool saveSetupToIni(IniFile*, const std::string& /*section*/) { return false; }
  // Null when the pilot has been told why there is none.
  virtual std::unique_ptr<ISensorForwarder> Create() = 0;
  virtual std::string getName() const = 0;
  virtual void OnScreenChanged() {}
};
