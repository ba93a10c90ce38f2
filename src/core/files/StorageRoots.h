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

  const std::string& getRoot(StorageKind kind) const { return roots[kind]; }
  // Both hold for this run, until they are saved.
  void setRoot(StorageKind kind, const std::string& root);
  void setPlace(StorageKind kind, const std::string& place);
  // True when all of it reached the disk. A root that isn't called ".Velmora/" keeps its old place in the
  // file.
  bool save() const;

  // For places that the pilot has just chosen. Later, one without its root is absent.
  void createRoots() const;
  // Those of the kinds, wherever the root is there. The application's home always is.
  void createFolders() const;
  // Such as a stick that was pulled.
  std::set<std::string> findAbsentPlaces() const;
  // The absolute path of one that begins with a kind's folder; empty for all others.
  std::string resolve(const std::string& path) const;

 private:
  std::string settingsPath, homeRoot;
  std::array<std::string, STORAGE_KIND_COUNT> roots;
};
