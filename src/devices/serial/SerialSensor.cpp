/*
 * Reads and edits the settings of a serial line and runs the loop that the serial sensors share.
 * poll() takes one buffer of bytes, passes them singly to the derived class's take() and notes the
 * time if data came of it. isConnected() and getEndOfLife() both follow from timeoutMs, but only
 * the latter keeps to the limits for a record's life.
 */
#include "devices/serial/SerialSensor.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "dialogs/editor/EditSection.h"

SerialSettings SerialSettings::read(const IniFile& config, const std::string& section) {
  const auto number = [&](const char* key) { return convertStringTo<int>(config.get(section, key)); };
  return {config.get(section, "device"), number("bufferSize"), number("timeoutMs"), number("baudRate")};
}

bool SerialSettings::edit(ICommonAppContext& context, IniFile* config, const std::string& section,
                          const std::wstring& usualDevice) {
  return editSection(&context, config, section,
                     L"device,Device: ," + usualDevice +
                         L",STRING;"
                         L"bufferSize,BufferSize: ,256,INT;"
                         L"timeoutMs,Timeout (milliseconds): ,1100,INT;"
                         L"baudRate,BaudRate: ,4800,INT;");
}

// An empty buffer could take in nothing, so 0 and negative sizes become 256; 100000 is cut to
// 65536.
static int limitBufferSize(int wanted) {
  constexpr int moreThanAnyLineBrings = 65536;
  return wanted < 1 ? SerialSettings::usualBufferSize : std::min(wanted, moreThanAnyLineBrings);
}

SerialSensor::SerialSensor(ICommonAppContext& context, Types types, const SerialSettings& settings)
    : DeviceSensor(types),
      settings(settings),
      line(openSerialLine(context, settings.device, settings.baudRate)),
      buffer(limitBufferSize(settings.bufferSize)) {}

bool SerialSensor::poll(double now) {
  const int count = line ? line->recv(buffer) : 0;
  bool hasArrived = false;
  // No short circuit here: take() must see each character, also after one has completed a line.
  for (int i = 0; i < count; ++i) hasArrived |= take(char(buffer[i]));
  if (hasArrived) lastArrival = now;
  return hasArrived;
}

bool SerialSensor::isConnected() const {
  // lastArrival starts far in the past, so the sensor isn't connected before its first data.
  return records.getTime() - lastArrival < settings.timeoutMs / 1000.0;
}

double SerialSensor::getEndOfLife() const {
  return records.getTime() +
         std::clamp(settings.timeoutMs / 1000.0, DeviceRecords::shortestLife, DeviceRecords::longestLife);
}
