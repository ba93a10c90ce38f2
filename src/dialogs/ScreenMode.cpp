#include "dialogs/ScreenMode.h"

#include "gui/windows/CMBox.h"

void setScreenModePreference(irr::IrrlichtDevice* device, ScreenModePreference preference) {
  if (preference == AUTOMATIC_SCREEN) return;
  new CMBox(device, L"Manual screen orientation changes are not supported on desktop operating systems.",
            0.75f, 0.75f, L"Ok", nullptr, -1, -1, true, irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
}
