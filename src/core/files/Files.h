// Small tools for files and folders, on the operating system's own listing.
#pragma once

#include <functional>
#include <string>

// Whether the path can be opened for reading.
bool fileExist(const std::string& path);

// Creates the folder and those above it. True when it is there afterwards.
bool makePath(const std::string& path);

// What the disk really takes for the smallest file.
unsigned getFileSystemBlockSize(const std::string& path);

// Calls the action with the path of each file in the folder, in no order. Links and devices count as files.
// Nothing happens for a folder that can't be read.
void runForAllFiles(const std::string& directory, const std::function<void(const std::string&)>& action,
                    bool recursive);
