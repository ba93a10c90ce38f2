// Small tools for files and folders, on the operating system's own listing.
#pragma once

#include <cstddef>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>

// Whether the path can be opened for reading.
bool fileExists(const std::string& path);
// The file's bytes; nothing when the file can't be read to its end.
std::optional<std::string> readWholeFile(const std::string& path);

// Writes all bytes to an open file. False when one of them couldn't be written.
bool writeAll(int descriptor, std::span<const std::byte> bytes);

// The name of the program's folder in each place that the pilot has chosen for bulky data.
constexpr std::string_view storageRootName = ".Velmora/";
// Whether the path leads through a folder of that name that isn't there, as on a memory stick that was
// pulled. The place's own folder may still exist then: a stick can leave its empty mount folder behind.
bool isInAbsentPlace(const std::string& path);

// Creates the folder and those above it. In an absent place (see isInAbsentPlace) nothing is created: what
// was meant for a memory stick would fill the internal disk. True when the folder is there afterwards.
bool makePath(const std::string& path);

// Creates the file where it is missing, and lets nobody but its owner read it. False when that fails.
bool keepPrivate(const std::string& path);

// The first folder that holds a file of that name: the directory itself, or one at most `depth` - 1 levels
// below it.
std::optional<std::string> FileSearch(const std::string& name, const std::string& directory, int depth);

// The bytes that even the smallest file takes on the disk.
unsigned getFileSystemBlockSize(const std::string& path);

// Calls the action with the path of each file in the folder, in no order. Links and devices count as files.
// Nothing happens for a folder that can't be read.
void runForAllFiles(const std::string& directory, const std::function<void(const std::string&)>& action,
                    bool recursive);
