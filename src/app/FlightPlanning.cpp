/*
 * Ties the aircraft and the flight plan to the sensors and panels. A change of the own aircraft
 * goes to the sensors, and changes of the procedures go to the panels. A request for a new
 * procedure is only stored, until the frame loop carries it out.
 */
#include "app/FlightPlanning.h"

#include <utility>

#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "planning/procedures/NewProcedureDialog.h"
#include "sensors/SensorManager.h"

// The callback uses `panels`, which is initialised last, so it must not run before construction is
// over.
FlightPlanning::FlightPlanning(IPlanningContext& context)
    : aircraft(context.getPath("data/aircrafts.ini")),
      // Panels read the aircraft's speeds when they are created, so a change needs new ones.
      aircraftSetup(&context, aircraft, [this] { panels.requestReload(); }),
      procedures({context.getSensorManager(), context, context.getMessages(), *this,
                  context.getIrrlichtDevice()->getVideoDriver()},
                 context.getPath("data/fpl.ini")),
      searchBox(context, procedures),
      context(context),
      panels(context.getPanelManager()) {
  aircraft.setListener([&sensors = context.getSensorManager()](const Aircraft* own) {
    // Without an own aircraft, the sensors get an empty callsign and the address -1.
    sensors.setOwnAircraft(own ? own->callsign : "", own ? own->icaoAddress : -1);
  });
}

void FlightPlanning::carryOutRequests() {
  // The request is cleared before the call, so one that is made meanwhile is kept for the next
  // frame.
  if (const std::optional<Request> asked = std::exchange(request, std::nullopt))
    newProcedure(context, asked->element, asked->element.has_value());
}

void FlightPlanning::OnProcedureChanged() { panels.OnProcedureChanged(); }
void FlightPlanning::OnProcedureMeshDelete() { panels.OnProcedureMeshDelete(); }
void FlightPlanning::OnProcedureMeshExchanged() { panels.OnProcedureMeshExchanged(); }
