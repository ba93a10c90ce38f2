#pragma once

#include <string>

class FlexibleFont;
class FlexibleFontManager;

// Where the program's files lie.
class SystemManager {
 public:
  // Takes the program's path as the system gave it, and creates the folders that the start needs.
  explicit SystemManager(const char* programPath);

  const std::string& getAppHome() const { return appHome; }
  // An absolute path stays as it is, any other counts from the program's home.
  std::string getAbsolutePath(const std::string& path) const;

 private:
  std::string appHome;
};

// The font of that name in the font list, ready to draw. It belongs to the font manager; null when there is
// none.
FlexibleFont* LoadFFont(SystemManager* systemManager, FlexibleFontManager* fontManager,
                        const std::string& name);
