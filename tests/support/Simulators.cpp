/*
 * Builds the bytes that two flight simulators would send, so that a test can feed them to the
 * program. For FlightGear the order, types and factors of the fields come from the protocol file
 * itself.
 */
#include "support/Simulators.h"

#include <gtest/gtest.h>

#include <fstream>

#include "support/Paths.h"

Bytes xPlaneDatagram(const std::map<int, std::array<float, 8>>& rows) {
  Bytes datagram = bytes("44 41 54 41 2A");
  for (const auto& [number, values] : rows) datagram = datagram + image(number, values);
  return datagram;
}

// The content of the first such tag; empty if there is none.
static std::string getContent(const std::string& text, const std::string& tag) {
  // The 2 stands for the angle brackets. Without the tag, `begin` is meaningless and isn't used.
  const std::size_t opening = text.find("<" + tag + ">"), begin = opening + tag.size() + 2;
  return opening == text.npos ? "" : text.substr(begin, text.find("</" + tag + ">", begin) - begin);
}

Bytes flightGearDatagram(const std::map<std::string, double>& properties) {
  std::string file;
  // The file holds no zero byte, so this reads all of it.
  std::getline(std::ifstream(buildFolder() + "media/flightgear/velmora.xml"), file, '\0');
  EXPECT_EQ(getContent(file, "binary_mode") + getContent(file, "byte_order"), "truenetwork");
  Bytes datagram;
  for (std::size_t at = file.find("<chunk>"); at != file.npos; at = file.find("<chunk>", at + 1)) {
    const std::string chunk = getContent(file.substr(at), "chunk"), factor = getContent(chunk, "factor");
    const auto property = properties.find(getContent(chunk, "node"));
    const double value =
        property == properties.end() ? 0 : property->second * (factor.empty() ? 1 : stod(factor));
    // An int loses its fraction; every other type is written as a double.
    const Bytes field = getContent(chunk, "type") == "int" ? image(int(value)) : image(value);
    // The bytes go in backwards, to turn the machine's little-endian order into network order.
    datagram.insert(datagram.end(), field.rbegin(), field.rend());
  }
  return datagram;
}
