#pragma once

#include "core/text/Strings.h"
#include "dialogs/editor/TextField.h"
#include "gui/input/EditType.h"

// The whole megahertz of a frequency. What follows a point are its kilohertz, also when they have three
// digits.
class MegahertzField : public TextField {
 public:
  MegahertzField(FormRows& rows, const FieldRecord& record, const IniSection& section)
      : TextField(rows, record, section, INT_EDIT) {}

 private:
  int getWholeNumber() const override { return convertStringTo<int>(convertWStringToUtf8String(getText())); }
};
