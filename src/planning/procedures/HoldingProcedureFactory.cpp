/*
 * Offers holdings, asks the pilot for their details, and makes the legs. setup() stores the fix
 * and the pattern in the factory, and Create() builds a leg from them. So setup() has to come
 * first, and the caller has to heed its NOWHERE: the members may then date from an earlier offer.
 */
#include "planning/procedures/HoldingProcedureFactory.h"

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "gui/windows/MessageBox.h"
#include "planning/IPlanningContext.h"
#include "planning/procedures/HoldingDialog.h"
#include "procedures/geometry/Pieces.h"
#include "sensors/SensorManager.h"

std::vector<ProcedureOffer> HoldingProcedureFactory::getPossibleProcedures(const IChartElement* element,
                                                                           int index) {
  if (!areProceduresPossible(element)) return {};
  return {{index, getName(), this, {{"cpos", element ? "0" : "1"}}}};
}

IProcedureFactory::Placement HoldingProcedureFactory::setup(const ProcedureOffer& offer) {
  // Has to precede proposeCourse(), which reckons with the ground speed of these settings.
  setGeneralStandardValues();
  if (offer.parameters.at("cpos") != "1") {
    fix = ProcedureLocation::of(context.getChart(), offer.chartElementIndex);
  } else if (const std::optional<ChartPosition> here = context.getSensorManager().getPosition()) {
    fix = ProcedureLocation::at(*here, ProcedureLocation::NO_LOCATION);
  } else {
    new MessageBox(context.getIrrlichtDevice(),
                   L"No holding can be made here:\nthe aircraft's position isn't known.");
    return NOWHERE;
  }
  if (!fix.isKnown) return NOWHERE;
  // Create() serves here only to get the leg's name, with the pattern as it stands before the
  // dialog. It gives null for an unknown fix, which is ruled out above.
  HoldingDialog dialog(context, convertUtf8ToWString(Create()->getName()), proposeCourse());
  const Placement placement = dialog.run();
  pattern = dialog.getPattern();
  return placement;
}

// The course from the aircraft to the fix, or its heading where the fix is closer than a turn is wide.
double HoldingProcedureFactory::proposeCourse() const {
  const SensorManager& sensors = context.getSensorManager();
  const std::optional<ChartPosition> here = sensors.getPosition();
  const double turnDiameter =
      2 * Turning{double(getSettings().groundSpeedKnots), standardTurnRate}.getRadius();
  if (here && calcDistance(*here, fix.position) >= turnDiameter) return calcBearing(*here, fix.position);
  // Without a position the heading or track is proposed too, and 0 where the sensors have neither.
  return Angle0to360(sensors.getHeadingOrTrack().value_or(0));
}

std::unique_ptr<IProcedure> HoldingProcedureFactory::Create() {
  return fix.isKnown ? std::make_unique<HoldingProcedure>(fix, pattern, this) : nullptr;
}

std::unique_ptr<IProcedure> HoldingProcedureFactory::CreateFromRecord(IChart* chart,
                                                                      const ProcedureRecord& record) {
  return std::make_unique<HoldingProcedure>(chart, record);
}
