#pragma once

#include <string>

// The program's folder, with a trailing separator: every relative data path counts from there. `programPath`
// is argv[0]; if it names no folder, the result is the working directory.
std::string findAppHome(const char* programPath);
