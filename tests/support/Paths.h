#pragma once

#include <string>

// Where the program was built, with its media beside it, and where its sources are; both end in "/".
std::string buildFolder();
std::string sourceFolder();
