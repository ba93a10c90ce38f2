#pragma once

#include <string>

// The folder where the program was built, with its media, and the folder of its sources. Both end in "/".
std::string buildFolder();
std::string sourceFolder();
