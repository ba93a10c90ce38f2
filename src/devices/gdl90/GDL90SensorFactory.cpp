/*
 * Moves a GDL90 receiver's settings between a section of the configuration, the form that edits
 * them and the factory's fields. Both functions go by the same keys, so a key renamed in one must
 * be renamed in the other. The same holds for the flavor names: those that the form offers are the
 * texts that end up in readFlavor().
 */
#include "devices/gdl90/GDL90SensorFactory.h"

#include <utility>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "dialogs/editor/EditSection.h"
#include "panels/IPanelContext.h"

// The comparison is exact: "Generic", an empty text and "talos" in small letters all end as
// GENERIC.
static GDL90Flavor readFlavor(const std::string& name) {
  if (name == "Talos") return GDL90Flavor::TALOS;
  if (name == "Levil") return GDL90Flavor::LEVIL;
  if (name == "PilotAware") return GDL90Flavor::PILOT_AWARE;
  return name == "uAvionix" ? GDL90Flavor::UAVIONIX : GDL90Flavor::GENERIC;
}

void GDL90SensorFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  // Nothing is added to the section: an empty key would take the place of the form's standard value.
  const auto get = [&](const char* key) { return std::as_const(*config).get(section, key); };
  flavor = readFlavor(get("flavor"));
  // Port and device are both read whatever useSerial says, and each number but 0 there counts as
  // yes.
  source = {.port = std::uint16_t(convertStringTo<int>(get("port"))),
            .deviceNode = get("deviceNode"),
            .baudRate = convertStringTo<int>(get("baudRate")),
            .useSerial = convertStringTo<int>(get("useSerial")) != 0};
}

bool GDL90SensorFactory::setup(IniFile* config, const std::string& section) {
  // Semicolons end a field of the form, so those between the flavors are escaped.
  return editSection(&context, config, section,
                     L"port,Port (UDP):,4000,PORT;"
                     L"flavor,Flavor:,Generic\\;Talos\\;Levil\\;PilotAware\\;uAvionix,ONE_OF;"
                     L"useSerial,Use Serial Port instead of UDP,0,BOOLEAN;"
                     L"deviceNode,Device Node: ,/dev/ttyUSB0,STRING;"
                     L"baudRate,Baudrate: ,230400,INT;",
                     "Receivers.hti");
}
