#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/Engine.h"

struct KeyDefinition {
  wchar_t character;  // 0 for a key that types none
  wchar_t shiftCharacter;
  irr::EKEY_CODE key;
  double width = 1;        // in ordinary keys
  std::string image = {};  // drawn in place of the character: a path in the program's home
};

// A keyboard on the screen. Lengths are counted in ordinary keys.
struct KeyboardDefinition {
  int columns;
  double margin;            // left free on each side
  std::set<int> editTypes;  // of the boxes that it suits
  std::vector<std::vector<KeyDefinition>> rows;
};
