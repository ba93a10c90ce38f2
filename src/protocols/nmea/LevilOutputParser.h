#pragma once

#include <string>
#include <vector>

// Cuts the text of a Levil attitude unit into lines "$NAME,value,value,...". They have no checksum.
class LevilOutputParser {
 public:
  // True when the character ended a line. A line that is too long is dropped.
  bool parse(char character);

  // The name, with its "$", and the values of the line that ended last.
  const std::string& getName() const { return fields.front(); }
  int getValueCount() const { return int(fields.size()) - 1; }
  const std::string& getValue(int index) const { return fields[index + 1]; }

 private:
  std::string line;  // empty while a "$" is awaited
  std::vector<std::string> fields{""};
};
