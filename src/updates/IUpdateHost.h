#pragma once

// What installing data asks of the application.
class IUpdateHost {
 public:
  virtual ~IUpdateHost() = default;
  // Empties the flight plan, loads chart and terrain from their files, works out anew what is flagged as
  // changed, and builds the panels anew.
  virtual void reloadChart() = 0;
};
