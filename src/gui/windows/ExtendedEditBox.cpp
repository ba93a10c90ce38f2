/*
 * Puts the layout's default text, converted to wide characters, into the box.
 */
#include "gui/windows/ExtendedEditBox.h"

#include "core/text/Strings.h"

void ExtendedEditBox::setDefaults() {
  getElement()->setText(convertStringToWString(getDefaultValue()).c_str());
}
