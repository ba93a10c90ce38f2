/*
 * Reads and edits the choice whether new turn dials show their number, and hands it to them in
 * Create.
 */
#include "panels/dials/TurnRateIndicatorFactory.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "dialogs/editor/EditSection.h"
#include "panels/IPanelContext.h"
#include "panels/dials/TurnRateIndicator.h"

void TurnRateIndicatorFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  isNumberShown = convertStringTo<int>(config->get(section, "DrawText?")) != 0;
}

bool TurnRateIndicatorFactory::setup(IniFile* config, const std::string& section) {
  // The base class's setup follows only if editSection returns true; otherwise the whole setup
  // returns false.
  return editSection(context, config, section, L"DrawText?,Draw turn rate text,1,BOOLEAN;") &&
         DialFactory::setup(config, section);
}

std::unique_ptr<IPanel> TurnRateIndicatorFactory::Create() {
  return std::make_unique<TurnRateIndicator>(context, isNumberShown);
}
