#pragma once

#include <string>
#include <string_view>
#include <vector>

// The texts in a frame that a ground station has broadcast, each on one line with single blanks between its
// groups. A text goes on over indented lines, and ends with "=", with its record or with the frame.
std::vector<std::string> splitReports(std::string_view frame);
