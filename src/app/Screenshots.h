#pragma once

#include <string>

#include "engine/Engine.h"

// Saves the present frame as the folder's next numbered PNG file. Must be called before endScene. If the
// folder doesn't exist, the file is written into the working directory.
void saveScreenshot(const std::string& folder, irr::video::IVideoDriver* driver);

// The first free file name, counted from the number of entries in the folder: 1.png in an empty one.
std::string nextScreenshotPath(const std::string& folder);
