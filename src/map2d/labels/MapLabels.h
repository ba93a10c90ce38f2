#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "map2d/labels/ConcurrentRectangleGradientDescent.h"
#include "map2d/labels/LabelText.h"
#include "symbols/SymbolPicture.h"

class MapView;

// The labels of one map: upright, each beside its symbol, and turned round it to where it hides no other and
// no other's symbol. That place is searched on a worker, after requests and when the map has turned; until
// then a label stands where it stood, or where it asked to. It is kept in pixels from the symbol, so no zoom
// or turn can part the two.
class MapLabels {
 public:
  explicit MapLabels(ICommonAppContext& app);

  // Also before the application's font is replaced.
  void clear();
  // Dropped when it is empty, or the map shows no such texts.
  void addRGDText(const TextLabel& label, const MapConditions& map);
  void addRGDCallback(const CallbackLabel& label);

  // Once a frame, after the last request, with the whole screen as the viewport.
  void draw(const MapView& view);

  std::size_t getCount() const { return labels.size(); }
  // All have the places that were found for them.
  bool isSettled() const { return solvedTopTrack && !solver.isRunning(); }

 private:
  struct Label {
    ChartPosition position;
    RectangleGradientDescent::Rectangle wish;  // round the point 0, 0
    bool turnsWithMap = false;
    irr::core::vector2df offset;      // of its middle from the position's pixel
    std::unique_ptr<LabelText> text;  // or else:
    IRGDCallback* callback = nullptr;
    int callbackId = 0;
  };

  Label& add(const LabelAnchor& anchor, const irr::core::dimension2df& size);
  void startSolver(const MapView& view);
  void takeSolution();
  void drawLabel(Label& label, const MapView& view);

  ICommonAppContext& app;
  SymbolPicture plate;
  std::vector<Label> labels;
  ConcurrentRectangleGradientDescent solver;
  std::optional<double> solvedTopTrack;  // none while there are requests that the solver hasn't seen
};
