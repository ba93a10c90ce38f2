#include "dialogs/editor/ChoiceField.h"

#include "core/text/Strings.h"
#include "dialogs/editor/FormRows.h"
#include "gui/windows/ComboBoxList.h"

ChoiceField::ChoiceField(FormRows& rows, const FieldRecord& record, const IniSection& section)
    : key(record.key) {
  const Adapter cell = addAggregatableComboBox(rows.getGUI(), FormRows::editorShare, -1);
  box = static_cast<irr::gui::IGUIComboBox*>(getFirstGUIElementChild(cell.get()));
  setItemHeight(rows.getGUI(), box, rows.getButtonHeight());

  const std::string value = section.get(key, "");
  // The separator at the end closes the last option, which may be empty.
  for (const std::string& option : parseSeparatedString(record.standard + ";", ';')) {
    const irr::u32 index = box->addItem(convertUtf8ToWString(option).c_str());
    if (option == value) box->setSelected(irr::s32(index));
  }
  rows.add({rows.makeLabel(record.label), cell}, box);
}

void ChoiceField::save(const IniSection& section) const {
  section.set(key, convertWStringToUtf8String(box->getItem(box->getSelected())));
}
