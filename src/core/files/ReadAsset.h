#pragma once

#include <optional>
#include <string>

#include "engine/Engine.h"

// The file's bytes; nothing when it can't be opened. It may lie inside an archive that the engine knows.
std::optional<std::string> readAsset(irr::io::IFileSystem* files, const std::string& path);
// The bytes from the file's present position to its end.
std::string readToEnd(irr::io::IReadFile& file);
