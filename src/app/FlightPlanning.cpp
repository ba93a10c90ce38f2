#include "app/FlightPlanning.h"

#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "sensors/SensorManager.h"

FlightPlanning::FlightPlanning(IPanelContext& context)
    : aircraft(context.getPath("data/aircrafts.ini")),
      // Panels take the aircraft's figures when they are made.
      aircraftSetup(&context, aircraft, [this] { panels.requestReload(); }),
      procedures({context.getSensorManager(), context, context.getMessages(), *this,
                  context.getIrrlichtDevice()->getVideoDriver()},
                 context.getPath("data/fpl.ini")),
      searchBox(context, procedures),
      panels(context.getPanelManager()) {
  aircraft.setListener([&sensors = context.getSensorManager()](const Aircraft* own) {
    sensors.setOwnAircraft(own ? own->callsign : "", own ? own->icaoAddress : -1);
  });
}

void FlightPlanning::OnProcedureChanged() { panels.OnProcedureChanged(); }
void FlightPlanning::OnProcedureNodesDelete() { panels.OnProcedureNodesDelete(); }
void FlightPlanning::OnProcedureMeshExchanged() { panels.OnProcedureMeshExchanged(); }
