#include "protocols/nmea/LevilOutputParser.h"

#include <utility>

#include "core/text/Strings.h"
#include "protocols/nmea/NMEA_Parser.h"

bool LevilOutputParser::parse(char character) {
  if (character == '$') line.clear();  // a line that was cut off doesn't cost the next
  if (line.empty() && character != '$') return false;
  if (character == '\n') {
    fields = parseSeparatedString(std::exchange(line, "") + ',', ',');  // so an empty last value counts
    return true;
  }
  line += character;
  if (line.size() > NMEA_Parser::longestLine) line.clear();
  return false;
}
