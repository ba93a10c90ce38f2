#pragma once

// Whether a network has a port of that number.
constexpr bool isPort(long long number) { return number >= 1 && number <= 65535; }
