#pragma once

class FreeRoom;
struct Pfd;

// A box with the value, which moves along a fixed scale.
void drawVerticalSpeedTape(const Pfd& pfd);
void reserveVerticalSpeedTape(const Pfd& pfd, FreeRoom& room);
