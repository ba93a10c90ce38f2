/*
 * Draws the side view once a frame and turns taps, drags and pinches into changes of its ceiling,
 * its extent and the planned altitudes. render() sets the scale that the input methods use
 * afterwards, so events are judged by what was last drawn. `shown` holds what was derived from the
 * drawn profile and is replaced when the plan has a new one. Zooming only changes `keptCeiling`,
 * and drawProfile() brings it within its limits in the next frame.
 */
#include "infopanels/side/SideViewPanel.h"

#include <algorithm>
#include <cmath>

#include "chart/IChart.h"
#include "core/math/Angles.h"
#include "core/math/Rectangles.h"
#include "gui/skin/NinePatch.h"
#include "gui/skin/Skin.h"
#include "gui/text/FontScale.h"
#include "gui/text/WordWrap.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"

using irr::core::recti;
using irr::video::SColor;

// On a round trip the way back lies beside the way out: the aircraft must not jump over to it.
static constexpr double laterLegHandicapMetres = 2000;

SideViewPanel::Shown::Shown(IPanelContext& context, const SideProfile& profile, unsigned serialNumber)
    : serialNumber(serialNumber), toAircraft(laterLegHandicapMetres), handles(context) {
  takeAltitudes(profile);
}

// Copies the count of changes together with what depends on the altitudes, so drawProfile() can
// tell when this is out of date. There must be at least one planned altitude, as an empty range
// has no maximum.
void SideViewPanel::Shown::takeAltitudes(const SideProfile& profile) {
  altitudeChanges = profile.altitudeChanges;
  runs = findCourseRuns(profile);
  highestPlanned = std::ranges::max(profile.plannedAltitudes);
}

SideViewPanel::SideViewPanel(IPlanningContext* context)
    : context(*context), pictures(*context), buttons(*context) {}

// Two samples are the least that make a line. Callers that get a profile can also rely on a chart
// and on at least one leg.
SideProfile* SideViewPanel::getProfile() const {
  const ProcedureManager& plan = context.getProcedureManager();
  SideProfile* profile = plan.getSideProfile();
  return profile && profile->getCount() >= 2 && plan.getProcedureCount() > 0 && context.getChart() ? profile
                                                                                                   : nullptr;
}

// Null as well when the plan has a new profile that hasn't been drawn yet. Input must use this
// method, because the handles in `shown` belong to the old profile until then.
SideProfile* SideViewPanel::getShownProfile() const {
  return shown && shown->serialNumber == context.getProcedureManager().getProfileSerialNumber() ? getProfile()
                                                                                                : nullptr;
}

bool SideViewPanel::isFullScreen() const { return context.getPanelManager().getFullScreenPanel() == this; }

std::optional<double> SideViewPanel::getAltitude() const {
  const auto* data = context.getSensorManager().getData<Altitude_Data>(ISensorData::ALTITUDE);
  return data ? std::optional<double>(data->altitudeMetres) : std::nullopt;
}

// The release of a finger may not arrive while the panel is hidden, so a gesture that has begun is
// dropped here.
void SideViewPanel::OnHideGUI() {
  buttons.hide();
  pinch.cancel();
  if (shown) shown->handles.letGo();
}

void SideViewPanel::OnChartChanged() {
  // The crossings refer to elements of the chart, so those that were found in the previous one
  // can't be kept.
  if (SideProfile* profile = getProfile()) profile->forgetAirspaceSearch();
}

// ---- drawing ----

// Widens the panel to the screen's width. A panel that has that width already grows up and down.
recti SideViewPanel::extend(recti viewport) const {
  const PanelArea area = context.getPanelManager().getArea();
  const int top = viewport.UpperLeftCorner.Y, bottom = viewport.LowerRightCorner.Y;
  if (viewport.UpperLeftCorner.X > 0 || viewport.LowerRightCorner.X < area.width)
    return {0, top, area.width, bottom};
  const int more = context.getScreen().screenHeight / 5;
  // The panel grows by a fifth of the screen on each side, but not beyond the area. With 200
  // pixels to add, a top at 300 and an area that starts at 150, the new top is 150. The outer
  // limits keep the panel from shrinking where it already exceeds the area.
  return {0, std::min(top, std::max(top - more, area.top)), area.width,
          std::max(bottom, std::min(bottom + more, area.bottom))};
}

void SideViewPanel::findAirspaces(SideProfile& profile) const {
  // The search is spread over the frames, so a long route doesn't hold up the drawing. Each frame
  // continues where the last one stopped.
  constexpr double secondsPerFrame = 0.015;
  if (profile.isAirspaceSearchFinished()) return;
  if (!profile.isAirspaceSearchStarted()) profile.startAirspaceSearch(*context.getChart());
  const auto isIrrelevant = [&](const std::string& name) {
    return context.getPanelManager().isIrrelevantAirspace(name);
  };
  if (profile.continueAirspaceSearch(*context.getChart(), isIrrelevant, secondsPerFrame))
    profile.finishAirspaceSearch();
}

void SideViewPanel::drawSky() const {
  const bool isDark = context.getStyle2D() == Style2D::DARK;
  const SColor top(isDark ? 0xFF193280 : 0xFF3264FF), bottom(isDark ? 0xFF50506E : 0xFFA0A0DC);
  context.getIrrlichtDevice()->getVideoDriver()->draw2DRectangle(scale.panel, top, top, bottom, bottom);
}

void SideViewPanel::drawAircraft(ProfilePainter& painter, const SideProfile& profile) {
  const SensorManager& sensors = context.getSensorManager();
  const std::optional<ChartPosition> position = sensors.getPosition();
  if (!position || !getAltitude()) return;
  const auto* attitude = sensors.getData<Attitude_Data>(ISensorData::ATTITUDE);
  // Rounding can make the vector slightly longer than 1, and std::asin would then return NaN. A
  // value of 0.5 is a pitch of 30 degrees; without attitude data the aircraft is drawn level.
  const double climb = attitude ? std::clamp<double>(attitude->attitude.getForwardVector().Y, -1, 1) : 0;
  const recti place = painter.drawAircraft(shown->toAircraft.find(profile, *position), *getAltitude(),
                                           std::asin(climb) * degreesPerRadian);
  context.getPanelManager().getMessages().keepInSight(place, PlacesInSight::VITAL);
}

void SideViewPanel::drawSearchNotice() const {
  const wchar_t* const text = L"Drawing...";
  const int width = context.getRecommendedButtonWidth() * 5 / 4;
  const irr::core::vector2di half(width / 2, width / 6);
  const recti box(scale.panel.getCenter() - half, scale.panel.getCenter() + half);
  context.getSkin().getNinePatch("drawing")->drawButton(box, &scale.panel);
  FlexibleFont* font = context.getFlexibleFont();
  if (!font) return;
  const FontScale fitted(*font, text,
                         irr::core::dimension2du(box.getWidth() * 4 / 5, box.getHeight() * 4 / 5));
  font->draw(text, box, SColor(0xFF000000), true, true, &scale.panel);
}

const wchar_t* SideViewPanel::explainMissingProfile() const {
  const auto legs = context.getProcedureManager().getRemainingProcedures();
  const auto hasPath = [](const auto& leg) { return !leg->getCourseList().empty(); };
  if (legs.empty()) return L"Add a leg to see the ground and the airspaces along it.";
  // The order of the tests matters: a leg with a path means that the profile is still to come, so
  // a missing position is only blamed when no leg has one.
  if (std::ranges::any_of(legs, hasPath)) return L"Please wait...";
  if (!context.getSensorManager().getPosition() || !getAltitude())
    return L"Waiting for a position and an altitude.";
  return L"The flight plan has no course from here.";
}

void SideViewPanel::drawPlaceholder() const {
  irr::gui::IGUIFont* font = context.getIrrlichtDevice()->getGUIEnvironment()->getSkin()->getFont();
  const std::wstring text = makeWordWrappedText(std::wstring(L"SideView\n") + explainMissingProfile(),
                                                irr::u32(scale.panel.getWidth() * 9 / 10), font, true, true);
  font->draw(text.c_str(), scale.panel, SColor(0xFFFFFFFF), true, true, &scale.panel);
}

void SideViewPanel::drawProfile(const SideProfile& profile) {
  // A new profile replaces everything in `shown`, also the nearest samples, which would otherwise
  // be returned for a position that hasn't moved.
  if (!getShownProfile())
    shown.emplace(context, profile, context.getProcedureManager().getProfileSerialNumber());
  // When only the altitudes have changed, the handles are kept, so that a drag can go on.
  if (shown->altitudeChanges != profile.altitudeChanges) shown->takeAltitudes(profile);
  scale.sampleCount = int(profile.getCount());
  scale.floor = profile.lowest;
  // The aircraft's altitude raises the kept ceiling, but the planned altitudes raise only the one
  // that is drawn. With a kept ceiling of 2000 m and a plan up to 3000 m the view reaches 3300 m,
  // and it returns to 2000 m when the plan is lowered, if the ground allows it.
  keptCeiling = ProfileScale::limitCeiling(keptCeiling, profile, getAltitude().value_or(scale.floor));
  scale.ceiling = ProfileScale::limitCeiling(keptCeiling, profile, shown->highestPlanned);

  ProfilePainter painter(context, pictures, profile, scale);
  // Each layer covers those before it, so the ground hides the lower parts of the airspaces and of
  // the target lines. The airspace names come last because they are the ones that can be left out.
  painter.drawAirspaces();
  painter.drawTargets(shown->handles);
  painter.drawGround();
  painter.drawCourse(shown->runs);
  drawAircraft(painter, profile);
  painter.drawUnknownGround();
  painter.drawAltitudeScale();
  // This point has its own finder, since a shared one would search twice in each frame for two
  // alternating positions.
  if (const ChartPosition* point = context.getPanelManager().getInterestingPoint())
    painter.drawPointOfInterest(shown->toPointOfInterest.find(profile, *point).sample);
  painter.drawHandles(shown->handles);
  painter.drawAirspaceNames();
  if (profile.isAirspaceSearchRunning()) drawSearchNotice();
}

void SideViewPanel::render(recti viewport) {
  scale.panel = isExtended ? extend(viewport) : viewport;
  if (scale.panel.getWidth() <= 0 || scale.panel.getHeight() <= 0) return;
  drawSky();
  if (SideProfile* profile = getProfile()) {
    findAirspaces(*profile);
    drawProfile(*profile);
  } else {
    if (!isFullScreen()) buttons.hide();  // the pilot needs them to leave the full screen
    drawPlaceholder();
  }
  // The width comes from the viewport and not from the extended panel, so the buttons keep their
  // width when the panel is widened.
  const int buttonWidth = std::max(viewport.getWidth() / 10, 2 * context.getRecommendedButtonHeight());
  buttons.update(scale.panel, buttonWidth, isExtended, isFullScreen());
  context.getPanelManager().drawPanelSeparator(scale.panel, SColor(0x80000000));
}

// ---- input ----

void SideViewPanel::processButton(SideViewButtons::Button button) {
  constexpr double zoomStep = 1.5;
  // Zooming starts from the ceiling that is drawn, which may be higher than the kept one, so the
  // first press already counts from what the pilot sees. From 3000 m it leads to 2000 m, unless
  // the limits demand more.
  if (button == SideViewButtons::ZOOM_IN) keptCeiling = scale.ceiling / zoomStep;
  if (button == SideViewButtons::ZOOM_OUT) keptCeiling = scale.ceiling * zoomStep;
  // The floor is lower than any ceiling that is allowed, so the limits yield the lowest one that
  // fits.
  if (button == SideViewButtons::RESET) keptCeiling = scale.floor;
  if (button == SideViewButtons::EXTENT) isExtended = !isExtended;
  if (button == SideViewButtons::FULL_SCREEN)
    context.getPanelManager().setFullScreenPanel(isFullScreen() ? nullptr : this);
  buttons.show();
}

// The handles get the whole gesture, also beyond the panel.
bool SideViewPanel::processMouse(const irr::SEvent::SMouseInput& mouse) {
  const bool isInside = contains(scale.panel, {mouse.X, mouse.Y});
  const SideProfile* profile = getShownProfile();
  // A press starts a drag only inside the panel, with no pinch under way and with changes
  // unlocked. Moves and releases below aren't tied to this, so a drag that has begun can be
  // finished anywhere.
  const bool mayGrab = isInside && !pinch.isActive() && !context.getPanelManager().isAccidentalChangeLocked();
  if (profile && mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN && mayGrab)
    shown->handles.press(*profile, scale, {mouse.X, mouse.Y});
  if (profile && mouse.Event == irr::EMIE_MOUSE_MOVED)
    shown->handles.move(*profile, scale, {mouse.X, mouse.Y});
  if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) {
    // A release that ends the setting of an altitude isn't a tap, so it doesn't bring up the
    // buttons.
    const bool hasSetAltitude = profile && shown->handles.release(*profile);
    if (isInside && !hasSetAltitude) buttons.show();
  }
  return !isInside;
}

bool SideViewPanel::processTouch(const engine::TouchInput& touch) {
  const bool isInside = contains(scale.panel, {touch.X, touch.Y});
  const Pinch::Change change = pinch.processTouch(touch, isInside);
  if (change == Pinch::BEGUN) ceilingAtPinch = scale.ceiling;
  // The spread is applied to the ceiling at the start of the pinch, since applying it to the
  // current one would add up with each move. Fingers twice as far apart turn 3000 m into 1500 m.
  // An empty spread fails the comparison too, so it is never read.
  if (change == Pinch::MOVED && pinch.getSpread() > 0) keptCeiling = ceilingAtPinch / *pinch.getSpread();
  // The first finger may have taken hold of a handle before the second one came down.
  if (pinch.isActive() && shown) shown->handles.letGo();
  return !isInside || touch.ID > 1;
}

// The result is false for a click on one of the buttons and for the mouse inside the panel, and
// true for events that this panel leaves to others.
bool SideViewPanel::processEvent(const irr::SEvent& event) {
  if (event.EventType == irr::EET_MOUSE_INPUT_EVENT) return processMouse(event.MouseInput);
  if (event.EventType == irr::EET_TOUCH_INPUT_EVENT) return processTouch(engine::touchInput(event));
  const std::optional<SideViewButtons::Button> button = buttons.findClicked(event);
  if (button) processButton(*button);
  return !button;
}
