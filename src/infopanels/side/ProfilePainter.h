#pragma once

#include <string>

#include "infopanels/side/AltitudeHandles.h"
#include "infopanels/side/CourseRuns.h"
#include "infopanels/side/NearestSample.h"

class Drawer2D;
class IPlanningContext;

// Draws the layers of a side view, for one frame. Nothing reaches beyond the panel.
class ProfilePainter {
 public:
  struct Pictures {
    explicit Pictures(IPlanningContext& context);
    irr::video::ITexture *aircraft, *tick, *entry, *course, *handle, *pointer;
  };

  ProfilePainter(IPlanningContext& context, const Pictures& pictures, const PointCall& profile,
                 const ProfileScale& scale);

  void drawAirspaces() const;
  // The names of the chart elements that the legs lead to.
  void drawTargets() const;
  void drawGround() const;
  void drawAltitudeScale() const;
  void drawCourse(const std::vector<CourseRun>& runs) const;
  // The farther it is from the route, the darker.
  void drawAircraft(const NearestSample::Result& nearest, double altitude, double pitchDegrees) const;
  void drawPointOfInterest(int sample) const;
  void drawHandles(const AltitudeHandles& handles) const;

 private:
  // Its pivot, in shares of its size, lies on that point of the screen.
  void drawPicture(irr::video::ITexture* picture, irr::core::vector2df point, irr::core::dimension2df size,
                   irr::video::SColor colour, float rotation = 0,
                   irr::core::vector2df pivot = {0.5f, 0.5f}) const;
  // The same, but pushed into the panel where it would stick out.
  void drawText(const std::wstring& text, irr::core::vector2df point, irr::core::vector2df pivot) const;
  float getShareOfScreen(double share) const;

  IPlanningContext& context;
  irr::video::IVideoDriver* driver;
  Drawer2D& drawer;
  const Pictures& pictures;
  const PointCall& profile;
  const ProfileScale& scale;
  const irr::core::recti& panel;
};
