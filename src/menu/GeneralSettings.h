// Dialogs for settings of the whole program. Each function waits for the pilot's answer; the change is
// visible in the next frame.
#pragma once

class Menu;

// Opens the form for the unnamed section of the configuration and for the units.
void editGeneralSettings(Menu& menu);
void chooseLanguage(Menu& menu);
void askForStandardConfig(Menu& menu);
