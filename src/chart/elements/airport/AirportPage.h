#pragma once

#include <string>

class AirportElement;
namespace units {
class UnitConverter;
}

// An airport's details, as hypertext.
std::string createAirportPage(const AirportElement& airport, const units::UnitConverter* units);
