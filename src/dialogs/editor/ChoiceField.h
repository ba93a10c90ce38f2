#pragma once

#include <vector>

#include "dialogs/editor/Field.h"

class FormRows;

// One of some texts, chosen from a list that drops down.
class ChoiceField : public Field {
 public:
  ChoiceField(FormRows& rows, const FieldRecord& record, const IniSection& section);
  void save(const IniSection& section) const override;

 private:
  std::string key;
  irr::gui::IGUIComboBox* box;
  std::vector<std::string> stored;  // what each row of the list stands for
};
