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
  std::span<const std::byte> payload;                           // points into the package

  void print() const;
};

UATUplinkHeader readUATUplinkHeader(const UATUplinkPackage& package);

// The length and the type of the frame that begins at the offset. Its header of two bytes doesn't count for
// the length.
std::size_t getUATIFrameLength(std::size_t offset, const UATUplinkPackage& package);
int getUATIFrameType(std::size_t offset, const UATUplinkPackage& package);
// The offset of the frame behind this one. 0 when there is no room for another frame, and the package's
// length when the rest is empty.
std::size_t getNextUATIFrameOffset(std::size_t offset, const UATUplinkPackage& package);
// The offsets of all frames in the package.
std::vector<std::size_t> getUATIFrameOffsets(const UATUplinkPackage& package);

constexpr int fisbFrameType = 0;
// False, and the header unchanged, when the frame is too short for a header or ends beyond the package.
bool readUATFISBHeader(UATFISBHeader& header, std::size_t offset, const UATUplinkPackage& package);

// The 64 characters of the DLAC code. dlacAlphabet has the control characters that end a record (0x1E) and
// the text (0x03); dlacAlphabetClean has blanks in their place.
extern const std::string_view dlacAlphabet, dlacAlphabetClean;
std::string decodeDlac(std::span<const std::byte> payload, std::string_view alphabet);

// Writes all that the package holds to standard output.
void printUATUplink(const UATUplinkPackage& package);
