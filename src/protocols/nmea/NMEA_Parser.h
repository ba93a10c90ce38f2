#pragma once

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

// Reads a device's own sentences.
class IAdditionalParser {
 public:
  virtual ~IAdditionalParser() = default;
  // True when the sentence was one of its own.
  virtual bool parse(const NMEAFields& fields, bool isChecksumValid) = 0;
  // Whether there was such a sentence since the last call.
  virtual bool hasNewData() = 0;
};

// Of all characters but a "$" at the start and a "*" at the end.
int calculateNMEAChecksum(std::string_view sentence);

// Puts a satellite fix together from the NMEA 0183 sentences GGA, GSA and RMC, each of which tells a part of
// it. For one thread at a time.
class NMEA_Parser {
 public:
  // Whose sentences count, and in which length.
  enum NMEA_VERSION { NMEA_GP = 0, NMEA_GN = 1, NMEA_GN_41 = 2, NMEA_ANY = 3 };
  enum Kind { GGA, GSA, RMC };
  static constexpr std::size_t longestLine = 1024;  // longer ones are dropped

  // A receiver may say "no fix" for one satellite system and have one by another. So such a sentence is only
  // believed when none with a fix has come for the time-out; the fix then has no place any more.
  NMEA_Parser(NMEA_VERSION version, int timeOutMilliseconds,
              std::function<std::uint64_t()> clock = getMilliSecs);

  // It gets all other sentences, and those that are refused here. It must outlive its use.
  void setAdditionalParser(IAdditionalParser* parser) { additionalParser = parser; }
  // True when the character ended a sentence that was accepted, here or by the additional parser.
  bool doStep(char character);
  const GPS_Data& getGPSData() const { return fix; }
  // Of the latest sentence that went into the fix.
  Kind getLastKind() const { return lastKind; }

 private:
  bool finishLine();
  bool parse();
  bool isKind(Kind kind) const;
  bool accept(Kind kind, bool hasFix);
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
  std::string line;  // behind the "$"
  NMEAFields fields;
  SeldomLog damageLog;

  GPS_Data fix;
  Kind lastKind = GGA;
  std::optional<std::uint64_t> lastFixTime;
  std::optional<int> satellitesInRun;  // a receiver sends a GSA for each satellite system, in a row
};
