#pragma once

#include <memory>
#include <mutex>
#include <vector>

#include "ahrs/fusion/bluetooth/BluetoothDevice.h"
#include "ahrs/fusion/bluetooth/ConcurrentComSocket.h"
#include "ahrs/fusion/sources/IRawSource.h"
#include "protocols/nmea/NMEA_Parser.h"

// A GNSS receiver that speaks NMEA on a serial link. Every second a new attempt is made to connect, until the
// receiver answers, and again after it has fallen silent.
class ExternalRawDataSource : public IRawSource {
 public:
  ExternalRawDataSource(BluetoothDevice device, std::unique_ptr<IComSocket> link, int bufferSize,
                        int timeOutMilliseconds);

  std::string getName() const override { return "Bluetooth device: " + device.describe(); }
  bool isConnected() const override { return connectedSince.has_value(); }
  bool isCompatible() const override { return fix || !hasFallenSilent; }
  void receiveAndLockData(double now) override;
  void unlock() override { mutex.unlock(); }
  // The last fix stays when the link is lost.
  std::optional<GPS_Data> getGPS() const override { return fix; }
  std::string getRawNMEA() const override { return received; }

 private:
  void connect();
  void read();
  void giveUpOnSilence();

  const BluetoothDevice device;
  const double timeOut;  // seconds
  ConcurrentComSocket socket;
  std::mutex mutex;
  double now = 0, lastData = 0;
  std::optional<double> lastAttempt, connectedSince;
  bool hasFallenSilent = false;

  std::vector<char> buffer;
  std::string received;  // by the last read
  NMEA_Parser parser;
  std::optional<GPS_Data> fix;
};
