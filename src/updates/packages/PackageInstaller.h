#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "updates/packages/Package.h"

// Copies a package to where the pilot keeps his data. Each file appears whole or not at all, a chart only
// when all its files are there, and the mark of the package last: so an install may be cut off anywhere and
// tried again. Any thread.
class PackageInstaller {
 public:
  // Gives the absolute path for a name such as "Terrain/1.terr" or "data/Packages/".
  using Resolve = std::function<std::string(const std::string&)>;
  // Is told the fraction of the work that is done, and returns false to cancel the rest.
  using GoOn = std::function<bool(double)>;

  enum Outcome {
    INSTALLED,
    CANCELLED,
    FAILED,       // a file couldn't be read or written
    OTHER_CHART,  // a chart file of that name holds something else: parts of two charts would fit neither
  };
  struct Result {
    Outcome outcome;
    std::string culprit = "";  // the file that has stopped the install
    int keptTiles = 0;         // tiles of the pilot's terrain that stayed, where the package has others
  };

  PackageInstaller(Package package, Resolve resolve)
      : package(std::move(package)), resolve(std::move(resolve)) {}

  // False also when some of the package's files have gone, as with a memory stick that was pulled.
  bool isInstalled();
  // When the install fails or is cancelled, the files that it has added are removed.
  Result install(const GoOn& goOn);

 private:
  using Names = std::vector<std::string>;  // such as "Terrain/1.terr"

  std::string getMark() const { return "data/Packages/" + package.id + "/data.ini"; }
  bool listFiles(Names& files);
  bool fitsStoredCharts(const Names& files);
  bool copyAll(const Names& files, const std::function<bool()>& takeStep);
  bool copy(const std::string& name);
  bool flagChanges(const Names& files);
  bool write(const std::string& name, const std::string& content);
  bool stop(Outcome outcome, const std::string& culprit = "");

  Package package;
  Resolve resolve;
  Result result{INSTALLED};
  std::set<std::string> tidiedFolders;
  std::vector<std::string> added;
};
