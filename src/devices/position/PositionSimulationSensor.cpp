/*
 * Puts the aircraft at a place that the pilot chooses. The first question comes from poll(), later
 * ones from OnCalibrate(), and both leave the dialog to doLater(). A chosen location goes to
 * setSimulation(), which writes it as a set of records without an end of life; a cancelled dialog
 * leaves the earlier records as they are.
 */
#include "devices/position/PositionSimulationSensor.h"

#include "chart/IChart.h"
#include "devices/DeviceInput.h"
#include "devices/FlightRecords.h"
#include "gui/windows/MessageBox.h"
#include "planning/IPlanningContext.h"

bool PositionSimulationSensor::poll(double) {
  if (!hasAsked && hasChartData()) OnCalibrate();
  return false;
}

bool PositionSimulationSensor::OnCalibrate() {
  // Set now and not when the dialog opens, or poll() could queue a second question in the
  // meantime. Without chart data it stays false, so the automatic question still comes once there
  // is a chart.
  hasAsked = hasAsked || hasChartData();
  doLater([this] { askForLocation(); });
  return true;
}

void PositionSimulationSensor::OnScreenChanged() {
  // A dialog that a new screen size has closed is opened again.
  if (wasInterrupted) OnCalibrate();
}

bool PositionSimulationSensor::hasChartData() const {
  const IChart* chart = context.getChart();
  return chart && chart->getStaticElementCount() > 0;
}

void PositionSimulationSensor::askForLocation() {
  if (!hasChartData()) {
    new MessageBox(context.getIrrlichtDevice(),
                   L"Error: No chart data installed.\nYou need to install chart data to use a location.");
    return;
  }
  LocationDialog dialog(context, texts);
  wasInterrupted = dialog.run() == ModalLoop::SCREEN_RESIZED;
  // Read however the dialog ended, so that the next one begins with what was typed, also after an
  // interruption.
  texts = dialog.getTexts();
  if (const auto& chosen = dialog.getChosen())
    setSimulation(chosen->position, chosen->headingDegrees, chosen->altitudeMetres);
}

void PositionSimulationSensor::setSimulation(ChartPosition position, int headingDegrees,
                                             double altitudeMetres) {
  constexpr double groundSpeedKnots = 20;  // so that times and tracks are worked out as in flight
  GPS_Data fix;
  fix.longitude = position.longitude;
  fix.latitude = position.latitude;
  fix.altitudeMetres = altitudeMetres;
  fix.groundTrack = headingDegrees;
  const auto put = [this](const auto& record) { records.put(record, DeviceRecords::never, WRONG); };
  put(fix);
  put(Position_Data(position.longitude, position.latitude, 0));
  put(Altitude_Data(altitudeMetres, 0));
  put(Heading_Data(headingDegrees, 0));
  put(Attitude_Data(createAttitude(headingDegrees, 0, 0)));
  put(GroundSpeed_Data(groundSpeedKnots, 0));
}
