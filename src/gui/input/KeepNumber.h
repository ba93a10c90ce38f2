#pragma once

#include <string>

// Removes from a typed text all that can't be part of a number. What stays are digits, one point or comma,
// and a minus sign in front.
std::wstring keepNumber(const std::wstring& text);
