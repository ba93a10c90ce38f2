#pragma once

#include <string>

// The folder of the program, with a trailing separator: every relative data path counts from there.
// Takes the program's path as the system gave it. A bare name gives the working directory.
std::string getAppHomePathFromArgV0(const char* programPath);
