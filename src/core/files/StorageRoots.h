#pragma once

#include <array>
#include <set>
#include <string>

// The kinds of bulky data. Each can lie on a disk of its own.
enum StorageKind { IMAGES = 0, TERRAIN, CHART_DATA, LOGS, STORAGE_KIND_COUNT };

// Where each kind of bulky data lies: its root is a folder ".Velmora/" in a place that the pilot has chosen,
// and holds the kind's own folder, such as "Images/". Main thread only.
class StorageRoots {
 public:
  // Reads the chosen places from a settings file. A kind without one lies in the application's home.
  StorageRoots(std::string settingsPath, const std::string& appHome);

  // Both count for this run of the program only, unless `save` follows. A place is the folder that the root
  // stands in.
  void setRoot(StorageKind kind, const std::string& root);
  void setPlace(StorageKind kind, const std::string& place);
  // Writes the places into the settings file. True when all of it reached the disk. For a root that isn't
  // called ".Velmora/" the file keeps the old place.
  bool save() const;

  // Call it when the pilot has just chosen the places. Later, a place without its root counts as absent.
  void createRoots() const;
  // Creates each kind's own folder where its root is there. A missing root in the program's home is created
  // too.
  void createFolders() const;
  // The chosen places whose root isn't there, such as a memory stick that was pulled.
  std::set<std::string> findAbsentPlaces() const;
  // The absolute path for a relative one that begins with a kind's folder, such as "Images/"; empty for all
  // others.
  std::string resolve(const std::string& path) const;

 private:
  std::string settingsPath, homeRoot;
  std::array<std::string, STORAGE_KIND_COUNT> roots;
};
