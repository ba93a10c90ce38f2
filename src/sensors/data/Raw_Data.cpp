/*
 * Turns a set of motion samples, its satellite fix and the NMEA sentences into one image and back.
 * The fix and the sentences each follow their own length; the samples come last and have a fixed
 * size. Writing and reading must keep to the same order.
 */
#include "sensors/data/Raw_Data.h"

#include <cstdint>
#include <cstdio>
#include <sstream>

#include "core/SeldomLog.h"

// The result points into `buffer`, so the next call overwrites it. With 100 characters of
// sentences, it has 372 + 100 = 472 bytes.
std::span<const std::byte> Raw_Data::serialize() {
  buffer.resize(smallestImageSize + nmea.size());
  ImageWriter writer(buffer.data());
  writer.write(static_cast<std::int32_t>(GPS_Data::imageSize));
  writer.writeBytes(gpsData.serialize().data(), GPS_Data::imageSize);
  writer.write(static_cast<std::int32_t>(nmea.size()));
  writer.writeBytes(nmea.data(), nmea.size());
  writer.writeAll(samples());
  return buffer;
}

// Reads a part of the image that begins with its own length. False when the part, with `behind` bytes after
// it, doesn't fit into what is left.
static bool readPart(ImageReader& reader, std::size_t behind, std::span<const std::byte>& part) {
  std::int32_t length = 0;
  // This must come first: without it, the unsigned subtraction below could wrap around and let a
  // length pass that is far too great.
  if (reader.left() < sizeof(length) + behind) return false;
  reader.read(length);
  if (length < 0 || std::size_t(length) > reader.left() - behind) return false;
  part = reader.readBytes(std::size_t(length));
  return true;
}

// Reads the first length again from the start of the image; it stays 0 when the image is too short
// to hold one.
static void reportLength(std::span<const std::byte> image) {
  std::int32_t fixLength = 0;
  if (image.size() >= sizeof(fixLength)) ImageReader(image).read(fixLength);
  thread_local SeldomLog log;
  log.write("Length error len: " + std::to_string(image.size()) + " length: " + std::to_string(fixLength) +
            "\n");
}

// Both lengths are checked before any field changes, so a refused image leaves the record as it
// was. A fix longer than GPS_Data's image is accepted, and its surplus bytes are skipped.
bool Raw_Data::deserialize(std::span<const std::byte> image) {
  // Nine doubles, four flags, two matrices and two times: 72 + 4 + 144 + 16 = 236 bytes.
  constexpr std::size_t samplesSize = sizeOfAll(static_cast<decltype(samples())*>(nullptr));
  ImageReader reader(image);
  std::span<const std::byte> fix, sentences;
  if (!readPart(reader, sizeof(std::int32_t) + samplesSize, fix) || fix.size() < GPS_Data::imageSize ||
      !readPart(reader, samplesSize, sentences)) {
    reportLength(image);
    return false;
  }
  gpsData.deserialize(fix);
  nmea.assign(reinterpret_cast<const char*>(sentences.data()), sentences.size());
  reader.readAll(samples());
  return true;
}

std::string Raw_Data::toString() const {
  std::ostringstream text;
  const auto line = [&text](const char* label, const Vector& vector) {
    text << label << vector.X << ", " << vector.Y << ", " << vector.Z << "\n";
  };
  line("acc: ", acc);
  line("gyr: ", gyro);
  line("mag: ", mag);
  text << "accAvail: " << accAvailable << ",  gyrAvail: " << gyroAvailable << ",  magAvail: " << magAvailable
       << "\nm: \n"
       << attitude.toString() << "\ndelta: \n"
       << delta.toString() << "\ndeltaT0: " << deltaStart << " deltaT1: " << deltaEnd;
  return text.str();
}

void Raw_Data::print() const { std::printf("%s\n", toString().c_str()); }
