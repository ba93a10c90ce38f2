#pragma once

// What installing data asks of the application.
class IUpdateHost {
 public:
  virtual ~IUpdateHost() = default;
  // Empties the flight plan, loads chart and terrain from their files, brings what is flagged up to date, and
  // builds the panels anew.
  virtual void reloadChart() = 0;
};
