// Named values that the chart data appends to remarks, for the program and not for the pilot: the byte 2, and
// then "key=value;key=value". A backslash takes the next byte as it is.
#pragma once

#include <map>
#include <string>

using RemarksExtensions = std::map<std::string, std::string>;

// The length of what the pilot reads.
int findEndOfRealRemarks(const std::string& remarks);
std::string addExtensionsToRemark(const std::string& remarks, const RemarksExtensions& extensions);
// Either result may be null. A key that the map holds already keeps its value.
void parseRemarksExtension(const std::string& remarks, std::string* visible, RemarksExtensions* extensions);
