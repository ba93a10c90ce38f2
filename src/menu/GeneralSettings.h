// What the pilot sets for the whole program. Each waits for his answer; what he chooses shows in the next
// frame.
#pragma once

class Menu;

// The form for the unnamed section of the configuration, units included.
void editGeneralSettings(Menu& menu);
void chooseLanguage(Menu& menu);
void askForStandardConfig(Menu& menu);
