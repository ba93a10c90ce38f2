/*
 * Lets the pilot edit a panel's section with a form described by a text, and then sets the
 * section's sensor count to zero; after a cancelled form the count is left alone.
 */
#include "panels/FormPanelFactory.h"

#include <utility>

#include "core/ini/IniFile.h"
#include "dialogs/editor/EditSection.h"
#include "panels/IPanelContext.h"

FormPanelFactory::FormPanelFactory(IPanelContext* context, std::string name, std::wstring fields)
    : context(context), name(std::move(name)), fields(std::move(fields)) {}

bool FormPanelFactory::setup(IniFile* config, const std::string& section) {
  if (!editSection(context, config, section, fields)) return false;
  config->set(section, "SensorCount", "0");
  return true;
}
