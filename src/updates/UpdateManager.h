#pragma once

#include "updates/packages/PackageInstaller.h"
#include "updates/tiles/OSMTileUpdateUI.h"

class IPanelContext;
class IUpdateHost;

// Manages the pilot's data: installs the packages that come with the program, keeps the map tiles up to date,
// and chooses among the vendors of charts. No package is ever downloaded. Main thread only.
class UpdateManager {
 public:
  UpdateManager(IPanelContext& context, IUpdateHost& host) : context(context), host(host), tiles(context) {}

  // These two open the data window at the next `Update`; `checkInstalled` only while no package is installed
  // and the chart is empty.
  void checkInstalled();
  void requestDataWindow() { isWindowRequested = true; }
  // Called by the frame loop while no code of a panel or of the menu runs, since it may run dialogs and
  // replace the chart. The first call also asks about map tiles whose lists have changed.
  void Update();

  // For downloads of packages, of which there are none: the first function does nothing, and the second gives
  // the bottom of the screen, so that no room is kept for their progress.
  void continueUpgrades(bool /*ask*/) {}
  int getDownloadIndicationY() const;

  // Installs the package behind a window that shows the progress. True when it is installed and in use; else
  // the pilot has cancelled, or has been told what went wrong.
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
