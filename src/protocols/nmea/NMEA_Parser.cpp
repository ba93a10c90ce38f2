#include "protocols/nmea/NMEA_Parser.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "core/text/Strings.h"
#include "protocols/nmea/ReadField.h"

namespace {

struct SentenceForm {
  std::string_view name;
  std::size_t fewestFields, mostFields;
};
constexpr std::size_t anyCount = NMEA_Parser::longestLine;
// For each NMEA_VERSION the forms of GGA, GSA and RMC. A name without a talker fits every talker.
constexpr SentenceForm sentenceForms[][3] = {
    {{"GPGGA", 15, 15}, {"GPGSA", 18, 18}, {"GPRMC", 12, 13}},
    {{"GNGGA", 15, 15}, {"GNGSA", 18, 18}, {"GNRMC", 12, 13}},
    {{"GNGGA", 15, 15}, {"GNGSA", 19, 19}, {"GNRMC", 12, 14}},
    {{"GGA", 15, anyCount}, {"GSA", 18, anyCount}, {"RMC", 12, anyCount}},
};

int toInt(const std::string& text) { return convertStringTo<int>(text); }
double toDouble(const std::string& text) { return convertStringTo<double>(text); }
int getTwoDigits(const std::string& text, std::size_t first) { return toInt(text.substr(first, 2)); }

bool hasValidChecksum(std::string_view line) {
  const std::size_t star = line.find('*');
  if (star == line.npos) return false;
  int told = -1;
  std::from_chars(line.data() + star + 1, line.data() + line.size(), told, 16);
  return told == calculateNMEAChecksum(line.substr(0, star));
}

// Degrees from "dddmm.mmm" and the letter of the hemisphere.
std::optional<double> parseAngle(const std::string& text, const std::string& letter, const char* positive,
                                 const char* negative) {
  const std::size_t point = std::min(text.find('.'), text.size());
  if (text.size() <= 3 || point < 2 || (letter != positive && letter != negative)) return std::nullopt;
  const double degrees = toInt(text.substr(0, point - 2)) + toDouble(text.substr(point - 2)) / 60;
  return letter == negative ? -degrees : degrees;
}

// Reads the value, unless the field has none. True when it has one.
bool parseIfGiven(const std::string& text, double& value) {
  const std::optional<double> number = readField(text);
  value = number.value_or(value);
  return number.has_value();
}

}  // namespace

int calculateNMEAChecksum(std::string_view sentence) {
  if (sentence.starts_with('$')) sentence.remove_prefix(1);
  if (sentence.ends_with('*')) sentence.remove_suffix(1);
  int checksum = 0;
  for (const unsigned char character : sentence) checksum ^= character;
  return checksum;
}

NMEA_Parser::NMEA_Parser(NMEA_VERSION version, int timeOutMilliseconds, std::function<std::uint64_t()> clock)
    : version(version), timeOutMilliseconds(timeOutMilliseconds), clock(std::move(clock)) {}

// ---- characters to sentences ----

bool NMEA_Parser::doStep(char character) {
  if (character == '$' || character == '\n') {
    const bool isAccepted = isInLine && finishLine();
    line.clear();
    isInLine = character == '$';
    return isAccepted;
  }
  if (line.size() >= longestLine) isInLine = false;
  if (isInLine) line += character;
  return false;
}

bool NMEA_Parser::finishLine() {
  fields.assign(1, "");
  for (const char character : std::string_view(line).substr(0, line.find('*'))) {
    if (character == ',')
      fields.emplace_back();
    else
      fields.back() += character;
  }
  const bool isChecksumValid = hasValidChecksum(line);
  if (isChecksumValid && parse()) return true;
  if (additionalParser && additionalParser->parse(fields, isChecksumValid)) return true;
  if (!isChecksumValid) damageLog.write("An NMEA sentence has a wrong checksum.\n");
  return false;
}

// ---- sentences to the fix ----

bool NMEA_Parser::parse() {
  if (isKind(GGA) && parseGGA()) return true;
  if (isKind(GSA)) return parseGSA();
  endSatelliteCount();
  return isKind(RMC) && parseRMC();
}

bool NMEA_Parser::isKind(Kind kind) const {
  const SentenceForm& form = sentenceForms[version][kind];
  const bool hasName = version == NMEA_ANY ? fields[0].ends_with(form.name) : fields[0] == form.name;
  return hasName && fields.size() >= form.fewestFields && fields.size() <= form.mostFields;
}

bool NMEA_Parser::accept(Kind kind, bool hasFix) {
  // An RMC sentence speaks for all satellite systems of its talker: what it takes back is void at once.
  const bool isTakenBack = kind == RMC && fields[0] == rmcWithFix;
  if (!hasFix && isFresh(fixTimes[kind]) && !isTakenBack) return false;
  fixTimes[kind] = hasFix ? std::optional(clock()) : std::nullopt;
  if (hasFix && kind == RMC) rmcWithFix = fields[0];
  forgetOldValues();
  lastKind = kind;
  return true;
}

bool NMEA_Parser::isFresh(const std::optional<std::uint64_t>& time) const {
  return time && std::int64_t(clock() - *time) < timeOutMilliseconds;
}

// While one kind of sentence goes on, the values of another that has stopped would stand still.
void NMEA_Parser::forgetOldValues() {
  const bool hasAltitude = isFresh(fixTimes[GGA]), hasMotion = isFresh(fixTimes[RMC]);
  if (!hasAltitude) forgetAltitude();
  if (!hasMotion) fix.status = fix.speedAvailable = fix.groundTrackAvailable = false;
  if (!isFresh(placeTime) || !(hasAltitude || hasMotion)) forgetPlace();
}

// These two also take the value itself away. Otherwise a later GSA sentence would mark it as valid again.
void NMEA_Parser::forgetAltitude() {
  fix.altitudeMetres = GPS_Data().altitudeMetres;
  fix.altitudeAvailable = false;
}

void NMEA_Parser::forgetPlace() {
  const GPS_Data untold;
  fix.latitude = untold.latitude;
  fix.longitude = untold.longitude;
  fix.positionAvailable = false;
}

bool NMEA_Parser::parseGGA() {
  enum { TIME = 1, LATITUDE = 2, QUALITY = 6, HDOP = 8, ALTITUDE = 9, ALTITUDE_UNIT = 10 };
  parseTime(fields[TIME]);
  const int quality = toInt(fields[QUALITY]);
  if (!accept(GGA, quality > 0)) return false;
  fix.fixQuality = quality;
  fix.hdop = readField(fields[HDOP]).value_or(GPS_Data().hdop);
  if (quality == 0) return true;
  parsePosition(LATITUDE);
  const std::optional<double> altitude = readField(fields[ALTITUDE]);
  if (!altitude || fields[ALTITUDE_UNIT] != "M") {
    forgetAltitude();
  } else {
    fix.altitudeMetres = *altitude;
    if (*altitude != 0) fix.altitudeAvailable = true;  // receivers fill in 0 for what they don't know
  }
  return true;
}

bool NMEA_Parser::parseGSA() {
  enum { FIX_TYPE = 2, FIRST_SATELLITE = 3, PDOP = 15, HDOP = 16, VDOP = 17 };
  if (!satellitesInRun) satellitesInRun = 0;
  const int fixType = toInt(fields[FIX_TYPE]);
  if (!accept(GSA, fixType > 1)) return false;
  fix.fixType = fixType;
  // A GSA sentence has no position itself. It only confirms one that another sentence has given.
  const GPS_Data untold;
  if (fixType >= 2 && fix.latitude != untold.latitude) fix.positionAvailable = true;
  if (fixType >= 3 && fix.altitudeMetres != untold.altitudeMetres) fix.altitudeAvailable = true;

  constexpr int moreThanTheSkyHolds = 999;
  for (int i = FIRST_SATELLITE; i < PDOP && *satellitesInRun < moreThanTheSkyHolds; ++i)
    if (!fields[i].empty() && isAnInteger(fields[i])) ++*satellitesInRun;
  const auto pdop = readField(fields[PDOP]), hdop = readField(fields[HDOP]), vdop = readField(fields[VDOP]);
  fix.dopAvailable = pdop && hdop && vdop;
  if (fix.dopAvailable) std::tie(fix.pdop, fix.hdop, fix.vdop) = std::tuple(*pdop, *hdop, *vdop);
  return true;
}

void NMEA_Parser::endSatelliteCount() {
  if (satellitesInRun) fix.satellites = *std::exchange(satellitesInRun, std::nullopt);
}

bool NMEA_Parser::parseRMC() {
  enum { TIME = 1, STATUS = 2, LATITUDE = 3, SPEED = 7, TRACK = 8, DATE = 9 };
  const bool isValid = fields[STATUS] == "A";
  if (!accept(RMC, isValid)) return false;
  parseTime(fields[TIME]);
  parseDate(fields[DATE]);
  fix.status = isValid;
  if (isValid) parsePosition(LATITUDE);
  fix.speedAvailable = isValid && parseIfGiven(fields[SPEED], fix.groundSpeedKnots);
  fix.groundTrackAvailable = isValid && parseIfGiven(fields[TRACK], fix.groundTrack);
  fix.magneticVariationAvailable = false;
  return true;
}

// Reads four fields: latitude, N or S, longitude, E or W.
void NMEA_Parser::parsePosition(std::size_t firstField) {
  const std::string* field = &fields[firstField];
  if (field[0].empty() && field[2].empty()) return;  // another kind of sentence may tell it
  const std::optional<double> latitude = parseAngle(field[0], field[1], "N", "S");
  const std::optional<double> longitude = parseAngle(field[2], field[3], "E", "W");
  if (!latitude || !longitude) return forgetPlace();
  placeTime = clock();
  fix.latitude = *latitude;
  fix.longitude = *longitude;
  if (*latitude != 0 || *longitude != 0) fix.positionAvailable = true;
}

// The text is "hhmmss.sss", with any number of decimals.
void NMEA_Parser::parseTime(const std::string& text) {
  fix.timeAvailable = text.size() >= 6;
  if (!fix.timeAvailable) return;
  fix.hours = getTwoDigits(text, 0);
  fix.minutes = getTwoDigits(text, 2);
  fix.seconds = getTwoDigits(text, 4);
  const std::size_t point = text.find('.');
  fix.milliseconds = point == text.npos ? 0 : toInt((text.substr(point + 1) + "000").substr(0, 3));
  fix.timeStamp = ((fix.hours * 60 + fix.minutes) * 60 + fix.seconds) * 1000 + fix.milliseconds;
}

// The text is "ddmmyy". The year is stored without its century.
void NMEA_Parser::parseDate(const std::string& text) {
  fix.dateAvailable = text.size() >= 6;
  if (!fix.dateAvailable) return;
  fix.day = getTwoDigits(text, 0);
  fix.month = getTwoDigits(text, 2);
  fix.year = toInt(text.substr(4));
}
