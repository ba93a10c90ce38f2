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
    const size_t tab = option.find('\t');
    // Without a tab, this is the whole option: npos + 1 is 0.
    const std::string caption = option.substr(tab + 1);
    const irr::u32 index = box->addItem(convertUtf8ToWString(caption).c_str());
    stored.push_back(option.substr(0, tab));
    if (stored.back() == value) box->setSelected(irr::s32(index));
  }
  rows.add({rows.makeLabel(record.label), cell}, box);
}

void ChoiceField::save(const IniSection& section) const { section.set(key, stored[box->getSelected()]); }
