// Weather radar pictures, which ground stations broadcast block by block.
#pragma once

struct UATFISBHeader;

// The area that a block covers, in degrees; longitudes are from 0 to 360.
struct NexradBlockArea {
  double north, west;
  double latitudeSize, longitudeSize;
};

NexradBlockArea getNexradBlockArea(int blockNumber, bool isSouth, int scaleFactor);

// Prints each block of the product's payload as a line on standard output: its area, and the intensity of
// each of its bins as a digit.
void printNexrad(const UATFISBHeader& header);
