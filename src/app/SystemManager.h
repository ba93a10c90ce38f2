#pragma once

#include <string>

#include "core/files/StorageRoots.h"
#include "core/ini/IniFile.h"
#include "engine/Engine.h"
#include "engine/Ref.h"

class Drawer2D;
class Skin;

// Where the program's files lie, and the look that comes with them. Main thread only.
class SystemManager {
 public:
  // Takes the program's path as the system gave it, and installs the skin.
  SystemManager(Drawer2D* drawer, const char* programPath);
  // Gives the engine its own skin back.
  ~SystemManager();
  SystemManager(const SystemManager&) = delete;
  SystemManager& operator=(const SystemManager&) = delete;

  Skin* getSkin() const { return skin.get(); }

  const std::string& getAppHome() const { return appHome; }
  StorageRoots& getStorage() { return storage; }
  // An absolute path stays as it is. One that begins with "Images/", "Terrain/", "ChartData/" or "Logs/" lies
  // where the pilot keeps that kind of data, any other in the program's home.
  std::string getAbsolutePath(const std::string& path) const;

  // At each start: deletes what an earlier run has listed in data/remList.txt or left unfinished, and creates
  // the storage folders.
  void tidyUp();

  // Replaces the configuration by the standard one, and gives that also when it can't be saved. The old file
  // is kept beside it under a free name, or stays in its place when the new one can't be written.
  IniFile writeStandardConfig();
  bool isConfigUnsaved() const { return configUnsaved; }
  // Whether an old file was replaced in this run.
  bool isConfigReplaced() const { return configReplaced; }

 private:
  void installSkin(Drawer2D* drawer);

  std::string appHome;
  StorageRoots storage;
  bool configReplaced = false, configUnsaved = false;
  irr::gui::IGUIEnvironment* gui;
  engine::Ref<Skin> skin;
};

// What to tell the pilot of a machine with too little memory, in bytes; empty when it has enough.
std::wstring complainAboutMemory(std::uint64_t installedMemory);
