#pragma once

#include "updates/packages/PackageInstaller.h"
#include "updates/tiles/OSMTileUpdateUI.h"

class IPanelContext;
class IUpdateHost;

// The door to the pilot's data: installs the packages that come with the program, keeps the map tiles up to
// date, and chooses among the vendors of charts. No package is ever downloaded. Main thread only.
class UpdateManager {
 public:
  UpdateManager(IPanelContext& context, IUpdateHost& host) : context(context), host(host), tiles(context) {}

  // Both open the data window at the next `Update`; the first only while no package is installed and the
  // chart is empty.
  void checkInstalled();
  void requestDataWindow() { isWindowRequested = true; }
  // The frame loop's, while no code of a panel or of the menu runs: it may run dialogs and replace the chart.
  // The first one asks about map tiles whose lists have changed.
  void Update();

  // No download is ever waiting, and none takes room on the screen.
  void continueUpgrades(bool /*ask*/) {}
  int getDownloadIndicationY() const;

  // Behind a window with its progress. True when it is installed and in use; else the pilot has cancelled it
  // or has been told why not.
  bool install(const Package& package);

 private:
  void runDataWindow();
  PackageInstaller::Result copy(const Package& package);
  void tellAbout(const PackageInstaller::Result& result);
  void chooseVendor();

  IPanelContext& context;
  IUpdateHost& host;
  OSMTileUpdateUI tiles;
  bool isWindowRequested = false;
  bool areTilesChecked = false;  // since the start
};
