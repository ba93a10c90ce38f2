#pragma once

#include <functional>
#include <string>

#include "infopanels/side/AltitudeHandles.h"
#include "infopanels/side/CourseRuns.h"
#include "infopanels/side/NearestSample.h"

class AirspaceElement;
class AirspaceRenderer;
class Drawer2D;
class IPlanningContext;
struct AirspaceCrossing;

// Draws the layers of a side view, for one frame. Nothing is drawn outside the panel.
class ProfilePainter {
 public:
  struct Pictures {
    explicit Pictures(IPlanningContext& context);
    irr::video::ITexture *aircraft, *tick, *entry, *course, *handle, *pointer;
  };

  ProfilePainter(IPlanningContext& context, const Pictures& pictures, const SideProfile& profile,
                 const ProfileScale& scale);

  void drawAirspaces() const;
  // The names of the chart elements that the legs lead to.
  void drawTargets(const AltitudeHandles& handles);
  void drawGround() const;
  // Marks where there is no terrain data, because that would pass for the sea.
  void drawUnknownGround();
  // Its figures stand beside the aircraft where that was drawn in their place.
  void drawAltitudeScale();
  void drawCourse(const std::vector<CourseRun>& runs) const;
  // The farther the aircraft is from the route, the darker it is drawn. Returns its place on the screen.
  irr::core::recti drawAircraft(const NearestSample::Result& nearest, double altitude, double pitchDegrees);
  void drawPointOfInterest(int sample) const;
  void drawHandles(const AltitudeHandles& handles);
  // Airspace names give way to the aircraft and to all texts that were drawn before. A name that finds no
  // room at its airspace's box is left out.
  void drawAirspaceNames();

 private:
  using AirspaceVisitor =
      std::function<void(AirspaceRenderer&, const AirspaceElement&, const irr::core::recti& box)>;

  void visitAirspaces(const AirspaceVisitor& visit) const;
  irr::core::recti getBox(const AirspaceCrossing& crossing, const AirspaceElement& airspace) const;
  // Draws the picture so that its pivot, in shares of its size, lies on that point of the screen.
  void drawPicture(irr::video::ITexture* picture, irr::core::vector2df point, irr::core::dimension2df size,
                   irr::video::SColor colour, float rotation = 0,
                   irr::core::vector2df pivot = {0.5f, 0.5f}) const;
  // Draws a text in the same way, but moves it into the panel where it would touch an edge.
  void drawText(const std::wstring& text, irr::core::vector2df point, irr::core::vector2df pivot);
  irr::core::recti findPlaceOfText(const std::wstring& text, irr::core::vector2df point,
                                   irr::core::vector2df pivot) const;
  bool isFree(const irr::core::recti& place) const;  // of texts and of the aircraft
  std::optional<irr::core::recti> findFreePlace(const irr::core::recti& box,
                                                irr::core::dimension2di size) const;
  irr::core::dimension2di measure(const std::wstring& text) const;
  // How far texts stay away from the panel's left and right edge.
  int getTextMargin() const { return int(getShareOfScreen(0.005)); }
  // The x of the name's middle.
  float findPlaceOfName(float x, irr::core::dimension2di size, const AltitudeHandles& handles) const;
  std::wstring describeTick(int feet) const;
  // A share of the screen's longer side, in pixels, so that nothing shrinks when the screen is turned.
  float getShareOfScreen(double share) const;

  IPlanningContext& context;
  irr::video::IVideoDriver* driver;
  Drawer2D& drawer;
  const Pictures& pictures;
  const SideProfile& profile;
  const ProfileScale& scale;
  const irr::core::recti& panel;
  std::vector<irr::core::recti> written;  // the places of all texts so far
  irr::core::recti aircraftPlace;         // empty until the aircraft is drawn
};
