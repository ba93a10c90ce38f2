#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"
#include "dialogs/LayoutDialog.h"

class IPlanningContext;

// Heading and altitude as the pilot has typed them.
struct LocationTexts {
  std::wstring heading = L"0", altitude = L"3000";
};

// Asks at which element of the chart the simulated aircraft shall stand.
class LocationDialog : public LayoutDialog {
 public:
  struct Location {
    ChartPosition position;
    int headingDegrees;
    double altitudeMetres;
  };

  LocationDialog(IPlanningContext& context, const LocationTexts& texts);
  LocationTexts getTexts() const { return {get("eheading")->getText(), get("ealtitude")->getText()}; }
  // Nothing unless the pilot has accepted a location.
  const std::optional<Location>& getChosen() const { return chosen; }

 private:
  void processEvent(const irr::SEvent& event) override;
  void accept();

  IPlanningContext& context;
  std::optional<Location> chosen;
};
