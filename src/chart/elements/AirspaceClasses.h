#pragma once

#include <string>

// What an airspace of that class is, in words for the pilot.
std::string describeAirspaceClass(const std::string& code);
