/*
 * Combines the dial's stored settings with the speeds of the current aircraft, which is looked up
 * at each Create.
 */
#include "panels/dials/speed/SpeedIndicatorFactory.h"

#include "aircraft/AircraftManager.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "dialogs/editor/EditSection.h"
#include "panels/IPanelContext.h"

void SpeedIndicatorFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  const double fallOff = convertStringTo<double>(config->get(section, "speedFallOff"));
  const int labelStep = convertStringTo<int>(config->get(section, "deltaDesc"));
  const SpeedIndicator::Settings standard;
  // A fall-off that isn't above 0 and a label step of 0 give way to the standard values, 1 and 20.
  // SpeedFace divides by the label step, so 0 must not get through.
  settings = {fallOff > 0 ? fallOff : standard.fallOff, labelStep != 0 ? labelStep : standard.labelStep};
}

bool SpeedIndicatorFactory::setup(IniFile* config, const std::string& section) {
  return editSection(context, config, section,
                     L"speedFallOff,Dash density at low speeds: ,1.0,DOUBLE;"
                     L"deltaDesc,Difference between descriptions: ,20,INT;") &&
         DialFactory::setup(config, section);
}

std::unique_ptr<IPanel> SpeedIndicatorFactory::Create() {
  AircraftSpeeds speeds;
  // Without a current aircraft the standard speeds stay. The braces fill the members by position,
  // so their order must match that in AircraftSpeeds.
  if (const Aircraft* own = context->getAircraftManager().getCurrentAircraft())
    speeds = {own->vso, own->vs, own->vfe, own->vno, own->vne, own->vsse};
  return std::make_unique<SpeedIndicator>(context, speeds, settings);
}
