#pragma once

#include <string>
#include <vector>

#include "ahrs/estimators/parts/AttitudeMath.h"

// Tells the pilot whether a gyro is good enough, from its mean rates in many spells of rest, at least one.
std::string describeGyroQuality(const std::vector<Vector3>& meanRates);
