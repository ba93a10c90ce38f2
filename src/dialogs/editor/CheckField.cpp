/*
 * Links a setting to a check box: the constructor reads the number, save() writes it back.
 */
#include "dialogs/editor/CheckField.h"

#include "core/text/Strings.h"
#include "dialogs/editor/FormRows.h"
#include "gui/elements/widgets/BeautifulCheckBox.h"

CheckField::CheckField(FormRows& rows, const FieldRecord& record, const IniSection& section)
    : key(record.key) {
  constexpr float textShare = 0.8f;  // leaves room for the square
  const auto cell = rows.makeText<BeautifulCheckBox>(record.label, textShare, false);
  box = cell.get();
  // Any number but 0 ticks the box, so a stored 2 comes back as 1 when saved.
  box->setChecked(convertStringTo<int>(section.get(key, record.standard)) != 0);
  rows.add({cell}, box);
}

void CheckField::save(const IniSection& section) const { section.set(key, box->isChecked() ? "1" : "0"); }
