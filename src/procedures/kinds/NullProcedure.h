#pragma once

#include "procedures/IProcedure.h"

// Stands in for the current leg while the flight plan is empty. It has no path, so it never guides or ends.
class NullProcedure : public IProcedure {
 public:
  NullProcedure() : IProcedure(ProcedureLocation(), nullptr) {}

  Type getType() const override { return NULL_PROCEDURE; }
  std::string getName() const override { return getKindName(NULL_PROCEDURE); }

 private:
  CourseList layOut(const CourseElement&) const override { return {}; }
};
