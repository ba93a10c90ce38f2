#pragma once

class FreeRoom;
struct Pfd;

// Draws a fixed scale, and a box with the value that moves along it.
void drawVerticalSpeedTape(const Pfd& pfd);
void reserveVerticalSpeedTape(const Pfd& pfd, FreeRoom& room);
