#pragma once

#include <string>

#include "engine/Engine.h"

// Saves what has been drawn since beginScene as the folder's next numbered PNG file; call it before endScene.
// Without such a folder the picture goes to the working directory.
void saveScreenshot(const std::string& folder, irr::video::IVideoDriver* driver);

// The first free name from the number of the folder's entries on: 1.png in an empty folder.
std::string nextScreenshotPath(const std::string& folder);
