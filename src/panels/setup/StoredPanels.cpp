#include "panels/setup/StoredPanels.h"

#include <algorithm>

#include "core/text/Strings.h"

// ---- one panel ----

std::string StoredPanels::getSection(int panel) { return "P" + std::to_string(panel); }

const std::string& StoredPanels::getText(int panel, const char* key) const {
  return config.get(getSection(panel), key);
}

int StoredPanels::getNumber(int panel, const char* key) const {
  return convertStringTo<int>(getText(panel, key));
}

void StoredPanels::setNumber(int panel, const char* key, int value) {
  config.set(getSection(panel), key, convertToString(value));
}

std::wstring StoredPanels::getKindName(int panel) const {
  return convertUtf8ToWString(getText(panel, "FactoryName"));
}

PanelPlace StoredPanels::getPlace(int panel) const {
  const auto read = [&](const char* key, int begin, int end) {
    return begin + (end - begin) * convertStringTo<double>(getText(panel, key));
  };
  return {read("ViewPortSX", 0, area.width), read("ViewPortSY", area.top, area.bottom),
          read("ViewPortTX", 0, area.width), read("ViewPortTY", area.top, area.bottom)};
}

void StoredPanels::setPlace(int panel, const PanelPlace& place) {
  const auto write = [&](const char* key, double pixel, int begin, int end) {
    config.set(getSection(panel), key, convertToString((pixel - begin) / (end - begin)));
  };
  write("ViewPortSX", place.UpperLeftCorner.X, 0, area.width);
  write("ViewPortSY", place.UpperLeftCorner.Y, area.top, area.bottom);
  write("ViewPortTX", place.LowerRightCorner.X, 0, area.width);
  write("ViewPortTY", place.LowerRightCorner.Y, area.top, area.bottom);
}

// ---- all panels ----

int StoredPanels::getCount() const { return convertStringTo<int>(config.get("", "PanelCount")); }

void StoredPanels::setCount(int count) { config.set("", "PanelCount", convertToString(count)); }

// A configuration written by hand may leave numbers out.
std::vector<int> StoredPanels::getAll() const {
  std::vector<int> found;
  for (int panel = 0; panel < getCount(); ++panel)
    if (config.isSectionAvailable(getSection(panel))) found.push_back(panel);
  return found;
}

std::vector<int> StoredPanels::readCurrentPagePanels(int page) const {
  std::vector<int> found = getAll();
  std::erase_if(found, [&](int panel) {
    return getPage(panel) != page || (getNumber(panel, "Portrait") != 0) != area.isPortrait;
  });
  return found;
}

int StoredPanels::calcPageCountFromIni() const {
  int lastPage = 0;
  for (const int panel : getAll()) lastPage = std::max(lastPage, getPage(panel));
  return lastPage + 1;
}

int StoredPanels::add(const std::string& kindName, int factoryIndex) {
  const int panel = getCount();
  const std::string section = getSection(panel);
  config.set(section, "FactoryName", kindName);
  setNumber(panel, "FactoryIndex", factoryIndex);
  setNumber(panel, "Page", 0);
  setNumber(panel, "Portrait", area.isPortrait);
  config.set(section, "ViewPortSX", "0.0");
  config.set(section, "ViewPortSY", "0.0");
  config.set(section, "ViewPortTX", "0.5");
  config.set(section, "ViewPortTY", "0.5");
  setCount(panel + 1);
  return panel;
}

void StoredPanels::closeGap(int panel) {
  config.removeSection(getSection(panel));
  for (int later = panel + 1; later < getCount(); ++later)
    if (config.isSectionAvailable(getSection(later)))
      config.moveSection(getSection(later), getSection(later - 1));
}

void StoredPanels::remove(int panel) {
  const int page = getPage(panel);
  closeGap(panel);
  setCount(getCount() - 1);
  cleanPage(page);
}

int StoredPanels::moveToTop(int panel) {
  const std::string aside = "tmp";
  const int last = getCount() - 1;
  config.moveSection(getSection(panel), aside);
  closeGap(panel);
  config.moveSection(aside, getSection(last));
  return last;
}

// ---- pages ----

// Closes the gap that the page leaves when no panel stands on it.
void StoredPanels::cleanPage(int page) {
  const std::vector<int> panels = getAll();
  if (std::ranges::any_of(panels, [&](int panel) { return getPage(panel) == page; })) return;
  for (const int panel : panels)
    if (getPage(panel) > page) setNumber(panel, "Page", getPage(panel) - 1);
}

void StoredPanels::moveToNextPage(int panel) {
  const int page = getPage(panel);
  setNumber(panel, "Page", page + 1);
  cleanPage(page);
}

void StoredPanels::moveToPreviousPage(int panel) {
  if (getPage(panel) == 0)
    for (const int other : getAll()) setNumber(other, "Page", getPage(other) + 1);
  const int page = getPage(panel);
  setNumber(panel, "Page", page - 1);
  cleanPage(page);
}
