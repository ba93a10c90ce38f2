#pragma once

#include <string>

#include "core/math/ChartPosition.h"

class IniFile;

// The keys of one leg in a saved flight plan. Reading never changes the file. A value that is missing or
// isn't a number reads as 0.
class ProcedureRecord {
 public:
  // The file must outlive the record.
  ProcedureRecord(IniFile& file, std::string plan, unsigned index);

  bool has(const std::string& key) const;
  const std::string& getText(const std::string& key) const;
  double getNumber(const std::string& key) const;
  int getInteger(const std::string& key) const;
  bool getFlag(const std::string& key) const { return getInteger(key) != 0; }
  ChartPosition getPosition(const std::string& key) const;
  // False when the position is missing, or not on earth.
  bool hasPosition(const std::string& key) const;

  void setText(const std::string& key, const std::string& text);
  void setNumber(const std::string& key, double number);
  void setFlag(const std::string& key, bool flag) { setText(key, flag ? "1" : "0"); }
  void setPosition(const std::string& key, ChartPosition position);

 private:
  IniFile& file;
  std::string plan, prefix;
};
