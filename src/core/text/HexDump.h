#pragma once

#include <ostream>

// Writes bytes as two hexadecimal digits each, eight a line; with characters, each line's printable ones
// follow, and "." for the others. A null pointer writes nothing.
std::ostream& hex_dump(std::ostream& out, const void* data, unsigned length, bool withCharacters);
