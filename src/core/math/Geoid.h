// Where mean sea level lies: satellites measure heights above an ellipsoid, aviation counts them from the
// sea. Heights in metres, positions in degrees.
#pragma once

// How far mean sea level lies above the ellipsoid (EGM96).
double getInterpolatedUndulation(double longitude, double latitude);

double calcMSLFromWGS84Ellipsoid(double ellipsoidHeight, double longitude, double latitude);
double calcWGS84EllipsoidFromMSL(double height, double longitude, double latitude);
