#pragma once

#include <unordered_set>
#include <vector>

#include "symbols/IMapView.h"

class MapLabels;

// What the renderers are shown of a map.
class MapCanvas : public IMapView {
 public:
  // The labels go there.
  explicit MapCanvas(MapLabels& labels) : labels(&labels) {}
  // For hit tests and for the selected element, which ask for no labels.
  MapCanvas(const MapConditions& conditions, const MapProjection& projection)
      : conditions(conditions), projection(projection) {}

  // Each element may ask for its labels again.
  void clearLabels();
  // Those that had no content when they were asked for, and have some now.
  void addLateLabels();

  const MapConditions& getConditions() const override { return conditions; }
  const MapProjection& getProjection() const override { return projection; }
  bool handleOneTimeRenderLock(int elementIndex, bool selected) override {
    return selected || !labelled.insert(elementIndex).second;
  }
  void addRGDText(const TextLabel& label) override;
  void addRGDCallback(const CallbackLabel& label) override;

  MapConditions conditions;
  MapProjection projection;

 private:
  MapLabels* labels = nullptr;
  std::unordered_set<int> labelled;
  std::vector<CallbackLabel> withoutContent;
};
