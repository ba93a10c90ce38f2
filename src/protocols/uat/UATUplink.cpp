/*
 * Takes a ground station's package apart and prints what it holds. The frames form a chain in
 * which each one's length gives the place of the next, so printUATUplink first collects their
 * offsets and then reads them one by one. The header of a FIS-B frame is read bit by bit, and what
 * remains of the frame becomes the payload. That payload is a view of the package's bytes, so the
 * package must outlive it. Only the record of reported faults lasts from call to call, separately
 * for each thread.
 */
#include "protocols/uat/UATUplink.h"

#include <cstdio>
#include <utility>

#include "protocols/MessageBytes.h"
#include "protocols/uat/FISBProducts.h"
#include "protocols/uat/Nexrad.h"

namespace {

// The station's header takes 23 + 24 + 4 + 5 + 4 = 60 bits, so the frames begin at byte 8.
constexpr std::size_t firstFrameOffset = 8, frameHeaderSize = 2;

// Reads numbers of any count of bits, one after the other.
class BitReader {
 public:
  explicit BitReader(std::span<const std::byte> bytes) : bytes(bytes) {}
  // The old position is used and the new one stored in one step. Bits that nobody needs must be
  // read too, or all later values shift.
  int read(int count) { return bytes.bits(std::exchange(position, position + count), count); }
  // Rounds up to whole bytes: 28 bits read make 4, and 37 make 5.
  std::size_t getBytesBegun() const { return (position + 7) / 8; }

 private:
  MessageBytes bytes;
  std::size_t position = 0;
};

bool isWithinPackage(std::size_t offset, const UATUplinkPackage& package) {
  const std::size_t size = package.payload.size();
  const char* fault = nullptr;
  // This comes first because the sizes are unsigned: the subtractions below would wrap round if
  // the frame's header didn't fit.
  if (offset > size || size - offset < frameHeaderSize)
    fault = "currentIFrameOffset at end of package.";
  else if (getUATIFrameLength(offset, package) > size - offset - frameHeaderSize)
    fault = "IFrame length > remaining uat uplink package length.";
  // Of a row of faults only the first is reported. The row ends with a package that is sound to its last
  // frame.
  thread_local bool isInRowOfFaults = false;
  if (fault && !std::exchange(isInRowOfFaults, true)) std::fprintf(stderr, "%s\n", fault);
  const std::size_t next = getNextUATIFrameOffset(offset, package);
  // A sound frame in the middle of a package leaves the row open, since a later frame may still be
  // faulty.
  if (!fault && (next == 0 || next == size)) isInRowOfFaults = false;
  return !fault;
}

void printProduct(const UATFISBHeader& header) {
  printNexrad(header);
  header.print();
  const FISBProductFormat format = getFISBProductFormat(header.product_id);
  if (format == FISB_TEXT)
    std::printf("text: %.*s\n\n", int(header.payload.size()),
                reinterpret_cast<const char*>(header.payload.data()));
  if (format == FISB_TEXT_DLAC)
    std::printf("Dlac text:\n%s\n", decodeDlac(header.payload, dlacAlphabetClean).c_str());
}

}  // namespace

UATUplinkHeader readUATUplinkHeader(const UATUplinkPackage& package) {
  constexpr double degreesPerStep = 360.0 / (1 << 24);
  BitReader bits(package.payload);
  UATUplinkHeader header;
  const double latitude = bits.read(23) * degreesPerStep;
  // 23 bits reach up to 180 degrees, and the south fills the upper half: 7340032 steps are 157.5
  // degrees, which means -22.5.
  header.sitePos.latitude = latitude > 90 ? latitude - 180 : latitude;
  header.sitePos.longitude = bits.read(24) * degreesPerStep;
  header.positionValid = bits.read(1);
  header.utcCoupled = bits.read(1);
  bits.read(1);  // reserved
  header.appDataValid = bits.read(1);
  header.slotId = bits.read(5);
  header.tisbSiteId = bits.read(4);
  return header;
}

// ---- information frames ----

std::size_t getUATIFrameLength(std::size_t offset, const UATUplinkPackage& package) {
  // The length is the upper 9 of 16 bits: 0x0500 gives 10.
  return MessageBytes(package.payload).u16BE(offset) >> 7;
}

int getUATIFrameType(std::size_t offset, const UATUplinkPackage& package) {
  return MessageBytes(package.payload)[offset + 1] & 0x0F;
}

std::size_t getNextUATIFrameOffset(std::size_t offset, const UATUplinkPackage& package) {
  const std::size_t next = offset + frameHeaderSize + getUATIFrameLength(offset, package);
  // A frame at 8 with length 10 puts the next at 20. In a package of 22 bytes only a bare header
  // would fit there, so the result is 0. A frame that runs over the end gives 0 too and is thus
  // the last in the chain.
  if (next + frameHeaderSize >= package.payload.size()) return 0;
  return getUATIFrameLength(next, package) == 0 ? package.payload.size() : next;
}

std::vector<std::size_t> getUATIFrameOffsets(const UATUplinkPackage& package) {
  std::vector<std::size_t> offsets;
  for (std::size_t offset = firstFrameOffset; offset != 0 && getUATIFrameLength(offset, package) > 0;
       offset = getNextUATIFrameOffset(offset, package))
    offsets.push_back(offset);
  return offsets;
}

bool readUATFISBHeader(UATFISBHeader& header, std::size_t offset, const UATUplinkPackage& package) {
  if (!isWithinPackage(offset, package)) return false;
  const auto frame =
      std::span(package.payload).subspan(offset + frameHeaderSize, getUATIFrameLength(offset, package));
  BitReader bits(frame);
  // Works on a copy, so that a failure leaves the caller's header alone. Month, day and seconds
  // keep the caller's values when their flags are off.
  UATFISBHeader read = header;
  read.a_flag = bits.read(1);
  read.g_flag = bits.read(1);
  read.p_flag = bits.read(1);
  read.product_id = bits.read(11);
  read.s_flag = bits.read(1);
  read.monthday_valid = bits.read(1);
  read.seconds_valid = bits.read(1);
  if (read.monthday_valid) {
    read.month = bits.read(4);
    read.day = bits.read(5);
  }
  read.hours = bits.read(5);
  read.minutes = bits.read(6);
  if (read.seconds_valid) read.seconds = bits.read(6);
  // Must precede subspan, which may not start beyond the frame. A header that fills the frame
  // exactly gives an empty payload.
  if (bits.getBytesBegun() > frame.size()) return false;
  read.payload = frame.subspan(bits.getBytesBegun());
  header = read;
  return true;
}

// ---- text ----

const std::string_view dlacAlphabet =
    "\003ABCDEFGHIJKLMNOPQRSTUVWXYZ\032\t\036\n| !\"#$%&'()*+,-./0123456789:;<=>?";
// The index is the code, so the blanks at 0, 27 and 29 must stay to keep the others in place.
// Codes 32 to 63 equal their ASCII values.
const std::string_view dlacAlphabetClean =
    " ABCDEFGHIJKLMNOPQRSTUVWXYZ \t \n| !\"#$%&'()*+,-./0123456789:;<=>?";

std::string decodeDlac(std::span<const std::byte> payload, std::string_view alphabet) {
  constexpr int codeBits = 6;
  constexpr int tabulator = 28;  // the next code is the number of blanks that it stands for
  BitReader bits(payload);
  std::string text;
  bool isCount = false;
  // Bits that don't fill a code are left out: 4 bytes give 5 codes and 2 spare bits.
  for (std::size_t left = payload.size() * 8 / codeBits; left > 0; --left) {
    const int code = bits.read(codeBits);
    // Asked before the tabulator, because a count may itself be 28. A tabulator as the last code
    // adds nothing.
    if (std::exchange(isCount, false))
      text.append(code, ' ');
    else if (code == tabulator)
      isCount = true;
    else
      text += alphabet[code];
  }
  return text;
}

// ---- prints ----

void UATUplinkHeader::print() const {
  std::printf(
      "UATUplinkHeader: \npositionValid: %i\nutcCoupled: %i\nappDataValid: %i\nsitePos: %f, %f\nslotId: "
      "%i\ntisbSiteId: %i\n",
      positionValid, utcCoupled, appDataValid, sitePos.longitude, sitePos.latitude, slotId, tisbSiteId);
}

void UATFISBHeader::print() const {
  std::printf("UATFISBHeader:\na_flag: %i g_flag: %i p_flag: %i s_flag: %i\n", a_flag, g_flag, p_flag,
              s_flag);
  std::printf("monthday_valid: %i seconds_valid: %i\n", monthday_valid, seconds_valid);
  std::printf("product_id: %i product name: %s format: %s\n", product_id, getFISBProductName(product_id),
              FISBFormatText[getFISBProductFormat(product_id)]);
  std::printf("month: %i day: %i hours: %i minutes: %i seconds: %i\n", month, day, hours, minutes, seconds);
  std::printf("length: %zu\n", payload.size());
}

void printUATUplink(const UATUplinkPackage& package) {
  const std::vector<std::size_t> offsets = getUATIFrameOffsets(package);
  if (offsets.empty()) return;
  readUATUplinkHeader(package).print();
  for (const std::size_t offset : offsets) {
    const int type = getUATIFrameType(offset, package);
    std::printf("offset: %zu, frameType: %i, length: %zu\n", offset, type,
                getUATIFrameLength(offset, package));
    // New for each frame, so that no date or seconds of an earlier one are printed.
    UATFISBHeader header;
    if (type == fisbFrameType && readUATFISBHeader(header, offset, package))
      printProduct(header);
    else
      std::puts("No parsable FISB package.");
  }
  std::puts("");
}
