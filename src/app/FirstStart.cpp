/*
 * Prepares the data folder if the marker file of the present configuration version is missing.
 * run() makes the folders, asks for the storage places unless they are known, and writes the
 * standard files. The marker comes last, and with it isNeeded() is false at later starts.
 */
#include "app/FirstStart.h"

#include <filesystem>

#include "app/Context.h"
#include "app/StandardConfig.h"
#include "app/SystemManager.h"
#include "core/Logger.h"
#include "core/files/Files.h"
#include "core/files/ReplaceFile.h"
#include "core/files/StoragePlace.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "dialogs/StorageDialog.h"
#include "gui/skin/Skin.h"

namespace fs = std::filesystem;

// Version 4.2 would give data/4.2_data_created, so a new version number brings the first start
// back.
FirstStart::FirstStart(Context& context, SystemManager& system)
    : context(context),
      system(system),
      home(system.getAppHome()),
      marker(home + "data/" + convertToString(configMajor) + "." + convertToString(configMinor) +
             "_data_created") {}

bool FirstStart::isNeeded() const { return !fileExists(marker); }

// False only if the storage question gets no answer; files that couldn't be written don't stop the
// start.
bool FirstStart::run() {
  for (const char* folder : {"data/Packages", "customElements", "Screenshots"}) makePath(home + folder);
  // After a change of version this file is still there, so the pilot isn't asked again.
  const bool isStorageKnown = fileExists(home + "data/data.ini");
  if (!isStorageKnown && !chooseStorage()) return false;
  // The marker is written only if all files were, so that otherwise the next start tries again.
  if (writeStandardFiles() && fileExists(home + "data/data.ini")) replaceFile(marker, "");
  return true;
}

bool FirstStart::chooseStorage() {
  context.assertExists(home + "media/GUI/location.gui");
  context.getSkin().setGUITransparency(255);  // nothing lies behind the question that could shine through
  const auto answer = StorageDialog(&context, getUsableDirs(home)).run();
  if (!answer) return false;
  for (int kind = 0; kind < STORAGE_KIND_COUNT; ++kind)
    system.getStorage().setPlace(StorageKind(kind), (*answer)[kind]);
  system.getStorage().createRoots();
  if (system.getStorage().save()) logStringConsole("Data saved at: " + home + "data/data.ini");
  return true;
}

bool FirstStart::writeStandardFiles() {
  std::error_code ignored;
  fs::remove(home + "data/recent", ignored);
  system.writeStandardConfig();
  bool isWritten = !system.isConfigUnsaved();
  const auto copy = [&](const std::string& name) {
    // The right side of &= is evaluated even after a failure, so the remaining files are still
    // copied.
    isWritten &= IniFile(home + "media/defaults/" + name).save(home + "data/" + name);
  };
  for (const char* name : {"calibration.ini", "extSensorConfig.ini", "hotspot.ini"}) copy(name);
  // An existing aircraft list is kept, while the files above are overwritten.
  if (!fileExists(home + "data/aircrafts.ini")) copy("aircrafts.ini");
  keepPrivate(home + "data/hotspot.ini");
  return isWritten;
}
