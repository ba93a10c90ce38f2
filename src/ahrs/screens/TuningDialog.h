#pragma once

#include "dialogs/LayoutDialog.h"

class IniFile;

// Edits the internal fusion's settings in a sensor's section. Each field of the dialog's layout has the name
// of its key.
class TuningDialog : private LayoutDialog {
 public:
  TuningDialog(ICommonAppContext& context, IniFile& config, std::string section);
  // Waits for the pilot. True when he has accepted, and the section is written.
  bool edit();

 private:
  void show(irr::gui::IGUIElement& field, const std::string& value);
  void accept();

  IniFile& config;
  const std::string section;
  bool isAccepted = false;
};
