#pragma once

#include "engine/Engine.h"

// The icons for a list of files and folders. The driver owns them.
class IItemSelectIconSource {
 public:
  using Icon = irr::video::ITexture*;
  IItemSelectIconSource(Icon ascending, Icon descending, Icon mkdir, Icon item, Icon folder)
      : ascending(ascending), descending(descending), mkdir(mkdir), item(item), folder(folder) {}

  Icon getAscendingIcon() const { return ascending; }
  Icon getDescendingIcon() const { return descending; }
  Icon getMkdirIcon() const { return mkdir; }
  Icon getFolderIcon() const { return folder; }
  Icon getItemIcon() const { return item; }

 private:
  Icon ascending, descending, mkdir, item, folder;
};
