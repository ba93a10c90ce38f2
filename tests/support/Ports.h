#pragma once

// A UDP port that nobody on this machine uses: tests run beside each other.
int freeUdpPort();
