// The datagrams of flight simulators, made from nothing but their layouts.
#pragma once

#include <array>
#include <map>
#include <string>

#include "support/Bytes.h"

// X-Plane's rows by their numbers.
Bytes xPlaneDatagram(const std::map<int, std::array<float, 8>>& rows);

// The datagram that FlightGear makes of these properties with the program's protocol file. All others are 0.
Bytes flightGearDatagram(const std::map<std::string, double>& properties);
