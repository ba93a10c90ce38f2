#pragma once

// A place on the earth, in degrees; east and north are positive.
struct ChartPosition {
  double longitude = 0;
  double latitude = 0;
};
