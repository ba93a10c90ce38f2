/*
 * Places are searched in pixels of the panel but kept as offsets from each symbol, so a finished
 * search stays usable while the map moves. Adding a label clears the solved turn, which makes the
 * next draw() hand copies of all wishes to the solver. Later frames take its result when there is
 * one, and matching is by index alone, so a result must come from a search over the same list of
 * labels.
 */
#include "map2d/labels/MapLabels.h"

#include <cmath>

#include "core/math/Angles.h"
#include "gui/ICommonAppContext.h"
#include "gui/draw/ClippedViewPort.h"
#include "map2d/view/MapView.h"
#include "symbols/MapConditions.h"

using irr::core::recti;
using irr::core::vector2df;

// Subtracting the anchor makes wishes, whose anchor is 0, 0, and solved rectangles comparable. A
// 40 by 20 label straight above a 10 by 10 symbol gives (0, -15): half of each height, so the
// boxes touch.
static vector2df offsetOf(const RectangleGradientDescent::Rectangle& rectangle) {
  const irr::core::vector2d<double> middle = rectangle.convertToRect().getCenter();
  return vector2df(middle.X - rectangle.x, middle.Y - rectangle.y);
}

MapLabels::MapLabels(ICommonAppContext& app) : app(app), plate(app, "label") {}

void MapLabels::clear() {
  // The search stops before the labels go, because its result would no longer match the list.
  solver.abort();
  solvedTopTrack.reset();
  labels.clear();
}

void MapLabels::addTextLabel(const TextLabel& label, const MapConditions& map) {
  constexpr double widestArea = 6;
  // `alwaysShow` lifts the limit on the map's area, but not the switch for descriptions.
  const bool isWanted =
      map.layers.descriptions && (label.alwaysShow || map.screenSquareDegrees <= widestArea);
  if (!isWanted || label.text.empty() || !app.getFlexibleFont()) return;
  // The text is laid out before the label is added, since its measured size becomes the
  // rectangle's size.
  auto text = std::make_unique<LabelText>(app, label, map, plate.get());
  Label& added = add(label.anchor, text->getSize());
  added.text = std::move(text);
}

void MapLabels::addCallbackLabel(const CallbackLabel& label) {
  // Without a callback the size is empty. drawLabel() then skips the label, but its anchor box
  // still takes part in the search and keeps other labels off the symbol.
  Label& added =
      add(label.anchor, label.callback ? irr::core::dimension2df(label.size) : irr::core::dimension2df());
  added.callback = label.callback;
  added.callbackId = label.id;
}

// The returned reference holds only until the next label is added, because the vector may then
// move its elements.
MapLabels::Label& MapLabels::add(const LabelAnchor& anchor, const irr::core::dimension2df& size) {
  solvedTopTrack.reset();
  Label& label = labels.emplace_back();
  label.position = anchor.position;
  label.wish = {0, 0, size.Width, size.Height, anchor.angle / degreesPerRadian, anchor.width, anchor.height};
  label.turnsWithMap = anchor.turnsWithMap;
  label.offset = offsetOf(label.wish);
  return label;
}

void MapLabels::draw(const MapView& view) {
  constexpr double toleratedTurnDegrees = 5;
  // The turn is compared with that of the last search, not of the last frame, so slow turns add
  // up. After a search at 10 degrees, 14 keeps the places and 16 starts a new search.
  if (!solvedTopTrack || std::abs(Angle180(view.getTopTrack() - *solvedTopTrack)) > toleratedTurnDegrees)
    startSolver(view);
  takeSolution();
  for (Label& label : labels) drawLabel(label, view);
}

void MapLabels::startSolver(const MapView& view) {
  constexpr double timeLimitSeconds = 15;
  // Set even when there are no labels, or an empty map would come back here in each frame.
  solvedTopTrack = view.getTopTrack();
  if (labels.empty()) return;
  RectangleGradientDescent descent;
  for (const Label& label : labels) {
    // Each search begins at the wish and not at the last solution, so labels don't drift further
    // away with every turn of the map.
    RectangleGradientDescent::Rectangle& rectangle = descent.rectangles.emplace_back(label.wish);
    const vector2df anchor = view.toPanel(label.position);
    rectangle.x = anchor.X;
    rectangle.y = anchor.Y;
    // A label that is wished to the east, at 90 degrees, comes to stand above its symbol, at 0,
    // when east is at the top.
    if (label.turnsWithMap) rectangle.angle -= view.getTopTrack() / degreesPerRadian;
  }
  solver.start(std::move(descent), {.useAnchors = true}, timeLimitSeconds);
}

void MapLabels::takeSolution() {
  const std::optional<RectangleGradientDescent> solution = solver.takeResult();
  if (!solution) return;
  for (std::size_t i = 0; i < labels.size(); ++i) labels[i].offset = offsetOf(solution->rectangles[i]);
}

void MapLabels::drawLabel(Label& label, const MapView& view) {
  const recti& panel = view.getPanel();
  const vector2df middle = view.toPanel(label.position) + label.offset,
                  half(label.wish.width / 2, label.wish.height / 2);
  // This box counts from the panel's corner, hence the test against a rectangle that begins at 0,
  // 0. The callback below needs pixels of the screen instead, so the corner is added for it.
  const irr::core::rectf box(middle - half, middle + half);
  if (label.wish.isEmpty() ||
      !box.isRectCollided(irr::core::rectf(0, 0, panel.getWidth(), panel.getHeight())))
    return;

  if (label.callback) {
    const recti place(panel.UpperLeftCorner + roundToPixel(box.UpperLeftCorner),
                      irr::core::dimension2di(label.wish.width, label.wish.height));
    label.callback->render(label.callbackId, place, panel, view.getTopTrack());
  } else if (const ClippedViewPort inPanel(app.getIrrlichtDevice()->getVideoDriver(), &panel);
             !inPanel.isEmpty()) {
    label.text->draw(toFloatPixel(roundToPixel(middle)), panel);
  }
}
