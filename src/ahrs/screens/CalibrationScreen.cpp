/*
 * Shows the installation angles in three edit boxes, beside a picture of the tablet and two dials,
 * and keeps the fusion in step with them. The boxes are the one place where angles are changed:
 * step buttons, typing and the tilt measurement all just alter their text. In each frame update()
 * compares them with the frame before and sends a difference to the fusion. It also feeds the
 * accelerometer to RestingTilt, from which the pitch and roll can be taken. When the screen has
 * closed, runCalibrationScreen() has the fusion store the angles or go back to the earlier ones.
 */
#include "ahrs/screens/CalibrationScreen.h"

#include <sstream>
#include <utility>

#include "ahrs/ISensorFusion.h"
#include "ahrs/screens/RestingTilt.h"
#include "ahrs/screens/TabletView.h"
#include "core/IMessages.h"
#include "core/Logger.h"
#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "dialogs/LayoutDialog.h"
#include "dialogs/Question.h"
#include "gui/input/FocusedEditBox.h"
#include "gui/skin/Skin.h"
#include "gui/text/WordWrap.h"
#include "panels/IPanelContext.h"
#include "panels/dials/AttitudeIndicator.h"
#include "panels/dials/Compass.h"
#include "sensors/data/Acceleration_Data.h"

namespace {

class CalibrationScreen : private LayoutDialog {
 public:
  // WANTS_HELP gives up the changes just as CANCELLED does, but the manual opens afterwards.
  enum Outcome { CANCELLED, ACCEPTED, WANTS_HELP };

  CalibrationScreen(IPanelContext& context, ISensorFusion& fusion);
  Outcome ask();

 private:
  void addSteps(const std::string& axis, const char* minusStyle, const char* plusStyle);
  void finish(Outcome newOutcome);
  void update() override;
  void render() override;

  InstallationAngles readAngles() const;
  void showAngles(const InstallationAngles& newAngles);
  void sendAngles(const InstallationAngles& newAngles);
  void watchAccelerometer();
  void takeTilt();
  void refuseTilt(const std::string& advice);
  void offerGyroCalibration();

  IPanelContext& context;
  ISensorFusion& fusion;
  TabletView tablet;
  AttitudeIndicator horizon;
  Compass compass;
  RestingTilt tilt;
  InstallationAngles angles;  // as the boxes had them in the last frame
  // Whether the pilot has changed an angle. Before that, the boxes follow the fusion. After it they don't:
  // the unit's answer would come too late for a quick second tap, and undo it.
  bool isEdited = false;
  InstallationAngles installation;  // as the fusion had it in the last frame
  // Empty until the fusion first reports other angles than before, then the time of the latest
  // change.
  std::optional<double> installationChange;
  // Stays CANCELLED if the dialog ends without finish(), so that nothing is stored by accident.
  Outcome outcome = CANCELLED;
};

CalibrationScreen::CalibrationScreen(IPanelContext& context, ISensorFusion& fusion)
    : LayoutDialog(context, "calibration", FILLING_THE_SCREEN),
      context(context),
      fusion(fusion),
      tablet(context),
      horizon(&context),
      compass(&context) {
  horizon.setStyle(context.getSkin().getColor("window"), nullptr);
  compass.setStyle(context.getSkin().getColor("window"), nullptr);
  get("explainText")
      ->setText(
          L"For best accuracy you should align the sensors with the aircraft or do the installation "
          L"calibration, which defines the rotation of the sensors inside the cockpit.\nIt is also strongly "
          L"recommended to do the gyro rate calibration (top button).\nFor more information please click on "
          L"\"Help\"");
  constexpr float margin = 0.05f;
  breakGUIElementText(get("takeBut"), context.getSkin().getFont(), margin, false, true);

  // An arrow shows how the aircraft on the dials will turn; the tablet turns the other way.
  addSteps("roll", "roll_leftNormal", "roll_rightNormal");
  addSteps("pitch", "pitch_downNormal", "pitch_upNormal");
  addSteps("yaw", "yaw_rightNormal", "yaw_leftNormal");
  onClick("takeBut", "greenNormal", [this] { takeTilt(); });
  onClick("gyroRateBut", "greenNormal", [this] { offerGyroCalibration(); });
  onClick("cancelBut", "redNormal", [this] { finish(CANCELLED); });
  onClick("helpBut", [this] { finish(WANTS_HELP); });
  onClick("okBut", "greenNormal", [this] { finish(ACCEPTED); });
  setBackButton("cancelBut");
  // installation starts with the fusion's present angles, so that opening the screen doesn't count
  // as a change and hold up the tilt measurement.
  showAngles(angles = installation = fusion.getInstallationCalibration());
}

void CalibrationScreen::addSteps(const std::string& axis, const char* minusStyle, const char* plusStyle) {
  // Reads the box again at each tap, so a step builds on what was typed: 2.5 becomes 3.5 with
  // Plus. Nothing is sent from here, since update() notices the new text.
  const auto stepBy = [box = get(axis + "Edit")](double degrees) {
    return
        [=] { box->setText(convertToWString(convertWStringTo<double>(box->getText()) + degrees).c_str()); };
  };
  onClick(axis + "Minus", minusStyle, stepBy(-1));
  onClick(axis + "Plus", plusStyle, stepBy(1));
}

CalibrationScreen::Outcome CalibrationScreen::ask() {
  run();
  // The last change may have come with the tap that ended it, or have been lost on its way to the unit.
  if (outcome == ACCEPTED && readAngles() != fusion.getInstallationCalibration()) sendAngles(readAngles());
  return outcome;
}

void CalibrationScreen::finish(Outcome newOutcome) {
  outcome = newOutcome;
  close();
}

void CalibrationScreen::update() {
  // Any difference from the last frame counts as the pilot's edit, wherever it came from. Without
  // one, the boxes are refilled from the fusion, but not while one of them has the focus, as that
  // would overwrite a number being typed.
  if (readAngles() != angles) {
    isEdited = true;
    sendAngles(readAngles());
  } else if (!isEdited && !focusedEditBox(gui)) {
    showAngles(fusion.getInstallationCalibration());
  }
  // Read again after showAngles(), so that angles which came from the fusion aren't taken for an
  // edit in the next frame. Otherwise isEdited would be set, and the boxes would stop following.
  angles = readAngles();
  watchAccelerometer();
}

void CalibrationScreen::render() {
  // The tablet turns by the angles from the boxes and needn't wait for the fusion's answer.
  tablet.render(getForm().getSpecialRectangle("tabletView"), angles);
  horizon.render(getForm().getSpecialRectangle("attPort"));
  compass.render(getForm().getSpecialRectangle("compPort"));
}

// ---- the angles ----

InstallationAngles CalibrationScreen::readAngles() const {
  const auto read = [this](const char* id) { return convertWStringTo<double>(get(id)->getText()); };
  return {read("pitchEdit"), read("yawEdit"), read("rollEdit")};
}

void CalibrationScreen::showAngles(const InstallationAngles& newAngles) {
  showText("pitchEdit", convertToWString(newAngles.pitch));
  showText("yawEdit", convertToWString(newAngles.yaw));
  showText("rollEdit", convertToWString(newAngles.roll));
}

void CalibrationScreen::sendAngles(const InstallationAngles& newAngles) {
  // The array has no names, so the order of pitch, yaw and roll carries the meaning.
  const double values[] = {newAngles.pitch, newAngles.yaw, newAngles.roll};
  fusion.calibrate(ISensorFusion::SET_INSTALLATION, values);
}

// ---- the sensors ----

// Adding 0 makes a negative zero a plain one.
double roundToTenths(double degrees) { return std::round(degrees * 10) / 10 + 0.0; }

void CalibrationScreen::watchAccelerometer() {
  // The reading is a smoothed one: for so long after a change, the old angles are still in it.
  constexpr double smoothingTime = 2;
  const double now = getSecs();
  // Stores the fusion's present angles and gives back those of the last frame, for the comparison
  // in the next line.
  const InstallationAngles before = std::exchange(installation, fusion.getInstallationCalibration());
  if (installation != before) installationChange = now;
  auto* reading = static_cast<Acceleration_Data*>(fusion.getData(ISensorData::ACCELERATION));
  // reading may be null, so it is tested before it is used.
  const bool isThere = reading && !fusion.hasFailed(ISensorData::ACCELERATION) && reading->isPlausible();
  // A missing reading counts as zero, so that earlier ones don't go on passing for the present
  // state.
  const RestingTilt::Vector felt =
      isThere ? RestingTilt::Vector(reading->x, reading->y, reading->z) : RestingTilt::Vector();
  // The transpose undoes the installation's rotation and gives the device's own axes. Otherwise
  // the tilt would only be what remains after the present installation, not the full angles. After
  // a change at 100 s, samples are left out until 102 s have passed.
  if (!installationChange || now - *installationChange > smoothingTime)
    tilt.add(installation.toMatrix().getTranspose() * felt, now);

  // Asks isThere as well, because the list still holds older samples when the sensor has just
  // failed.
  const auto found = isThere ? tilt.getAngles() : std::nullopt;
  const auto describe = [](double degrees) {
    return convertStringToWString(roundToString(roundToTenths(degrees), 1)) + L"\u00B0";
  };
  showText("accText", found ? L"Acc.: Pitch:" + describe(found->pitch) + L" Roll:" + describe(found->roll)
                            : L"Acc.: n/A");
}

void CalibrationScreen::takeTilt() {
  constexpr int glance = 1000;
  // Comes before the other steps because it also proves that there are readings: a strength of at
  // least 8 can't be zero, so getAngles() below has a value.
  if (!tilt.isAtRest())
    return refuseTilt(
        "Please make sure your device is at rest.\nYou may also perform a gyro rate calibration.");
  if (tilt.liesFlat())
    return refuseTilt("The device lies too flat to tell its roll.\nPlease type the angles.");
  const InstallationAngles found = *tilt.getAngles();
  // Gravity tells nothing about yaw, so the box keeps its own. A gravity of (0, -9.66, 1.70) gives
  // a pitch of atan2(1.70, 9.66), about 9.98 degrees, shown as 10, and a roll of 0. The next
  // update() sends the angles.
  showAngles({roundToTenths(found.pitch), readAngles().yaw, roundToTenths(found.roll)});
  context.getMessages().setMessage(this, "Pitch/Roll calibrated", IMessages::MC_GREEN, glance);
}

void CalibrationScreen::refuseTilt(const std::string& advice) {
  constexpr int readingTime = 30000;
  context.getMessages().setMessage(this, "Pitch/Roll calibration error:\n" + advice, IMessages::MC_RED,
                                   readingTime);
  // getGravity() returns a copy, so the strength can still be logged beside the bare direction.
  const RestingTilt::Vector down = tilt.getGravity().normalize();
  std::ostringstream text;
  text << "ERROR: Automatic Roll/Pitch Offsets: gStrength: " << tilt.getGravity().getLength()
       << " g: " << down.X << ", " << down.Y << ", " << down.Z << "\n";
  writeLog(text.str());
}

void CalibrationScreen::offerGyroCalibration() {
  const wchar_t* const question =
      L"The gyro rate calibration needs ~15 seconds. During that time the tablet must not be touched, moved "
      L"or rotated. The gyro rate calibration must not be performed in flight. If your aircraft's engine is "
      L"running, it is strongly recommended to turn it off. (The gyro rate calibration is recommended for "
      L"enhanced precision. It is usually not necessary to perform the gyro rate calibration more than once "
      L"in a day.)\nDo you wish to calibrate?";
  if (askQuestion(context, question, L"Yes", L"No", Answers::GREEN_AND_RED))
    fusion.calibrate(ISensorFusion::GYRO_RATE_CALIBRATION);
}

}  // namespace

void runCalibrationScreen(IPanelContext& context, ISensorFusion& fusion) {
  // The screen is a temporary and is gone after this statement, before the fusion stores or
  // reverts and before the manual opens. ask() has by then sent the last angles, so those are the
  // ones stored.
  const CalibrationScreen::Outcome outcome = CalibrationScreen(context, fusion).ask();
  fusion.calibrate(outcome == CalibrationScreen::ACCEPTED ? ISensorFusion::STORE_INSTALLATION
                                                          : ISensorFusion::REVERT_INSTALLATION);
  if (outcome == CalibrationScreen::WANTS_HELP) context.showManual("Calibration.hti");
}
