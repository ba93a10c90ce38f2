#pragma once

// What is typed into an edit box. The box has this value as its element id, which decides which keys appear
// and which characters are valid. The engine's default id is -1, a number: so a box for text must be given
// its id.
enum EditType {
  INT_EDIT = -1,
  DOUBLE_EDIT = -2,
  STRING_EDIT = -3,
  NO_EDIT = -4,  // for reading only
  MULTILINE_STRING_EDIT = -5,
  DESTINATION_EDIT = -6,
  TERMINAL_EDIT = -7,
};
