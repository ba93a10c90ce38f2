/*
 * Lets the pilot pick the source of the attitude sensor's data and reports which of this
 * computer's sensors were found. A choice goes to the callback that the caller gave, and the
 * screen closes only if that accepts it. The internal sensors are offered to the callback only
 * after a check that all are there, while the other two choices skip that check.
 */
#include "ahrs/screens/SensorChoiceScreen.h"

#include "ahrs/AvailableSensors.h"
#include "gui/windows/MessageBox.h"
#include "sensors/ISensorContext.h"
#include "sensors/wifi/WifiControl.h"

SensorChoiceScreen::SensorChoiceScreen(ISensorContext& context,
                                       std::function<bool(IMUSettings::ConfigMode)> use)
    : LayoutDialog(context, "sensorchoose", IN_ITS_SHAPE), context(context), use(std::move(use)) {
  onClick("butGyrolux", "greenNormal", [this] { choose(IMUSettings::GYROLUX); });
  onClick("butInternal", "greenNormal", [this] { chooseInternalSensors(); });
  onClick("butGPS", "greenNormal", [this] { choose(IMUSettings::INTERNAL_GNSS_ONLY); });
  onClick("butHelp", [&context] { context.showManual("Accuracy.hti"); });
  onClick("wifi", [&context] { WifiControl(context).gotoWifiSettings(); });
  // Going back counts as choosing the internal sensors, with the same check.
  setBackButton("butInternal");
  showAvailability();
}

void SensorChoiceScreen::choose(IMUSettings::ConfigMode mode) {
  if (use(mode)) close();
}

void SensorChoiceScreen::chooseInternalSensors() {
  // Checks again at the tap and so renews the report too, instead of relying on the result from
  // when the screen opened.
  if (showAvailability())
    choose(IMUSettings::INTERNAL_AHRS);
  else
    new MessageBox(context.getIrrlichtDevice(),
                   L"Error: Your device does not have the required sensors for AHRS.");
}

// True when all are there.
bool SensorChoiceScreen::showAvailability() {
  const irr::video::SColor green(0xFF00FF00), red(0xFFFF8070);  // light enough to be read on a window
  const AvailableSensors found = checkInternalSensorAvailability(context);
  const auto line = [](const std::wstring& name, bool isThere) {
    // The three blanks are as many characters as "not".
    return name + (isThere ? L"   " : L"not") + L" available";
  };
  const std::wstring report =
      line(L"Raw Gyroscope:     ", found.gyro) + L"\n" + line(L"Raw Accelerometer: ", found.acc) + L"\n" +
      line(L"Raw Magnetometer:  ", found.mag) + L"\n" + line(L"GPS / GNSS:    ", found.gnss);
  auto* text = get<irr::gui::IGUIStaticText>("testResult");
  text->setText(report.c_str());
  // One missing sensor turns the whole report red: without GNSS alone, the internal sensors are
  // refused as well.
  text->setOverrideColor(found.areAllThere() ? green : red);
  return found.areAllThere();
}
