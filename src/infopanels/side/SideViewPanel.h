#pragma once

#include <optional>

#include "gui/input/Pinch.h"
#include "infopanels/side/ProfilePainter.h"
#include "infopanels/side/SideViewButtons.h"
#include "panels/IPanel.h"

// The rest of the flight plan seen from the side: ground, airspaces, the planned altitude and the aircraft.
// The pilot sets the altitudes of his legs here. The panel also searches for the airspaces along the route,
// for a short time in each frame.
class SideViewPanel : public IPanel {
 public:
  explicit SideViewPanel(IPlanningContext* context);

  void render(irr::core::recti viewport) override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return "SideViewPanel"; }
  void OnPageChange() override { OnHideGUI(); }
  void OnHideGUI() override;
  void OnChartChanged() override;

 private:
  // What was made for one profile, and is dropped with it.
  struct Shown {
    Shown(IPanelContext& context, const SideProfile& profile, unsigned serialNumber);
    void takeAltitudes(const SideProfile& profile);

    unsigned serialNumber;
    int altitudeChanges = 0;
    std::vector<CourseRun> runs;
    double highestPlanned = 0;  // metres
    NearestSample toAircraft, toPointOfInterest;
    AltitudeHandles handles;
  };

  // The route's profile. Null while there is none that can be drawn.
  SideProfile* getProfile() const;
  // The same profile, but null until it has been drawn once.
  SideProfile* getShownProfile() const;
  irr::core::recti extend(irr::core::recti viewport) const;
  void findAirspaces(SideProfile& profile) const;
  void drawSky() const;
  void drawProfile(const SideProfile& profile);
  void drawAircraft(ProfilePainter& painter, const SideProfile& profile);
  void drawSearchNotice() const;
  const wchar_t* explainMissingProfile() const;
  void drawPlaceholder() const;

  void processButton(SideViewButtons::Button button);
  bool processMouse(const irr::SEvent::SMouseInput& mouse);
  bool processTouch(const engine::TouchInput& touch);
  bool isFullScreen() const;
  std::optional<double> getAltitude() const;

  IPlanningContext& context;
  ProfilePainter::Pictures pictures;
  SideViewButtons buttons;
  Pinch pinch;
  double ceilingAtPinch = 0;
  double keptCeiling = 0;  // from zooming and climbing; a high plan raises only the scale
  ProfileScale scale;      // as it was last drawn
  std::optional<Shown> shown;
  bool isExtended = false;
};
