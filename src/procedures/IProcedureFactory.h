#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "procedures/IProcedure.h"

class IChartElement;

// A factory's offer of a procedure at a chart element.
struct ProcedureOffer {
  int chartElementIndex = 0;
  std::string label;  // UTF-8
  IProcedureFactory* factory = nullptr;
  std::map<std::string, std::string> parameters = {};  // only its factory reads them
};

// A kind of procedure: offers it, asks the pilot for the details, and makes it.
class IProcedureFactory {
 public:
  // Where in the flight plan the pilot wants the new procedure.
  enum Placement { NOWHERE = 0, AFTER_CURRENT = 1, SHORTEST = 2 };

  virtual ~IProcedureFactory() = default;

  virtual IProcedure::Type getType() const = 0;
  std::string getName() const { return IProcedure::getKindName(getType()); }

  // A null element stands for the aircraft's own position.
  virtual bool areProceduresPossible(const IChartElement*) const { return false; }
  virtual std::vector<ProcedureOffer> getPossibleProcedures(const IChartElement*, int /*index*/) {
    return {};
  }
  // Draws a preview of the offer into that rectangle of the screen.
  virtual void renderPreview(const ProcedureOffer&, const irr::core::recti&) {}

  // Prepares `Create` for an offer that this factory has made. May run a dialog.
  virtual Placement setup(const ProcedureOffer&) { return NOWHERE; }
  // Null if the chart has lost the element meanwhile.
  virtual std::unique_ptr<IProcedure> Create() = 0;
  // Null for a record that makes no sense. The chart may be null.
  virtual std::unique_ptr<IProcedure> CreateFromRecord(IChart* chart, const ProcedureRecord& record) = 0;
  // What each new procedure of the kind starts with.
  virtual void writeGeneralValues(ProcedureSettings&) const {}
};

using ProcedureFactories = std::vector<std::unique_ptr<IProcedureFactory>>;
