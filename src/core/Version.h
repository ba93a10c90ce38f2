#pragma once

// The program's version, as the pilot and servers are told it.
inline constexpr int versionMajor = 3, versionMinor = 0;
