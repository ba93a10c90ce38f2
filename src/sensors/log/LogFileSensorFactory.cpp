/*
 * Lets the pilot choose a recording and its warning level, and creates the sensor that replays it.
 * `setup()` leaves the choice in the configuration and changes no member; `loadSetupFromIni()`
 * takes path and level from there, and `Create()` uses them. So a new choice takes effect only
 * once it has been loaded.
 */
#include "sensors/log/LogFileSensorFactory.h"

#include <fstream>
#include <set>

#include "core/IMessages.h"
#include "core/files/Files.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "dialogs/editor/EditSection.h"
#include "gui/windows/MessageBox.h"
#include "sensors/ISensorContext.h"
#include "sensors/log/LogFileSensor.h"

// Any other text, even an empty one, gives `WRONG`.
static ISensor::WarningLevel levelFromText(const std::string& text) {
  if (text == "GOOD") return ISensor::GOOD;
  return text == "MAYBE_WRONG" ? ISensor::UNRELIABLE : ISensor::WRONG;
}

void LogFileSensorFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  path = context.getPath("Logs/") + config->get(section, "fileName");
  level = levelFromText(config->get(section, "level"));
}

// The names of the recordings, as the options of a field.
static std::wstring listRecordings(const std::string& folder) {
  // A set, so that the names are listed in order.
  std::set<std::string> names;
  const auto addRecording = [&](const std::string& path) {
    // Keeps what follows the last slash. Without a slash, `npos + 1` is 0 and the whole path
    // stays.
    if (irr::core::hasFileExtension(path.c_str(), "dat")) names.insert(path.substr(path.rfind('/') + 1));
  };
  runForAllFiles(folder, addRecording, false);
  std::string options;
  for (const std::string& name : names) options += (options.empty() ? "" : ";") + name;
  return escapeFieldText(convertUtf8ToWString(options));
}

bool LogFileSensorFactory::setup(IniFile* config, const std::string& section) {
  const std::string folder = context.getPath("Logs/");
  // Semicolons separate the fields here, so those between the options of a field have to be
  // escaped.
  const std::wstring fields = L"fileName,Choose log file: ," + listRecordings(folder) + L",ONE_OF;" +
                              L"level,Warning level indication: ,WRONG\\;MAYBE_WRONG\\;GOOD,ONE_OF;" +
                              L"folder,Folder: ," + escapeFieldText(convertUtf8ToWString(folder)) +
                              L",NOT_EDITABLE;";
  // Also false when the dialog was confirmed without a file, as when there is no recording to
  // choose.
  return editSection(&context, config, section, fields, "Forwarding.hti") &&
         !config->get(section, "fileName").empty();
}

std::unique_ptr<ISensor> LogFileSensorFactory::Create() {
  constexpr int readingTime = 40000;
  // Only tells the pilot: the sensor is created all the same, and its `isConnected()` shows
  // whether the recording can be read.
  if (!std::ifstream(path))
    context.getMessages().setMessage(this, "ERROR: File " + path + " does not exist.", IMessages::MC_RED,
                                     readingTime);
  new MessageBox(context.getIrrlichtDevice(),
                 L"A log file is in use.\nThe visualizations do NOT represent the actual situation.");
  return std::make_unique<LogFileSensor>(manager, path, level);
}
