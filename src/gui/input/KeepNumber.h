#pragma once

#include <string>

// What may stand in a number of a typed text: digits with one point or comma, and a minus sign in front.
std::wstring keepNumber(const std::wstring& text);
