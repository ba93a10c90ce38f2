#pragma once

class FreeRoom;
struct Pfd;

// Draws the airspeed, or without one the ground speed, and the aircraft's limits beside the scale.
void drawSpeedTape(const Pfd& pfd);
// Draws the angle of attack left of the speed tape. Draws nothing without a sensor for it.
void drawAngleOfAttack(const Pfd& pfd);
// Reserves the places of both.
void reserveSpeedTape(const Pfd& pfd, FreeRoom& room);
