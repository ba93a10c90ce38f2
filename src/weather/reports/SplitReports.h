#pragma once

#include <string>
#include <string_view>
#include <vector>

// The texts in a frame that a ground station has broadcast, each on one line with single blanks between its
// groups. A text goes on over several lines, indented or not, until "=" or the end of its record or of the
// frame. An unindented line that names a kind of report begins the next one.
std::vector<std::string> splitReports(std::string_view frame);
