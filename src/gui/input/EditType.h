#pragma once

// What an edit box edits: the element's id says so, and decides about its keyboard and its valid characters.
// The engine's own default is -1: a box for text must be given its id.
enum EditType {
  INT_EDIT = -1,
  DOUBLE_EDIT = -2,
  STRING_EDIT = -3,
  NO_EDIT = -4,  // for reading only
  MULTILINE_STRING_EDIT = -5,
  DESTINATION_EDIT = -6,
  TERMINAL_EDIT = -7,
};
