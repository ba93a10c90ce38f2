/*
 * Lets the pilot adjust the roll and pitch offsets and choose how altitudes are read, with the
 * horizon shown as an overlay. The dialog writes each change straight into the caller's
 * calibration. The function at the end therefore keeps a copy from before, runs the dialog and
 * puts the copy back if the pilot cancels or the screen is resized.
 */
#include "devices/gdl90/GDL90CalibrationWindow.h"

#include "core/text/Strings.h"
#include "dialogs/LayoutDialog.h"
#include "gui/EventChecks.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "sensors/setup/OneSensorConfig.h"

namespace {

class CalibrationWindow : public LayoutDialog {
 public:
  CalibrationWindow(IPanelContext& context, GDL90Flavor flavor, GDL90Calibration& calibration);
  // Takes the horizon off the screen however the dialog ends.
  ~CalibrationWindow() override { setHorizon(nullptr); }
  bool isCancelled() const { return wasCancelled; }

 private:
  // One of the two angles, with the name of its edit box.
  struct Offset {
    // Refers into the caller's calibration, so even a constant Offset can change the angle.
    double& degrees;
    const char* box;
  };

  void setHorizon(const irr::core::recti* place);
  void show(const Offset& offset);
  void processEvent(const irr::SEvent& event) override;
  void step(const Offset& offset, int degrees);
  void cancel();
  void openWebsite();

  IPanelContext& context;
  GDL90Calibration& calibration;
  const Offset roll{calibration.rollOffset, "eroll"}, pitch{calibration.pitchOffset, "epitch"};
  irr::gui::IGUIComboBox* const interpretation = get<irr::gui::IGUIComboBox>("calt");
  const std::string website = getSensorUnitWebsite(context);
  bool wasCancelled = false;
};

CalibrationWindow::CalibrationWindow(IPanelContext& context, GDL90Flavor flavor,
                                     GDL90Calibration& calibration)
    : LayoutDialog(context, "gdl90Calib", FILLING_THE_SCREEN), context(context), calibration(calibration) {
  onClick("brollplus", "roll_leftNormal", [this] { step(roll, 1); });
  onClick("brollminus", "roll_rightNormal", [this] { step(roll, -1); });
  onClick("bpitchplus", "pitch_downNormal", [this] { step(pitch, 1); });
  onClick("bpitchminus", "pitch_upNormal", [this] { step(pitch, -1); });
  onClick("bgetonline", [this] { openWebsite(); });
  onClick("bok", "greenNormal", [this] { close(); });
  onClick("bcancel", "redNormal", [this] { cancel(); });
  // Going back counts as cancelling and drops the changes.
  setBackButton("bcancel");
  show(roll);
  show(pitch);
  // The order must match the values of AltitudeInterpretation, because the index is stored as one:
  // "MSL" gives 1.
  for (const wchar_t* label : {L"Auto", L"MSL", L"WGS84 Ellipsoid"}) interpretation->addItem(label);
  interpretation->setSelected(calibration.altitudeInterpretation);

  if (flavor == GDL90Flavor::TALOS)
    get("thint")->setText(L"Please use the free Talos A-EFIS app for calibration.");
  const bool offersWebsite = !website.empty() && flavor != GDL90Flavor::TALOS && flavor != GDL90Flavor::LEVIL;
  get("tad")->setVisible(offersWebsite);
  get("bgetonline")->setVisible(offersWebsite);
  const irr::core::recti horizon = getForm().getSpecialRectangle("sattitude");
  setHorizon(&horizon);
}

void CalibrationWindow::setHorizon(const irr::core::recti* place) {
  context.getPanelManager().getOverlays().setAttitudeIndicatorOverlay(place != nullptr, place);
}

// Only the text is rounded, to one decimal; the stored angle keeps its digits until the pilot
// edits the box.
void CalibrationWindow::show(const Offset& offset) {
  get(offset.box)->setText(convertStringToWString(roundToString(offset.degrees, 1)).c_str());
}

void CalibrationWindow::processEvent(const irr::SEvent& event) {
  LayoutDialog::processEvent(event);
  // Takes effect with each key, not at the end of the entry: typing 12 sets 1 degree first, then
  // 12.
  for (const Offset& offset : {roll, pitch})
    if (isFrom(get(offset.box), irr::gui::EGET_EDITBOX_CHANGED, event))
      offset.degrees = convertWStringTo<double>(get(offset.box)->getText());
  // The index is negative when nothing is selected, and must not become an enumerator.
  if (isFrom(interpretation, irr::gui::EGET_COMBO_BOX_CHANGED, event) && interpretation->getSelected() >= 0)
    calibration.altitudeInterpretation =
        GDL90Calibration::AltitudeInterpretation(interpretation->getSelected());
}

void CalibrationWindow::step(const Offset& offset, int degrees) {
  offset.degrees += degrees;
  show(offset);
}

// Only notes the wish; the old values come back after the loop has ended.
void CalibrationWindow::cancel() {
  wasCancelled = true;
  close();
}

void CalibrationWindow::openWebsite() {
  constexpr int readingMilliseconds = 5000;
  // Filed under the calibration and not the window, since the message may outlast the window.
  context.getMessages().setMessage(&calibration, "Browser starting...", IMessages::MC_GREY,
                                   readingMilliseconds);
  context.gotoURL(website);
}

}  // namespace

void runGDL90CalibrationWindow(IPanelContext& context, GDL90Flavor flavor, GDL90Calibration& calibration) {
  // Must be copied before the window exists, as the window edits in place.
  const GDL90Calibration before = calibration;
  CalibrationWindow window(context, flavor, calibration);
  // The loop has to run first: only then does isCancelled tell the pilot's choice.
  if (window.run() == ModalLoop::SCREEN_RESIZED || window.isCancelled()) calibration = before;
}
