#pragma once

#include <string>
#include <vector>

#include "devices/DeviceSensor.h"

class IniFile;

struct SerialSettings {
  static constexpr int usualBufferSize = 256;

  static SerialSettings read(const IniFile& config, const std::string& section);
  // Lets the pilot edit the section; true when he accepted.
  static bool edit(ICommonAppContext& context, IniFile* config, const std::string& section,
                   const std::wstring& usualDevice);

  std::string device = "/dev/ttyUSB0";
  int bufferSize = usualBufferSize;  // bytes that are read in a frame
  int timeoutMs = 1100;
  int baudRate = 4800;
};

// The base of the sensors that read lines of text from a serial device.
class SerialSensor : public DeviceSensor {
 public:
  bool isConnected() const final;

 protected:
  SerialSensor(ICommonAppContext& context, Types types, const SerialSettings& settings);
  // True when the character ended a line that brought data.
  virtual bool take(char character) = 0;
  // When the records that are written now shall fail, in seconds of the program's clock.
  double getEndOfLife() const;

  const SerialSettings settings;

 private:
  bool poll(double now) final;

  const std::unique_ptr<ICommunicationEndpoint> line;
  std::vector<std::byte> buffer;
  double lastArrival = -DeviceRecords::never;  // seconds
};
