#pragma once

#include <string>

// Opens the address in the desktop's browser and returns at once. False when nothing could be started.
bool openUrl(const std::string& url);
