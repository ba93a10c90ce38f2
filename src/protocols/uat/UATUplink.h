// What a UAT ground station broadcasts: its header, then information frames, of which those of type 0 hold
// FIS-B products. A package may have any length, and nothing is read beyond it. Callable from any thread.
#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "core/math/ChartPosition.h"
#include "sensors/data/UATUplink_Data.h"

struct UATUplinkHeader {
  bool positionValid = false, utcCoupled = false;
  bool appDataValid = false;  // the information frames count
  ChartPosition sitePos;      // the longitude from 0 to 360
  int slotId = 0, tisbSiteId = 0;

  void print() const;
};

struct UATFISBHeader {
  bool a_flag = false, g_flag = false, p_flag = false;
  bool s_flag = false;  // the payload is one segment of a longer product
  bool monthday_valid = false, seconds_valid = false;
  int product_id = 0;
  int month = 0, day = 0, hours = 0, minutes = 0, seconds = 0;  // UTC
  std::span<const std::byte> payload;                           // within the package

  void print() const;
};

UATUplinkHeader readUATUplinkHeader(const UATUplinkPackage& package);

// Of the frame whose two bytes of header begin at the offset; the length doesn't count them.
std::size_t getUATIFrameLength(std::size_t offset, const UATUplinkPackage& package);
int getUATIFrameType(std::size_t offset, const UATUplinkPackage& package);
// 0 when there is no room for another frame, and the package's length when the rest is fill.
std::size_t getNextUATIFrameOffset(std::size_t offset, const UATUplinkPackage& package);
// Those of all frames.
std::vector<std::size_t> getUATIFrameOffsets(const UATUplinkPackage& package);

constexpr int fisbFrameType = 0;
// False, and the header unchanged, when the frame is too short for it or ends beyond the package.
bool readUATFISBHeader(UATFISBHeader& header, std::size_t offset, const UATUplinkPackage& package);

// The 64 characters of the DLAC code. Only the first has the control characters that end a record (0x1E) and
// the text (0x03); the clean one has blanks for them.
extern const std::string_view dlacAlphabet, dlacAlphabetClean;
std::string decodeDlac(std::span<const std::byte> payload, std::string_view alphabet);

// All that it holds, on standard output.
void printUATUplink(const UATUplinkPackage& package);
