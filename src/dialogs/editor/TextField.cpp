#include "dialogs/editor/TextField.h"

#include "core/text/Strings.h"
#include "dialogs/editor/FormRows.h"
#include "gui/input/EditType.h"

TextField::TextField(FormRows& rows, const FieldRecord& record, const IniSection& section, irr::s32 editType)
    : key(record.key) {
  const std::wstring value = convertUtf8ToWString(section.get(key, record.standard));
  const Adapter cell =
      addAggregatableEditBox(rows.getGUI(), value.c_str(), FormRows::editorShare, true, editType);
  box = getFirstGUIElementChild(cell.get());
  rows.add({rows.makeLabel(record.label), cell}, box);
}

int TextField::getWholeNumber() const { return convertWStringTo<int>(getText()); }

void TextField::save(const IniSection& section) const {
  std::string text = convertWStringToUtf8String(getText());
  const int type = box->getID();
  if (type == DOUBLE_EDIT) text = replaceString(text, ",", ".");
  if (type == INT_EDIT && !text.empty()) text = std::to_string(getWholeNumber());
  section.set(key, text);
}
