/*
 * Receives the datagrams of the FlightGear simulator and writes their content as sensor records.
 * readDatagram() decodes one and writes the values that need no more than a conversion; writeFix()
 * then fills the satellite fix, and writeTurnRate() derives the turn from successive headings. A
 * datagram that can't be decoded writes nothing and gives false.
 */
#include "devices/simulators/FlightGearSensor.h"

#include "core/Logger.h"
#include "devices/DeviceInput.h"
#include "devices/FlightRecords.h"
#include "protocols/flightgear/FlightGearData.h"

static constexpr int tenDatagrams = 10 * FlightGearData::datagramSize;

FlightGearSensor::FlightGearSensor(ISensorContext& context, int port)
    : SimulatorSensor(context, supportedTypes,
                      {.simulator = L"FlightGear",
                       .port = port,
                       .reusePort = true,
                       .largestDatagram = tenDatagrams,
                       .wrongSizeText = "FlightGearSocket #read bytes does not match the protocol: "}) {
  // A short queue, so that no old datagram waits in it. The system counts its own bookkeeping as part of
  // these bytes.
  constexpr int queueBytes = 10 * tenDatagrams;
  // Without a socket the sensor is still built, and the log alone tells of it.
  if (getSocket())
    getSocket()->setBufferSize(queueBytes, queueBytes);
  else
    writeLog("FlightGearSocket bind failed.\n");
}

bool FlightGearSensor::readDatagram(std::span<const std::byte> datagram) {
  const std::optional<FlightGearData> data = FlightGearData::decode(datagram);
  if (!data) return false;
  const double heading = data->headingRadians * degreesPerRadian;
  // The record wants other axes than the simulator's: right, up, forward instead of forward, left,
  // down. Values of 1, 2 and 3 are therefore written as -2, -3 and 1.
  const auto [forward, left, down] = data->acceleration;
  write(Attitude_Data(
      createAttitude(heading, data->pitchRadians * degreesPerRadian, data->rollRadians * degreesPerRadian)));
  write(Heading_Data(heading, 0));
  write(Acceleration_Data(-left, -down, forward));
  write(Position_Data(Angle0to360(data->longitude), data->latitude, 0));
  write(Altitude_Data(data->altitudeMetres, 0));
  write(GroundSpeed_Data(data->groundSpeedKnots, 0));
  write(VerticalSpeed_Data(data->verticalSpeed, 0));
  write(AirSpeed_Data(data->indicatedAirSpeed, 0));
  write(Pressure_Data(data->pressure, false, 0));
  write(Temperature_Data(data->temperature, false, 0));
  writeFix(*data);
  writeTurnRate(heading);
  return true;
}

void FlightGearSensor::writeFix(const FlightGearData& data) {
  // This has to come first, because the milliseconds below are taken from the time stamp of the
  // fix that it returns: a stamp of 12345 gives 345.
  GPS_Data& fix = changeFix();
  std::tie(fix.hours, fix.minutes, fix.seconds) = std::tie(data.hours, data.minutes, data.seconds);
  fix.milliseconds = int(fix.timeStamp % 1000);  // the simulator sends none
  std::tie(fix.day, fix.month, fix.year) = std::tie(data.day, data.month, data.year);
  std::tie(fix.latitude, fix.longitude, fix.altitudeMetres) =
      std::tie(data.latitude, data.longitude, data.altitudeMetres);
  std::tie(fix.groundSpeedKnots, fix.groundTrack) = std::tie(data.groundSpeedKnots, data.groundTrack);
  // Readers of the fix go by these flags, so each group of values filled above needs its own set.
  fix.timeAvailable = fix.dateAvailable = fix.positionAvailable = fix.altitudeAvailable = true;
  fix.speedAvailable = fix.groundTrackAvailable = true;
}

void FlightGearSensor::writeTurnRate(double heading) {
  // Without a new slope nothing is written, and the last turn rate stays until it expires. Only
  // after this check may turn.get() be dereferenced.
  if (!turn.add(heading, records.getTime())) return;
  // The sample goes in with the slope's own time, not the current one. After it the list can't be
  // empty, so turnRate.get() has a value.
  turnRate.add(turn.get()->perSecond, turn.get()->time);
  write(TurnRate_Data(*turnRate.get(), 0));
}
