#pragma once

class FreeRoom;
struct Pfd;

// The airspeed, or else the ground speed, with the aircraft's limits beside the scale.
void drawSpeedTape(const Pfd& pfd);
// Left of that tape; nothing without its sensor.
void drawAngleOfAttack(const Pfd& pfd);
// For both.
void reserveSpeedTape(const Pfd& pfd, FreeRoom& room);
