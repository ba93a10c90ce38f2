#pragma once

#include <vector>

#include "dialogs/editor/Field.h"

class FormRows;

// A text that is chosen from a combo box.
class ChoiceField : public Field {
 public:
  ChoiceField(FormRows& rows, const FieldRecord& record, const IniSection& section);
  void save(const IniSection& section) const override;

 private:
  std::string key;
  irr::gui::IGUIComboBox* box;
  std::vector<std::string> stored;  // the stored value for each row of the box's list
};
