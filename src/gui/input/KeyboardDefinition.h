#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/Engine.h"

struct KeyDefinition {
  wchar_t character;  // 0 for a key that types no character
  wchar_t shiftCharacter;
  irr::EKEY_CODE key;
  double width = 1;        // 1 is an ordinary key
  std::string image = {};  // a path in the program's home; drawn in place of the character
};

// A keyboard on the screen. The unit of length is the width of an ordinary key.
struct KeyboardDefinition {
  int columns;
  double margin;            // free space on each side
  std::set<int> editTypes;  // the EditTypes of the edit boxes that it suits
  std::vector<std::vector<KeyDefinition>> rows;
};
