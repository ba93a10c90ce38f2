#pragma once

#include <memory>

#include "dialogs/editor/Field.h"

class FormRows;
class ICommonAppContext;

// Adds the field's row to the form. A field of an unknown type is shown as a text that can't be edited.
std::unique_ptr<Field> createField(ICommonAppContext* context, FormRows& rows, const FieldRecord& record,
                                   const IniSection& section);
