#pragma once

#include <memory>
#include <string>
#include <vector>

#include "chart/elements/IChartElement.h"

class IChartHost;
struct ElementRegister;

// The pilot's own elements, numbered -1, -2 and on, each kept as its form in a file: e-1.ini, e-2.ini.
// Nothing changes here before it has changed on the disk, and what fails there is told to the pilot.
class CustomElements {
 public:
  CustomElements(std::string folder, ElementRegister& elementRegister, IChartHost& host);

  // Loads the files that follow the last loaded element, up to the first gap in their numbers.
  void load();
  // Enters all elements into the register after that has been emptied.
  void registerAll();

  int getCount() const { return int(elements.size()); }
  int getNextIndex() const { return -getCount() - 1; }
  // Null for an index that isn't one of the pilot's elements.
  const IChartElement* get(int index) const { return contains(index) ? elements[~index].get() : nullptr; }

  // Replaces the element with that index, or adds one when it is the next index.
  bool store(const IniFile& form, int index);
  // The last element takes over the removed one's index.
  bool remove(int index);

 private:
  bool contains(int index) const { return index < 0 && ~index < getCount(); }
  std::string getPath(int index) const;
  bool saveAsNew(const IniFile& form, const std::string& path);
  void append(std::unique_ptr<IChartElement> element);
  void replace(int index, std::unique_ptr<IChartElement> element);
  bool refuse(const wchar_t* phrase, const std::string& path);

  std::string folder;
  ElementRegister& elementRegister;
  IChartHost& host;
  std::vector<std::unique_ptr<IChartElement>> elements;
};
