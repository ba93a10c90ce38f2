/*
 * Builds each line in two strings, the hexadecimal digits and the characters, and writes them once
 * the line's bytes are done.
 */
#include "core/text/HexDump.h"

#include <span>
#include <string>

static std::string hexDigits(unsigned char byte) {
  constexpr char digits[] = "0123456789abcdef";
  return {digits[byte >> 4], digits[byte & 0xF], ' '};
}

std::ostream& hex_dump(std::ostream& out, const void* data, unsigned length, bool withCharacters) {
  constexpr size_t bytesPerLine = 8, charactersPerByte = 3;
  const std::span bytes(static_cast<const unsigned char*>(data), data ? length : 0);
  for (size_t begin = 0; begin < bytes.size(); begin += bytesPerLine) {
    std::string hexadecimal, characters;
    for (const unsigned char byte : bytes.subspan(begin, std::min(bytesPerLine, bytes.size() - begin))) {
      hexadecimal += hexDigits(byte);
      characters += byte >= ' ' && byte <= '~' ? char(byte) : '.';
    }
    if (withCharacters) {
      // A short last line is filled up to 8 * 3 = 24 characters, so that its bar stands under
      // those of the full lines.
      hexadecimal.resize(bytesPerLine * charactersPerByte, ' ');
      hexadecimal += " | " + characters;
    }
    out << hexadecimal << '\n';
  }
  return out;
}
