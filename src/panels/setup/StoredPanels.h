#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/ini/IniFile.h"
#include "panels/manager/PanelPlace.h"

// The panels in a configuration, to be rearranged. Each has a section of its own, "P0" and on; on their page,
// later ones lie over earlier ones. Both orientations of the screen share the pages, but no panels.
class StoredPanels {
 public:
  // The panels' places are computed for that area.
  StoredPanels(IniFile stored, const PanelArea& area);

  IniFile& getConfig() { return config; }
  const PanelArea& getArea() const { return area; }
  static std::string getSection(int panel);

  int getCount() const;
  int getPage(int panel) const;
  int getFactoryIndex(int panel) const { return getNumber(panel, "FactoryIndex"); }
  std::wstring getKindName(int panel) const;
  PanelPlace getPlace(int panel) const;
  void setPlace(int panel, const PanelPlace& place);

  // The panels of that page that are meant for the area's orientation.
  std::vector<int> findPanelsOnPage(int page) const;
  // The number of pages; at least 1.
  int countPages() const;

  // Turns the section behind the last panel, which already holds the kind's own settings, into a panel. It
  // gets the upper left quarter of the first page. Gives the panel's number.
  int add(const std::string& kindName, int factoryIndex);
  void remove(int panel);
  // Puts the panel above all others, and gives its new number.
  int moveToTop(int panel);
  // A page that is left empty is removed. A new page is added when a panel moves before the first page or
  // behind the last one.
  void moveToNextPage(int panel);
  void moveToPreviousPage(int panel);

 private:
  const std::string& getText(int panel, const char* key) const;
  int getNumber(int panel, const char* key) const;
  void setNumber(int panel, const char* key, int value);
  void setCount(int count);
  std::vector<int> getAll() const;
  void closeGap(int panel);
  void cleanPage(int page);

  IniFile config;
  PanelArea area;
};
