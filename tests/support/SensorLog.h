#pragma once

#include "support/Bytes.h"

// The parts of a sensor log, built without the program's own code.
Bytes logHeader(int version, int indexOffset);
Bytes logRecord(unsigned time, int type, const Bytes& payload);

Bytes readBytes(const std::string& path);
void writeBytes(const std::string& path, const Bytes& content);
