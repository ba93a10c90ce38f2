#include "sensors/log/LogFileSensorFactory.h"

#include <fstream>

#include "core/IMessages.h"
#include "core/ini/IniFile.h"
#include "gui/windows/CMBox.h"
#include "sensors/ISensorContext.h"
#include "sensors/log/LogFileSensor.h"

static ISensor::WarningLevel levelFromText(const std::string& text) {
  if (text == "GOOD") return ISensor::GOOD;
  return text == "MAYBE_WRONG" ? ISensor::UNRELIABLE : ISensor::WRONG;
}

void LogFileSensorFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  path = context.getPath("Logs/") + config->get(section, "fileName");
  level = levelFromText(config->get(section, "level"));
}

bool LogFileSensorFactory::setup(IniFile* config, const std::string& section) {
  return !config->get(section, "fileName").empty();
}

std::unique_ptr<ISensor> LogFileSensorFactory::Create() {
  constexpr int readingTime = 40000;
  if (!std::ifstream(path))
    context.getMessages().setMessage(this, "ERROR: File " + path + " does not exist.", IMessages::MC_RED,
                                     readingTime);
  warnOfReplay();
  return std::make_unique<LogFileSensor>(manager, path, level);
}

void LogFileSensorFactory::warnOfReplay() const {
  constexpr float screenShare = 0.75;
  constexpr int usualStyle = -1;
  new CMBox(context.getIrrlichtDevice(),
            L"A logfile is in use.\nThe visualizations do NOT represent the actual situation.", screenShare,
            screenShare, L"Ok", nullptr, usualStyle, usualStyle, true, irr::gui::EGUIA_CENTER,
            irr::gui::EGUIA_CENTER);
}
