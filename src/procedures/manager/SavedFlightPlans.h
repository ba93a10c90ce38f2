#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "core/ini/IniFile.h"
#include "procedures/IProcedureFactory.h"

// The file of the pilot's flight plans: a section for each, with the number of its legs and their records.
class SavedFlightPlans {
 public:
  struct Plan {
    std::vector<std::unique_ptr<IProcedure>> legs;
    unsigned lostLegs = 0;  // of an unknown kind, or with a broken record
  };
  struct SavedLeg {
    std::string plan;
    unsigned index;  // of its record
    std::unique_ptr<IProcedure> leg;
  };

  explicit SavedFlightPlans(std::string path);

  IniFile& getFile() { return file; }
  void insert(const std::string& name, std::span<const std::unique_ptr<IProcedure>> legs);
  // Reads the plan with that name, which is empty when there is none. The chart may be null.
  Plan retrieve(const std::string& name, const ProcedureFactories& factories, IChart* chart);
  // The legs of all plans that lead to that element of the chart.
  std::vector<SavedLeg> findLegsTo(int element, const ProcedureFactories& factories, IChart& chart);
  // Writes the leg back to its record.
  void replace(const SavedLeg& changed);
  bool save() const { return wasReadable && file.save(path); }

 private:
  std::string path;
  IniFile file;
  bool wasReadable;
};
