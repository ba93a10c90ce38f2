#pragma once

#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"

class Drawer2D;
class Skin;

// Where the program's files lie, and the look that comes with them.
class SystemManager {
 public:
  // Takes the program's path as the system gave it, creates the folders that the start needs and installs the
  // skin.
  SystemManager(Drawer2D* drawer, const char* programPath);
  // Gives the engine its own skin back.
  ~SystemManager();
  SystemManager(const SystemManager&) = delete;
  SystemManager& operator=(const SystemManager&) = delete;

  Skin* getSkin() const { return skin.get(); }

  const std::string& getAppHome() const { return appHome; }
  // An absolute path stays as it is, any other counts from the program's home.
  std::string getAbsolutePath(const std::string& path) const;

 private:
  void installSkin(Drawer2D* drawer);

  std::string appHome;
  irr::gui::IGUIEnvironment* gui;
  engine::Ref<Skin> skin;
};
