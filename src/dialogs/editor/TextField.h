#pragma once

#include "dialogs/editor/Field.h"

class FormRows;

// A text or a number. The input system keeps letters out of numbers.
class TextField : public Field {
 public:
  TextField(FormRows& rows, const FieldRecord& record, const IniSection& section, irr::s32 editType);
  void save(const IniSection& section) const override;

 protected:
  std::wstring getText() const { return box->getText(); }
  virtual int getWholeNumber() const;

 private:
  std::string key;
  irr::gui::IGUIElement* box;
};
