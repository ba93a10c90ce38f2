#include "devices/gdl90/GDL90CalibrationWindow.h"

#include "core/text/Strings.h"
#include "devices/LayoutWindow.h"
#include "gui/EventChecks.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "sensors/setup/OneSensorConfig.h"

namespace {

class CalibrationWindow : public LayoutWindow {
 public:
  CalibrationWindow(IPanelContext& context, GDL90Flavor flavor, GDL90Calibration& calibration);
  ~CalibrationWindow() override { setHorizon(nullptr); }
  bool isCancelled() const { return wasCancelled; }

 private:
  // One of the two angles, with the names of its elements.
  struct Offset {
    double& degrees;
    const char *box, *plus, *minus;
  };

  void setHorizon(const irr::core::recti* place);
  void show(const Offset& offset);
  void processEvent(const irr::SEvent& event) override;
  void processEvent(const irr::SEvent& event, const Offset& offset);
  void openWebsite();

  IPanelContext& context;
  GDL90Calibration& calibration;
  const Offset offsets[2] = {{calibration.rollOffset, "eroll", "brollplus", "brollminus"},
                             {calibration.pitchOffset, "epitch", "bpitchplus", "bpitchminus"}};
  irr::gui::IGUIComboBox* const interpretation = get<irr::gui::IGUIComboBox>("calt");
  const std::string website = getSensorUnitWebsite(context);
  bool wasCancelled = false;
};

CalibrationWindow::CalibrationWindow(IPanelContext& context, GDL90Flavor flavor,
                                     GDL90Calibration& calibration)
    : LayoutWindow(context, "gdl90Calib"), context(context), calibration(calibration) {
  setStyle("brollplus", "roll_leftNormal");
  setStyle("brollminus", "roll_rightNormal");
  setStyle("bpitchplus", "pitch_downNormal");
  setStyle("bpitchminus", "pitch_upNormal");
  setStyle("bcancel", "redNormal");
  setStyle("bok", "greenNormal");
  for (const Offset& offset : offsets) show(offset);
  for (const wchar_t* label : {L"Auto", L"MSL", L"WGS84 Ellipsoid"}) interpretation->addItem(label);
  interpretation->setSelected(calibration.altitudeInterpretation);

  if (flavor == GDL90Flavor::TALOS)
    get("thint")->setText(L"Please use the free Talos A-EFIS app for calibration.");
  const bool offersWebsite = !website.empty() && flavor != GDL90Flavor::TALOS && flavor != GDL90Flavor::LEVIL;
  get("tad")->setVisible(offersWebsite);
  get("bgetonline")->setVisible(offersWebsite);
  const irr::core::recti horizon = getSpecialRectangle("sattitude");
  setHorizon(&horizon);
}

void CalibrationWindow::setHorizon(const irr::core::recti* place) {
  context.getPanelManager().getOverlays().setAttitudeIndicatorOverlay(place != nullptr, place);
}

void CalibrationWindow::show(const Offset& offset) {
  get(offset.box)->setText(convertStringToWString(roundToString(offset.degrees, 1)).c_str());
}

void CalibrationWindow::processEvent(const irr::SEvent& event) {
  wasCancelled = isClickOn(get("bcancel"), event) || isBackKey(event);
  if (wasCancelled || isClickOn(get("bok"), event)) close();
  if (isClickOn(get("bgetonline"), event)) openWebsite();
  for (const Offset& offset : offsets) processEvent(event, offset);
  if (isFrom(interpretation, irr::gui::EGET_COMBO_BOX_CHANGED, event) && interpretation->getSelected() >= 0)
    calibration.altitudeInterpretation =
        GDL90Calibration::AltitudeInterpretation(interpretation->getSelected());
}

void CalibrationWindow::processEvent(const irr::SEvent& event, const Offset& offset) {
  if (isFrom(get(offset.box), irr::gui::EGET_EDITBOX_CHANGED, event))
    offset.degrees = convertWStringTo<double>(get(offset.box)->getText());
  const int step = isClickOn(get(offset.plus), event) - isClickOn(get(offset.minus), event);
  if (step == 0) return;
  offset.degrees += step;
  show(offset);
}

void CalibrationWindow::openWebsite() {
  constexpr int readingMilliseconds = 5000;
  context.getMessages().setMessage(&calibration, "Browser starting...", IMessages::MC_GREY,
                                   readingMilliseconds);
  context.gotoURL(website);
}

}  // namespace

void runGDL90CalibrationWindow(IPanelContext& context, GDL90Flavor flavor, GDL90Calibration& calibration) {
  const GDL90Calibration before = calibration;
  CalibrationWindow window(context, flavor, calibration);
  if (ModalLoop(&context).run(window) == ModalLoop::SCREEN_RESIZED || window.isCancelled())
    calibration = before;
}
