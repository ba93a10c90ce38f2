#include "protocols/nmea/LevilOutputParser.h"

#include <utility>

#include "core/text/Strings.h"
#include "protocols/nmea/NMEA_Parser.h"

bool LevilOutputParser::parse(char character) {
  if (character == '$') line.clear();  // drops a line that was cut off
  if (line.empty() && character != '$') return false;
  if (character == '\n') {
    // The added comma makes an empty last value count.
    fields = parseSeparatedString(std::exchange(line, "") + ',', ',');
    return true;
  }
  line += character;
  if (line.size() > NMEA_Parser::longestLine) line.clear();
  return false;
}
