#pragma once

#include <optional>
#include <vector>

#include "planning/procedures/GeneralSettingsDialog.h"
#include "procedures/IProcedureFactory.h"

// What the real kinds of procedure have in common: the general settings, and the sketch of their chart
// element.
class GeneralProcedureFactory : public IProcedureFactory {
 public:
  // A single offer with the name of the kind, where such a procedure is possible.
  std::vector<ProcedureOffer> getPossibleProcedures(const IChartElement* element, int index) override;
  void renderPreview(const ProcedureOffer& offer, const irr::core::recti& area) override;
  void writeGeneralValues(ProcedureSettings& settings) const override;

  // Lets the pilot change the settings for all procedures that this factory makes from now on. False when he
  // goes back.
  bool askGeneralSettings();
  // The standard values include the cruising speed of whichever aircraft is the current one.
  void setGeneralStandardValues() { chosen.reset(); }
  // Fills in the aircraft's altitude and position. Each keeps its value where the sensors have none.
  void fillAltitudeAndPosition(ChartPosition& position, int& altitudeFeet) const;
  // Lists the chart elements whose names begin with the box's text, and gives their indices row by row.
  std::vector<int> findMatchingElements(const irr::gui::IGUIEditBox& box, irr::gui::IGUIListBox& list) const;

 protected:
  explicit GeneralProcedureFactory(IPlanningContext& context) : context(context) {}

  GeneralSettings getSettings() const;
  // Null for an index without an element, and while there is no chart.
  const IChartElement* getElement(int index) const;
  // A waypoint or a radio beacon.
  static bool isFix(const IChartElement* element);

  IPlanningContext& context;

 private:
  std::optional<GeneralSettings> chosen;
};
