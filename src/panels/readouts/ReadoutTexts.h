#pragma once

#include <cstdint>
#include <string>

// How read-outs write their values.

std::wstring writeRounded(double value);
// Rounds to tens, for values that change too quickly to be read to the last digit.
std::wstring writeInTens(double value);
std::wstring writeDegrees(double angle);
// Hours, minutes and seconds. After midnight it begins anew.
std::wstring writeTimeOfDay(std::int64_t seconds);
// Month, day and year.
std::wstring writeDate(int month, int day, int year);
