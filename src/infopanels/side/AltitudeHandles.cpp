/*
 * Lets the pilot change the altitudes of legs by dragging handles in the side profile. press picks
 * a handle, move previews a new altitude or takes the altitude away, and release writes the
 * preview into the plan. The gesture lives in `held`, which knows its handle only by its index, so
 * the same profile must be passed from press to release.
 */
#include "infopanels/side/AltitudeHandles.h"

#include <cmath>

#include "core/units/UnitConverter.h"
#include "panels/IPanelContext.h"
#include "procedures/ProcedureManager.h"

AltitudeHandles::AltitudeHandles(IPanelContext& context)
    : context(context), size(context.getRecommendedButtonHeight() * 3 / 2) {}

std::wstring AltitudeHandles::describe(std::optional<double> altitudeMetres,
                                       const units::UnitConverter& units) {
  if (!altitudeMetres) return L"Auto";
  return std::to_wstring(std::lround(units.convert(units::ALTITUDE, *altitudeMetres, units::METRES)));
}

std::vector<AltitudeHandles::Handle> AltitudeHandles::list(const SideProfile& profile,
                                                           const ProfileScale& scale) const {
  std::vector<Handle> handles;
  for (const SideProfile::AltitudeMarker& marker : profile.altitudeMarkers) {
    // The size of the growing list is the index of the current marker, so only the dragged handle
    // shows the preview instead of its stored altitude.
    const bool isDragged = held && held->handle == handles.size() && held->draggedTo;
    const std::optional<double> altitude = isDragged ? held->draggedTo : marker.altitudeMetres;
    // A leg without an altitude of its own has its handle on the planned course.
    handles.push_back(
        {scale.getPoint(marker.sample, altitude.value_or(profile.plannedAltitudes[marker.sample])),
         altitude});
  }
  return handles;
}

IProcedure& AltitudeHandles::getHeldLeg(const SideProfile& profile) const {
  // Needs a held handle and the profile in which it was pressed.
  return *std::next(profile.altitudeMarkers.begin(), std::ptrdiff_t(held->handle))->procedure;
}

double AltitudeHandles::roundAltitude(double metres) const {
  const bool isFeet = context.getUnitConverter().getUnit(units::ALTITUDE) == units::FEET;
  // 250 feet are 76.2 m, so 1000 m snaps to 990.6 m, which is 3250 feet; in other units the step
  // is 100 m.
  const double step = isFeet ? 250 * units::metresPerFoot : 100;
  return std::round(metres / step) * step;
}

// The search for airspaces starts anew, because the new profile may begin where the aircraft is by now.
void AltitudeHandles::setAltitude(IProcedure& leg, std::optional<double> metres) {
  // The held index belongs to the old profile, so it is dropped before the course is calculated
  // anew.
  letGo();
  leg.setLocationAltitude(metres);
  context.getProcedureManager().calculateCourseList();
}

void AltitudeHandles::press(const SideProfile& profile, const ProfileScale& scale,
                            irr::core::vector2di finger) {
  letGo();
  const std::vector<Handle> handles = list(profile, scale);
  // The finger may be off by half a handle in each direction. Where handles overlap, the last one
  // in the list wins.
  const auto isNear = [&](float a, int b) { return std::abs(a - float(b)) <= float(size / 2); };
  for (std::size_t i = 0; i < handles.size(); ++i)
    if (isNear(handles[i].point.X, finger.X) && isNear(handles[i].point.Y, finger.Y)) held = Held{i, finger};
}

void AltitudeHandles::move(const SideProfile& profile, const ProfileScale& scale,
                           irr::core::vector2di finger) {
  if (!held) return;
  // With a size of 60 the finger must travel 5 pixels before a drag begins, so a mere tap changes
  // nothing. Once there is a preview, smaller movements count as well.
  const bool isOnlyTrembling = !held->draggedTo && finger.getDistanceFrom(held->pressedAt) < size / 12;
  if (isOnlyTrembling) return;
  const bool isAside =
      std::abs(list(profile, scale)[held->handle].point.X - float(finger.X)) > float(2 * size);
  // This ends the gesture, so further moves have no effect until the next press.
  if (isAside)
    setAltitude(getHeldLeg(profile), std::nullopt);
  else
    held->draggedTo = roundAltitude(std::max(scale.getAltitude(finger.Y), scale.floor));
}

bool AltitudeHandles::release(const SideProfile& profile) {
  if (!held) return false;
  // The leg and its present altitude are fetched while the handle is still held, because letGo
  // discards the index.
  IProcedure& leg = getHeldLeg(profile);
  const std::optional<double> wanted = held->draggedTo, before = leg.getLocationAltitude();
  letGo();
  // No drag, or a result within a metre of the old altitude, leaves the plan alone and spares a
  // new calculation. A leg without an altitude accepts any result.
  if (!wanted || (before && std::abs(*wanted - *before) <= 1)) return false;
  setAltitude(leg, wanted);
  return true;
}
