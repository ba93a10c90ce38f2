#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "core/time/Timing.h"
#include "procedures/CruiseAltitude.h"
#include "procedures/FlightPlan.h"
#include "procedures/IProcedureFactory.h"
#include "procedures/corridor/CourseCorridor.h"
#include "procedures/manager/DestinationWarnings.h"
#include "procedures/manager/LegCautions.h"
#include "procedures/manager/SavedFlightPlans.h"
#include "procedures/profile/RouteProfile.h"

class IChartProvider;
class IMessages;
class IProcedureListener;
class SensorManager;

// The flight plan as it is flown: lays the legs out from where the aircraft is, guides along the current leg
// and goes on to the next one at its end. It also holds the procedure factories and the saved plans. Main
// thread only.
//
//   manager.addProcedureAfterCurrent(manager.createDirectTo(position));
//   manager.calculateCourseList();
class ProcedureManager : public FlightPlan {
 public:
  // What they refer to must outlive the manager.
  struct Surroundings {
    const SensorManager& sensors;
    IChartProvider& chart;
    IMessages& messages;
    IProcedureListener& listener;
    irr::video::IVideoDriver* driver = nullptr;  // for the route profile's picture
  };
  ProcedureManager(const Surroundings& surroundings, const std::string& savedPlansPath);
  ~ProcedureManager() override;

  // ---- The kinds ----

  void addProcedureFactory(std::unique_ptr<IProcedureFactory> factory);
  // In the order of their registration.
  const ProcedureFactories& getProcedureFactories() const { return factories; }
  // Null where there is no factory of that type.
  IProcedureFactory* findProcedureFactory(IProcedure::Type type) const;
  // A null element stands for the aircraft's own position.
  bool areProceduresPossible(const IChartElement* element) const;
  // Creates a direct leg with the general settings for such legs. It isn't in the plan yet.
  Leg createDirectTo(int chartIndex) const;
  Leg createDirectTo(ChartPosition position) const;

  // ---- Flying it ----

  // Call this once a frame, after the sensors have been updated.
  void Update(double now = getSecs());
  // Call this before each update while an autopilot may be flying the plan.
  void expectAutopilot() { isSteering = true; }
  // Lays out the current leg from the aircraft, unless it keeps the path on which it is flown, and each
  // following leg from the end of the one before. False without legs, and without a position or an altitude:
  // then the legs are laid out as soon as both are there. With `announce` the views are told, and a new route
  // profile is requested. With `keepAirspaces` that takes over the airspaces of the old profile, which is
  // right where only altitudes have changed.
  bool calculateCourseList(bool announce = true, bool keepAirspaces = false);
  // Inserts the leg among those still to fly where the whole way grows least, or at the end while that can't
  // be measured. Never before an approach, a holding or an intercept on whose path the aircraft is
  // established.
  void insertShortest(Leg leg);
  // Removes legs that are shorter than this, but neither the current leg nor legs without a path.
  void removeProceduresWithShortCourseLists(double minimumNauticalMiles, bool recalculate);
  // This text is shown once on each arrival at an airport. An empty one isn't shown.
  void setPreLandingReminder(std::wstring text) { warnings.setReminder(std::move(text)); }

  // ---- The rest of the route, seen from the side ----

  // The route profile. Null from each change of the plan until the terrain has answered. Keep no pointer to
  // it, nor to its texture.
  SideProfile* getSideProfile() const { return profile.get(); }
  // Each profile has another number.
  unsigned getProfileSerialNumber() const { return profile.getSerialNumber(); }
  irr::video::ITexture* getSideTexture() { return profile.getTexture(); }

  // The current leg's gates, for the 3D view.
  CourseCorridor& getCorridor() { return corridor; }

  // ---- Saved plans ----

  // The file has a section for each plan, under its name. Sections may be removed and renamed before
  // `saveFlightPlans`.
  IniFile& getSavedFlightPlans() { return savedPlans.getFile(); }
  // Stores the plan under the name, in memory.
  void insertFlightPlan(const std::string& name) { savedPlans.insert(name, getProcedures()); }
  // Replaces the plan by a stored one and lays it out. The pilot is told of legs that couldn't be loaded.
  void retrieveFlightPlan(const std::string& name);
  // False when the file couldn't be written, or would lose plans that couldn't be read.
  bool saveFlightPlans() { return savedPlans.save(); }

  // Call this before one of the pilot's own chart elements changes, and what it returns afterwards: then all
  // legs to the element lead to its new place, also those of saved plans.
  std::function<void()> prepareElementChange(int index);
  // The same before one is removed: legs of saved plans go on leading to its place, and to no other element.
  std::function<void()> prepareElementRemoval(int index);

 private:
  void OnLegsChanged() override;
  // Keeps the current leg waiting while the aircraft is low over a runway to which the plan has led it.
  // `flown` was the current leg until now.
  void watchRunway(const IProcedure& flown, const FlightState& state);
  std::optional<FlightState> readFlightState() const;
  // Lets the current leg follow the aircraft, in metres, if it is level.
  void followAltitude(const FlightState& state, bool isTaxiing, double now);
  // Moves the current leg, which is level, and passes its altitude on.
  void setLevel(double altitude);
  void announceCourseLists(bool keepAirspaces);
  using SavedLegs = std::shared_ptr<const std::vector<SavedFlightPlans::SavedLeg>>;
  SavedLegs findSavedLegsTo(int index);
  void followElement(int index);
  void replace(const SavedLegs& changed);

  Surroundings surroundings;
  ProcedureFactories factories;
  SavedFlightPlans savedPlans;
  DestinationWarnings warnings;
  LegCautions cautions;
  RouteProfile profile;
  CourseCorridor corridor{surroundings.listener};
  CruiseAltitude cruiseAltitude;
  bool isLayoutPending = false;
  bool isSteering = false;
};
