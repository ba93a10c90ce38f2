/*
 * Shows a value as plain text and stores it unchanged.
 */
#include "dialogs/editor/FixedField.h"

#include "core/text/Strings.h"
#include "dialogs/editor/FormRows.h"

FixedField::FixedField(FormRows& rows, const FieldRecord& record) : key(record.key), value(record.standard) {
  // Without an editor the row is no tab stop.
  rows.add({rows.makeText(record.label + convertUtf8ToWString(value), 1, true)}, nullptr);
}

void FixedField::save(const IniSection& section) const { section.set(key, value); }
