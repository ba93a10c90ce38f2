/*
 * Form row for a setting that is either on or off.
 */
#pragma once

#include "dialogs/editor/Field.h"

class BeautifulCheckBox;
class FormRows;

// A check box, stored as 1 or 0.
class CheckField : public Field {
 public:
  CheckField(FormRows& rows, const FieldRecord& record, const IniSection& section);
  void save(const IniSection& section) const override;

 private:
  std::string key;
  // Not owned: the form's rows hold it.
  BeautifulCheckBox* box;
};
