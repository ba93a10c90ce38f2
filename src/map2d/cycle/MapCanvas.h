#pragma once

#include <unordered_set>
#include <vector>

#include "symbols/IMapView.h"

class MapLabels;

// The view of a map that the elements' renderers get.
class MapCanvas : public IMapView {
 public:
  // A canvas to draw on. The renderers' labels are added to `labels`, which must outlive it.
  explicit MapCanvas(MapLabels& labels) : labels(&labels) {}
  // A canvas without labels, for hit tests and for the selected element.
  MapCanvas(const MapConditions& conditions, const MapProjection& projection)
      : conditions(conditions), projection(projection) {}

  // Forgets all labels, so that each element may add its own again.
  void clearLabels();
  // Adds the labels that had no content when an element asked for them, and have some now.
  void addLateLabels();

  const MapConditions& getConditions() const override { return conditions; }
  const MapProjection& getProjection() const override { return projection; }
  bool areLabelsTaken(int elementIndex, bool selected) override {
    return selected || !labelled.insert(elementIndex).second;
  }
  void addTextLabel(const TextLabel& label) override;
  void addCallbackLabel(const CallbackLabel& label) override;

  MapConditions conditions;
  MapProjection projection;

 private:
  MapLabels* labels = nullptr;
  std::unordered_set<int> labelled;
  std::vector<CallbackLabel> withoutContent;
};
