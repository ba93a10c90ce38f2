#pragma once

#include "support/Bytes.h"

// Parts of a sensor log, written out from the layout of the file.
Bytes logHeader(int version, int indexOffset);
Bytes logRecord(unsigned time, int type, const Bytes& payload);

Bytes readBytes(const std::string& path);
void writeBytes(const std::string& path, const Bytes& content);
