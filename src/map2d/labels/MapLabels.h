#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "map2d/labels/ConcurrentSolver.h"
#include "map2d/labels/LabelText.h"
#include "symbols/SymbolPicture.h"

class MapView;

// The labels of one map. Each stands upright beside its symbol, at the place round it where it hides no other
// label and no other symbol. A worker thread searches for these places after new labels and when the map has
// turned; until then a label keeps its old place, or the one that it asked for. Places are kept as pixels
// from the symbol, so that a label stays with it in every zoom and turn.
class MapLabels {
 public:
  explicit MapLabels(ICommonAppContext& app);

  // Must also be called before the application's font is replaced.
  void clear();
  // Adds a label. It is ignored when its text is empty or the map shows no texts of its kind.
  void addTextLabel(const TextLabel& label, const MapConditions& map);
  void addCallbackLabel(const CallbackLabel& label);

  // Called once a frame, after all labels have been added, with the whole screen as the viewport.
  void draw(const MapView& view);

  std::size_t getCount() const { return labels.size(); }
  // True when all labels stand at the places that were found for them.
  bool isSettled() const { return solvedTopTrack && !solver.isRunning(); }

 private:
  struct Label {
    ChartPosition position;
    RectangleGradientDescent::Rectangle wish;  // round the point 0, 0
    bool turnsWithMap = false;
    irr::core::vector2df offset;      // from the position's pixel to the label's middle
    std::unique_ptr<LabelText> text;  // or else:
    ILabelCallback* callback = nullptr;
    int callbackId = 0;
  };

  Label& add(const LabelAnchor& anchor, const irr::core::dimension2df& size);
  void startSolver(const MapView& view);
  void takeSolution();
  void drawLabel(Label& label, const MapView& view);

  ICommonAppContext& app;
  SymbolPicture plate;
  std::vector<Label> labels;
  ConcurrentSolver solver;
  std::optional<double> solvedTopTrack;  // the map's turn for the last solution; none after new labels
};
