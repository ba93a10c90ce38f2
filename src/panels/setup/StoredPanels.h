#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/ini/IniFile.h"
#include "panels/manager/LoadPanels.h"
#include "panels/setup/PanelPlace.h"

// The panels in a configuration, to be rearranged. Each has a section of its own, "P0" and on; on their page,
// later ones lie over earlier ones. Both orientations of the screen share the pages, but no panels.
class StoredPanels {
 public:
  // Places are those on the area.
  StoredPanels(IniFile config, const PanelArea& area) : config(std::move(config)), area(area) {}

  IniFile& getConfig() { return config; }
  const PanelArea& getArea() const { return area; }
  static std::string getSection(int panel);

  int getCount() const;
  int getPage(int panel) const { return getNumber(panel, "Page"); }
  int getFactoryIndex(int panel) const { return getNumber(panel, "FactoryIndex"); }
  std::wstring getKindName(int panel) const;
  PanelPlace getPlace(int panel) const;
  void setPlace(int panel, const PanelPlace& place);

  // The panels of that page that are meant for the area's orientation.
  std::vector<int> readCurrentPagePanels(int page) const;
  // At least 1.
  int calcPageCountFromIni() const;

  // Makes a panel of the section behind the last one, which holds the kind's own settings already: it gets
  // the upper left quarter of the first page. Gives its number.
  int add(const std::string& kindName, int factoryIndex);
  void remove(int panel);
  // Lays it over all others, and gives its new number.
  int moveToTop(int panel);
  // A page that is left without panels goes. Before the first page and after the last one, a new one appears.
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
