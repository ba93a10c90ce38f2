#pragma once

#include "dialogs/editor/Field.h"

class FormRows;

// A value that the pilot can only read.
class FixedField : public Field {
 public:
  FixedField(FormRows& rows, const FieldRecord& record);
  void save(const IniSection& section) const override;

 private:
  std::string key, value;
};
