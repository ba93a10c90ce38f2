/*
 * Answers a wish for a certain orientation with a message box; nothing is stored or turned.
 */
#include "dialogs/ScreenMode.h"

#include "gui/windows/MessageBox.h"

void setScreenModePreference(irr::IrrlichtDevice* device, ScreenModePreference preference) {
  if (preference == AUTOMATIC_SCREEN) return;
  new MessageBox(device,
                 L"Manual screen orientation changes are not supported on desktop operating systems.");
}
