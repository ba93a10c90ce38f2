/*
 * Rearranges the numbered panel sections of a configuration that the object holds itself. Once the
 * constructor has closed the gaps, panels run from 0 to the stored count less one, and adding,
 * removing and restacking move whole sections to keep it so. Page changes rewrite the "Page"
 * values and then drop a page that was left empty. A panel's number is also its rank in the stack,
 * so numbers that a caller holds can be out of date after a removal or a restacking.
 */
#include "panels/setup/StoredPanels.h"

#include <algorithm>
#include <numeric>

#include "core/ini/SectionNumbers.h"
#include "core/text/Strings.h"

// A configuration written by hand may skip panel numbers. The panels are renumbered here without gaps, since
// all functions below count on that.
StoredPanels::StoredPanels(IniFile stored, const PanelArea& area) : config(std::move(stored)), area(area) {
  const std::vector<int> numbers = getSectionNumbers(config, "PanelCount", "P");
  // Numbers 0, 3 and 7, in that order, turn P3 into P1 and P7 into P2, and the count becomes 3.
  for (int i = 0; i < std::ssize(numbers); ++i) config.moveSection(getSection(numbers[i]), getSection(i));
  setCount(int(numbers.size()));
}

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

PanelPlace StoredPanels::getPlace(int panel) const { return readPanelPlace(config, getSection(panel), area); }

void StoredPanels::setPlace(int panel, const PanelPlace& place) {
  // Stores a pixel as a part of the area. With top 100 and bottom 900, a y of 500 gives (500 -
  // 100) / 800 = 0.5.
  const auto write = [&](const char* key, double pixel, int begin, int end) {
    config.set(getSection(panel), key, convertToString((pixel - begin) / (end - begin)));
  };
  write("ViewPortSX", place.UpperLeftCorner.X, 0, area.width);
  write("ViewPortSY", place.UpperLeftCorner.Y, area.top, area.bottom);
  write("ViewPortTX", place.LowerRightCorner.X, 0, area.width);
  write("ViewPortTY", place.LowerRightCorner.Y, area.top, area.bottom);
}

int StoredPanels::getPage(int panel) const { return readPanelPage(config, getSection(panel)); }

// ---- all panels ----

int StoredPanels::getCount() const { return convertStringTo<int>(config.get("", "PanelCount")); }

void StoredPanels::setCount(int count) { config.set("", "PanelCount", convertToString(count)); }

std::vector<int> StoredPanels::getAll() const {
  std::vector<int> all(getCount());
  std::iota(all.begin(), all.end(), 0);
  return all;
}

std::vector<int> StoredPanels::findPanelsOnPage(int page) const {
  std::vector<int> found = getAll();
  // What remains is in ascending order, so from the bottom of the stack to the top.
  std::erase_if(found, [&](int panel) {
    return getPage(panel) != page || (getNumber(panel, "Portrait") != 0) != area.isPortrait;
  });
  return found;
}

// Counts panels of both orientations, so a page may hold none for the current one.
int StoredPanels::countPages() const {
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

// Needs the old count, and leaves it unchanged: the last number is then free, and the caller must
// fill it or lower the count.
void StoredPanels::closeGap(int panel) {
  config.removeSection(getSection(panel));
  for (int later = panel + 1; later < getCount(); ++later)
    config.moveSection(getSection(later), getSection(later - 1));
}

void StoredPanels::remove(int panel) {
  // Read first, since after closeGap() the number belongs to the next panel.
  const int page = getPage(panel);
  closeGap(panel);
  setCount(getCount() - 1);
  cleanPage(page);
}

// With four panels, moving 1 sets P1 aside, turns P2 into P1 and P3 into P2, and puts the panel
// back as P3.
int StoredPanels::moveToTop(int panel) {
  const std::string aside = "tmp";
  const int last = getCount() - 1;
  config.moveSection(getSection(panel), aside);
  closeGap(panel);
  config.moveSection(aside, getSection(last));
  return last;
}

// ---- pages ----

// If no panel is left on the page, removes it by moving the later pages forward.
void StoredPanels::cleanPage(int page) {
  const std::vector<int> panels = getAll();
  if (std::ranges::any_of(panels, [&](int panel) { return getPage(panel) == page; })) return;
  for (const int panel : panels)
    if (getPage(panel) > page) setNumber(panel, "Page", getPage(panel) - 1);
}

// A panel alone on the last page ends up where it was: the page it leaves is empty, so cleanPage()
// moves it back.
void StoredPanels::moveToNextPage(int panel) {
  const int page = getPage(panel);
  setNumber(panel, "Page", page + 1);
  cleanPage(page);
}

void StoredPanels::moveToPreviousPage(int panel) {
  // There is no page before 0, so all panels move back by one, this one included. Its page must
  // therefore be read again below.
  if (getPage(panel) == 0)
    for (const int other : getAll()) setNumber(other, "Page", getPage(other) + 1);
  const int page = getPage(panel);
  setNumber(panel, "Page", page - 1);
  cleanPage(page);
}
