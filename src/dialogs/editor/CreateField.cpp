/*
 * Picks the class for a row by the record's type and makes it. The row joins the form at once, so
 * the order of the calls is the order in which the pilot sees the fields.
 */
#include "dialogs/editor/CreateField.h"

#include "dialogs/editor/CheckField.h"
#include "dialogs/editor/ChoiceField.h"
#include "dialogs/editor/ColorField.h"
#include "dialogs/editor/FixedField.h"
#include "dialogs/editor/MegahertzField.h"
#include "dialogs/editor/PortField.h"
#include "dialogs/editor/TextField.h"
#include "gui/input/EditType.h"

std::unique_ptr<Field> createField(ICommonAppContext* context, FormRows& rows, const FieldRecord& record,
                                   const IniSection& section) {
  // The comparison is exact: "int" in small letters matches none of these.
  const std::wstring& type = record.type;
  if (type == L"INT") return std::make_unique<TextField>(rows, record, section, INT_EDIT);
  if (type == L"MEGAHERTZ") return std::make_unique<MegahertzField>(rows, record, section);
  if (type == L"PORT") return std::make_unique<PortField>(rows, record, section);
  if (type == L"DOUBLE") return std::make_unique<TextField>(rows, record, section, DOUBLE_EDIT);
  if (type == L"STRING") return std::make_unique<TextField>(rows, record, section, STRING_EDIT);
  if (type == L"BOOLEAN") return std::make_unique<CheckField>(rows, record, section);
  if (type == L"ONE_OF") return std::make_unique<ChoiceField>(rows, record, section);
  if (type == L"COLOR_RGB") return std::make_unique<ColorField>(context, rows, record, section, false);
  if (type == L"COLOR_RGBA") return std::make_unique<ColorField>(context, rows, record, section, true);
  // The section isn't passed on: what it holds under the key is neither shown nor kept, as save()
  // writes the record's standard there.
  return std::make_unique<FixedField>(rows, record);
}
