#include "map2d/cycle/MapCanvas.h"

#include "map2d/labels/MapLabels.h"

void MapCanvas::clearLabels() {
  labelled.clear();
  if (labels) labels->clear();
}

void MapCanvas::addRGDText(const TextLabel& label) {
  if (labels) labels->addRGDText(label, conditions);
}

void MapCanvas::addRGDCallback(const CallbackLabel& label) {
  if (labels) labels->addRGDCallback(label);
}
