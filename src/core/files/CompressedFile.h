// A file format for large buffers: the length as 4 bytes, little-endian, then the buffer as a zlib stream.
// Callable from any thread.
#pragma once

#include <iosfwd>
#include <span>
#include <vector>

// False when not all of it could be written.
bool compressBufferToFile(std::ostream& file, std::span<const unsigned char> buffer);

// The unpacked buffer; empty unless it has exactly the stored length. The zlib stream may lack its end block.
std::vector<unsigned char> compressedFileToBuffer(std::istream& file);
