#pragma once

#include "ahrs/IMUSettings.h"
#include "dialogs/LayoutDialog.h"

class ISensorContext;

// Asks where the attitude sensor shall get its data, and shows which sensors this computer has.
class SensorChoiceScreen : public LayoutDialog {
 public:
  // `use` takes the pilot's choice. The screen stays open when it returns false.
  SensorChoiceScreen(ISensorContext& context, std::function<bool(IMUSettings::ConfigMode)> use);

 private:
  void choose(IMUSettings::ConfigMode mode);
  void chooseInternalSensors();
  bool showAvailability();

  ISensorContext& context;
  const std::function<bool(IMUSettings::ConfigMode)> use;
};
