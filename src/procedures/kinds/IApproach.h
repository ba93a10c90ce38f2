#pragma once

#include <memory>
#include <variant>

#include "procedures/IProcedure.h"
#include "procedures/kinds/ApproachRunway.h"

// Where the last straight descent to the threshold begins.
struct FinalApproachFix {
  struct Relative {
    double distanceNM;  // before the threshold
    double course;      // of the final, degrees true
  };
  struct AtElement {
    int elementIndex;
  };

  std::variant<Relative, AtElement, ChartPosition> place;
  double altitudeMetres = 0;
};

// A leg that ends with a final to a runway of an airport. Where the chart lacks the runway or the fix, the
// leg has no path, and a caution says so.
class IApproach : public IProcedure {
 public:
  // Reads either kind of approach from a saved plan. Null for a record of neither kind, or with a fix that
  // isn't on earth.
  static std::unique_ptr<IApproach> read(IChart* chart, const ProcedureRecord& record);

  Type getType() const override { return APPROACH; }
  std::string getName() const override;
  // The name of this kind of approach in a saved plan.
  virtual std::string getApproachKind() const = 0;
  void writeToRecord(ProcedureRecord& record) const override;
  bool isDraggable() const override { return false; }
  // The position of the final approach fix, not the end of the path.
  std::optional<ChartPosition> getFinalPosition() const override;
  std::optional<CourseElement> getRunwayAtEnd() const override;
  std::vector<std::wstring> getCautions() const override;
  // The fix keeps its place before the runway, and its height above that.
  void followElement(IChart* chart) override;

 protected:
  IApproach(IChart* chart, const ApproachRunway& end, const FinalApproachFix& fix,
            const IProcedureFactory* factory);
  IApproach(IChart* chart, const ProcedureRecord& record);

  // `final` leads from the fix down to just above the threshold.
  virtual CourseList layOutTo(const LandingRunway& runway, const CourseList& final,
                              const CourseElement& start) const = 0;
  // Moves all altitudes of the approach.
  virtual void raise(double metres) { faf.altitudeMetres += metres; }

 private:
  CourseList layOut(const CourseElement& start) const final;
  void moveFix(const LandingRunway& former);

  std::optional<LandingRunway> runway;
  SavedThreshold saved;  // from the saved plan, used while there is no runway
  CourseElement faf;
};
