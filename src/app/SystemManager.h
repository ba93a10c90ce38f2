#pragma once

#include <string>

#include "core/files/StorageRoots.h"
#include "core/ini/IniFile.h"
#include "engine/Engine.h"
#include "engine/Ref.h"

class Drawer2D;
class Skin;

// The places of the program's files, and the skin. Main thread only.
class SystemManager {
 public:
  // `programPath` is argv[0]. Also installs the skin.
  SystemManager(Drawer2D* drawer, const char* programPath);
  // Restores the engine's own skin.
  ~SystemManager();
  SystemManager(const SystemManager&) = delete;
  SystemManager& operator=(const SystemManager&) = delete;

  Skin* getSkin() const { return skin.get(); }

  const std::string& getAppHome() const { return appHome; }
  StorageRoots& getStorage() { return storage; }
  // An absolute path stays as it is. One that begins with "Images/", "Terrain/", "ChartData/" or "Logs/" lies
  // where the pilot keeps that kind of data, any other in the program's home.
  std::string getAbsolutePath(const std::string& path) const;

  // Called at each start. Deletes the files that an earlier run has listed in data/remList.txt or left
  // unfinished, and creates the storage folders.
  void tidyUp();

  // Replaces the configuration by the standard one, and returns that, even if it can't be saved. The old file
  // is kept beside it under a free name; if the new one can't be written, it stays in its place.
  IniFile writeStandardConfig();
  bool isConfigUnsaved() const { return configUnsaved; }
  // Whether an old configuration was replaced in this run.
  bool isConfigReplaced() const { return configReplaced; }

 private:
  void installSkin(Drawer2D* drawer);

  std::string appHome;
  StorageRoots storage;
  bool configReplaced = false, configUnsaved = false;
  irr::gui::IGUIEnvironment* gui;
  engine::Ref<Skin> skin;
};

// The message to the pilot if the computer has too little memory, else empty. `installedMemory` is in bytes.
std::wstring complainAboutMemory(std::uint64_t installedMemory);
