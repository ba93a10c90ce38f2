#pragma once

// The keys on the screen, and the text above them, leave at least this share of the screen's height free.
constexpr double freeShareAboveKeys = 0.42;
