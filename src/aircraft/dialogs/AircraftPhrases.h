#pragma once

#include <string>

// The texts of the aircraft's windows, in the pilot's language.
std::wstring aircraftPhrase(const std::wstring& key);
