#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "panels/IPanel.h"

// The panels that fit the screen's orientation, on their pages. Later ones lie on top of earlier ones.
class PanelPages {
 public:
  struct Entry {
    std::unique_ptr<IPanel> panel;
    irr::core::recti viewport;
    int page;
    std::string section;  // of the configuration
  };

  // Makes sure that the page exists. A page may stay without panels.
  void addPage(int page);
  void add(Entry entry);
  void clear();

  const std::vector<Entry>& getAll() const { return entries; }
  int getCurrentPage() const { return currentPage; }
  // The page that lies so many pages ahead; after the last one comes the first.
  int getPage(int offset) const;
  // Shows that page, or page 0 when it doesn't exist.
  void show(int page);

  void getFreeRows(int& top, int& bottom, const IPanel* panel, int x) const;

 private:
  std::vector<Entry> entries;
  int currentPage = 0;
  int pageCount = 1;
};
