// Small tools for files and folders, on the operating system's own listing.
#pragma once

#include <cstddef>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>

// Whether the path can be opened for reading.
bool fileExist(const std::string& path);
// The file's bytes; nothing when any of them can't be read.
std::optional<std::string> readWholeFile(const std::string& path);

// Writes them to an open file. False when the system takes no more.
bool writeAll(int descriptor, std::span<const std::byte> bytes);

// The program's own folder in each place that the pilot has chosen for bulky data.
constexpr std::string_view storageRootName = ".Velmora/";
// Whether the path leads through such a folder that isn't there. The place itself may be: a stick that is
// pulled can leave its empty mount folder behind.
bool isInAbsentPlace(const std::string& path);

// Creates the folder and those above it, but nothing in an absent place: what was meant for the stick would
// fill the internal disk. True when it is there afterwards.
bool makePath(const std::string& path);

// Creates the file where it is missing, and lets nobody but its owner read it. False when that fails.
bool keepPrivate(const std::string& path);

// The first folder that holds a file of that name, in the given one or at most `depth` - 1 levels below it.
std::optional<std::string> FileSearch(const std::string& name, const std::string& directory, int depth);

// What the disk really takes for the smallest file.
unsigned getFileSystemBlockSize(const std::string& path);

// Calls the action with the path of each file in the folder, in no order. Links and devices count as files.
// Nothing happens for a folder that can't be read.
void runForAllFiles(const std::string& directory, const std::function<void(const std::string&)>& action,
                    bool recursive);
