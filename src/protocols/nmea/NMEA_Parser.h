#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/SeldomLog.h"
#include "core/time/Timing.h"
#include "sensors/data/GPS_Data.h"

// A sentence between its "$" and its "*", cut at the commas. The first field is its name.
using NMEAFields = std::vector<std::string>;

// Reads sentences that only one kind of device sends.
class IAdditionalParser {
 public:
  virtual ~IAdditionalParser() = default;
  // True when this is a sentence that the parser reads.
  virtual bool parse(const NMEAFields& fields, bool isChecksumValid) = 0;
  // Whether the parser has read a sentence since the last call.
  virtual bool hasNewData() = 0;
};

// The checksum of all characters but a "$" at the start and a "*" at the end.
int calculateNMEAChecksum(std::string_view sentence);

// Puts a satellite fix together from the NMEA 0183 sentences GGA, GSA and RMC, each of which tells a part of
// it. For one thread at a time.
class NMEA_Parser {
 public:
  // Which talker's sentences are accepted, and with how many fields.
  enum NMEA_VERSION { NMEA_GP = 0, NMEA_GN = 1, NMEA_GN_41 = 2, NMEA_ANY = 3 };
  enum Kind { GGA, GSA, RMC };
  static constexpr std::size_t longestLine = 1024;  // longer ones are dropped

  // A receiver may report "no fix" for one satellite system while it has a fix from another. So a sentence
  // without a fix only counts when none of its kind with one has come during the time-out. It counts at once
  // when an RMC sentence takes back what its own talker has told. What no sentence has told for as long as
  // the time-out is missing.
  NMEA_Parser(NMEA_VERSION version, int timeOutMilliseconds,
              std::function<std::uint64_t()> clock = getMilliSecs);

  // The additional parser gets the sentences that this parser doesn't know or has refused. It must outlive
  // this parser, or be taken away with null.
  void setAdditionalParser(IAdditionalParser* parser) { additionalParser = parser; }
  // True when the character ended a sentence that was accepted, here or by the additional parser.
  bool doStep(char character);
  const GPS_Data& getGPSData() const { return fix; }
  // The kind of the sentence that changed the fix last.
  Kind getLastKind() const { return lastKind; }

 private:
  bool finishLine();
  bool parse();
  bool isKind(Kind kind) const;
  bool accept(Kind kind, bool hasFix);
  bool isFresh(const std::optional<std::uint64_t>& time) const;
  void forgetOldValues();
  void forgetAltitude();
  void forgetPlace();
  bool parseGGA();
  bool parseGSA();
  bool parseRMC();
  void endSatelliteCount();
  void parsePosition(std::size_t firstField);
  void parseTime(const std::string& text);
  void parseDate(const std::string& text);

  const NMEA_VERSION version;
  const int timeOutMilliseconds;
  const std::function<std::uint64_t()> clock;
  IAdditionalParser* additionalParser = nullptr;

  bool isInLine = false;
  std::string line;  // the characters since the "$"
  NMEAFields fields;
  SeldomLog damageLog;

  GPS_Data fix;
  Kind lastKind = GGA;
  // When a sentence of each kind has last had a fix, and when any has last told the position.
  std::array<std::optional<std::uint64_t>, 3> fixTimes;
  std::optional<std::uint64_t> placeTime;
  std::string rmcWithFix;              // the name, with its talker, of the last such sentence
  std::optional<int> satellitesInRun;  // a receiver sends a GSA for each satellite system, in a row
};
