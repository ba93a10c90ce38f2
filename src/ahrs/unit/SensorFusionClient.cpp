/*
 * Turns the unit's frames into the state that ISensorFusion's readers see, and sends the pilot's
 * commands to the unit. Update fetches the waiting frames, gives each to the function for its
 * type, and lets watchFlow judge whether the unit is there. Records and warnings lie in one
 * channel for each data type. `now` is set at the start of Update and used for arrivals and ages
 * alike, so between updates nothing gets older.
 */
#include "ahrs/unit/SensorFusionClient.h"

#include "ahrs/screens/WaitScreen.h"
#include "core/IMessages.h"
#include "sensors/ISensorContext.h"
#include "sensors/data/ByteImage.h"
#include "sensors/data/Plausible.h"

namespace {

enum ToUnit : std::uint8_t { CALIBRATION = 0, FALLBACK_SPEED = 1 };
enum FromUnit : std::uint8_t { STATE = 0, RECORD = 1, DETAILS = 2, MESSAGE = 3 };

constexpr int readingTime = 30000;

// Reads a text with its length before it. Nothing where the length can't be true.
std::optional<std::string> readText(ImageReader& reader) {
  std::int32_t length = 0;
  if (reader.left() < sizeof length) return {};
  reader.read(length);
  // A length of 10 with 6 bytes left is refused, so the reading stays inside the payload. Length 0
  // gives an empty text, which still counts as read.
  if (length < 0 || std::size_t(length) > reader.left()) return {};
  return std::string(reinterpret_cast<const char*>(reader.readBytes(length).data()), length);
}

// Changes `message` only when the whole frame can be read. When several messages come in one
// update, the last one stays.
bool readMessage(std::span<const std::byte> payload, FusionMessage& message) {
  bool isWarning = false;
  std::int32_t milliseconds = 0;
  if (payload.size() < sizeof isWarning + sizeof milliseconds) return false;
  ImageReader reader(payload);
  reader.readAll(std::tie(isWarning, milliseconds));
  const std::optional<std::string> text = readText(reader);
  if (text) message = {*text, milliseconds, isWarning};
  return text.has_value();
}

}  // namespace

// `now` is read from the member `clock`, which must therefore be declared before it. `lastHeard`
// begins at the same time, so a unit that doesn't answer at all counts as lost after 2 s.
SensorFusionClient::SensorFusionClient(ISensorContext& context, const UnitAddress& address,
                                       std::function<double()> givenClock)
    : context(context),
      clock(std::move(givenClock)),
      now(clock()),
      lastHeard(now),
      link("SensorFusionClient", address.host, address.sensors) {}

SensorFusionClient::~SensorFusionClient() {
  // The addresses of the object and its members are the owners, and mean nothing once it is gone.
  for (void* owner : std::initializer_list<void*>{this, &hintOwner, &failureOwner})
    context.getMessages().removeMessage(owner);
}

void SensorFusionClient::showAddressHint() {
  constexpr int timeToType = 120000;
  context.getMessages().setMessage(
      &hintOwner,
      "Hint: Enter " + getIPAddress() + " in your browser's address line for Gyrolux configuration.",
      IMessages::MC_GREY, timeToType);
}

// ---- from the unit ----

bool SensorFusionClient::Update(FusionMessage& message) {
  now = clock();
  for (Channel& channel : channels) channel.record.beginUpdate();
  bool hasHeard = false, hasData = false;
  for (const UnitFrame& frame : link.receive(now)) {
    // A frame that can't be read doesn't count as a sign of life.
    if (!read(frame, message)) continue;
    hasHeard = true;
    hasData = hasData || frame.type == RECORD;
  }
  watchFlow(hasHeard);
  // Tried again with each update until the link takes it; calibrate then clears the flag.
  if (isRevertOwed) calibrate(REVERT_INSTALLATION);
  return hasData;
}

bool SensorFusionClient::read(const UnitFrame& frame, FusionMessage& message) {
  switch (frame.type) {
    case STATE:
      return readState(frame.payload);
    case RECORD:
      return readRecord(frame.payload);
    case DETAILS:
      return readDetails(frame.payload);
    case MESSAGE:
      return readMessage(frame.payload, message);
    default:
      return true;  // the frame of a newer unit shows at least that the unit is there
  }
}

bool SensorFusionClient::readState(Payload payload) {
  std::uint8_t version = 0, type = 0, level = 0;
  std::uint32_t unused = 0;
  InstallationAngles angles;
  // The order here is the order in the frame. The gyro flag is written straight into its member;
  // the others go through locals, to be converted or tested first.
  auto head = std::tie(isGyroCalibrated, version, unused, angles.pitch, angles.yaw, angles.roll);
  if (payload.size() < sizeOfAll(&head)) return false;
  ImageReader reader(payload);
  reader.readAll(head);
  calibrationVersion = version;
  // The angles are taken together or not at all: one that is implausible keeps the earlier three.
  if (isPlausibleValue(angles.pitch) && isPlausibleValue(angles.yaw) && isPlausibleValue(angles.roll))
    installation = angles;

  // The rest is pairs of a type and a level. With 5 bytes left, two pairs are read and the last
  // byte is ignored. Types that aren't named keep their warning.
  while (reader.left() >= sizeof type + sizeof level) {
    reader.readAll(std::tie(type, level));
    if (!isSensorDataType(type)) continue;
    channels[type].warning = ISensor::WarningLevel(std::min<int>(level, ISensor::WRONG));
    // Kept apart from the warning, which watchFlow also sets to WRONG when the unit falls silent.
    // hasFailed must know what the unit itself has said.
    channels[type].isCalledWrong = level >= ISensor::WRONG;
  }
  return true;
}

bool SensorFusionClient::readRecord(Payload payload) {
  if (payload.empty() || !isSensorDataType(int(payload[0]))) return false;
  const auto type = ISensorData::Type(payload[0]);
  // Asked before take, which creates the record and so would make the type look supported already.
  // Records aren't removed here, so each type enters the list once.
  const bool isFirst = !isDataTypeSupported(type);
  if (!channels[type].record.take(payload, now)) return false;
  if (isFirst) supportedTypes.push_back(type);
  return true;
}

bool SensorFusionClient::readDetails(Payload payload) {
  ImageReader reader(payload);
  const std::optional<std::string> text = readText(reader);
  if (text) details = "External Gyrolux:\n" + *text;
  return text.has_value();
}

// The first readable frame leads to RECEIVING, and more than 2 s of silence lead to LOST, even
// from AWAITED. The branches run only when the flow changes, so a message is set once for each
// change and not in each frame.
void SensorFusionClient::watchFlow(bool hasHeard) {
  constexpr double longestSilence = 2;  // seconds
  if (hasHeard) lastHeard = now;
  if (hasHeard && flow != RECEIVING) {
    flow = RECEIVING;
    setFallbackSpeed(fallbackSpeed);  // the unit may have been switched off, and forgotten it
    context.getMessages().setMessage(
        this,
        "External Gyrolux connected.\nHint: Calibrate for the installation error "
        "(difference of the aircraft vs Gyrolux orientation).",
        IMessages::MC_GREEN, readingTime);
  } else if (flow != LOST && now - lastHeard > longestSilence) {
    flow = LOST;
    details = "External Gyrolux: DISCONNECTED\n";
    // After a new connection these stay WRONG until a state frame names the type again.
    for (Channel& channel : channels) channel.warning = ISensor::WRONG;
    context.getMessages().setMessage(this, "\nWarning: External Gyrolux disconnected.\n", IMessages::MC_RED,
                                     -1);
  }
}

// ---- for the readers ----

ISensorData* SensorFusionClient::getData(ISensorData::Type type) {
  return isSensorDataType(type) ? channels[type].record.data.get() : nullptr;
}

bool SensorFusionClient::isDataTypeSupported(ISensorData::Type type) const {
  return isSensorDataType(type) && channels[type].record.data;
}

ISensor::WarningLevel SensorFusionClient::getWarning(ISensorData::Type type) const {
  return isSensorDataType(type) ? channels[type].warning : ISensor::WRONG;
}

bool SensorFusionClient::hasFailed(ISensorData::Type type) const {
  constexpr double oldest = 4;  // seconds, of a type that stops while others go on
  // The support test must come before the channel is used, as it also refuses types outside the
  // array. A record that arrived at 10.0 s has failed at 14.5 s, but not yet at 14.0 s.
  if (flow == LOST || !isDataTypeSupported(type)) return true;
  return channels[type].isCalledWrong || now - channels[type].record.arrival > oldest;
}

// ---- to the unit ----

void SensorFusionClient::setFallbackSpeed(double knots) {
  // Kept even when the sending fails, because watchFlow sends it again when the unit is next
  // heard.
  fallbackSpeed = knots;
  link.send(UnitFrame{FALLBACK_SPEED}.add(knots));
}

// What happens without a link depends on the command. A revert is owed, and Update repeats it;
// setting the angles fails silently; the others put up a message, which the next of them that is
// sent takes away.
void SensorFusionClient::calibrate(CalibrationCommand event, std::span<const double> values) {
  constexpr double secondsOfRest = 15;
  UnitFrame frame{CALIBRATION};
  // The count lets the unit know how many numbers follow. Three values make a payload of 2 + 3 * 8
  // = 26 bytes.
  frame.add(std::uint8_t(event)).add(std::uint8_t(values.size()));
  for (const double value : values) frame.add(value);

  const bool isSent = link.send(frame);
  if (event == REVERT_INSTALLATION) isRevertOwed = !isSent;
  if (event == SET_INSTALLATION || event == REVERT_INSTALLATION) return;
  if (isSent) {
    context.getMessages().removeMessage(&failureOwner);
    // Holds the caller for 15 s, or until the program closes. The command goes out first, so the
    // countdown doesn't run without it.
    if (event == GYRO_RATE_CALIBRATION)
      WaitScreen(context, clock).showGyroCalibration(L"Gyrolux", secondsOfRest);
    return;
  }
  const std::string what =
      event == STORE_INSTALLATION ? "the angles are not stored." : "its gyro is not calibrated.";
  context.getMessages().setMessage(&failureOwner, "The Gyrolux can't be reached: " + what, IMessages::MC_RED,
                                   readingTime);
}
