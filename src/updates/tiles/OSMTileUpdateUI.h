#pragma once

#include "updates/tiles/OSMTileUpdater.h"

class IPanelContext;

// The pilot's side of an update of the map tiles: the question, the progress and what went wrong. The server
// is `TileServer` in data/data.ini, with `TileToken` beside it. The size of the screen may change during an
// update, so the owner must be one that isn't made anew then.
class OSMTileUpdateUI {
 public:
  explicit OSMTileUpdateUI(IPanelContext& context);

  // Updates the tiles where their lists have changed, and returns when that has ended. With `ask`, the pilot
  // may decline.
  void updateIfDirty(bool ask);

 private:
  OSMTileUpdateUI(IPanelContext& context, const std::string& baseUrl);
  void executeUpdate();

  IPanelContext& context;
  bool hasServer;
  OSMTileUpdater updater;
};
