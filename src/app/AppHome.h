#pragma once

#include <string>

// `programPath` is argv[0]. If it names no folder, the result is the working directory.
std::string getAppHomePathFromArgV0(const char* programPath);
