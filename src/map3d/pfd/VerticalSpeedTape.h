#pragma once

struct Pfd;

// A box with the value, which moves along a fixed scale.
void drawVerticalSpeedTape(const Pfd& pfd);
