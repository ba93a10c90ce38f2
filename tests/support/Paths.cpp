/*
 * Returns two folders that the build fixes through macros.
 */
#include "support/Paths.h"

std::string buildFolder() { return VELMORA_BUILD_DIR "/"; }
std::string sourceFolder() { return VELMORA_SOURCE_DIR "/"; }
