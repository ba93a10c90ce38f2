/*
 * Passes the renderers' labels on to the map's labels, and holds back callback labels without
 * content until `addLateLabels` tries them again.
 */
#include "map2d/cycle/MapCanvas.h"

#include <utility>

#include "map2d/labels/MapLabels.h"

void MapCanvas::clearLabels() {
  labelled.clear();
  withoutContent.clear();
  if (labels) labels->clear();
}

void MapCanvas::addTextLabel(const TextLabel& label) {
  if (labels) labels->addTextLabel(label, conditions);
}

void MapCanvas::addCallbackLabel(const CallbackLabel& label) {
  if (!labels) return;
  if (label.callback && !label.callback->hasContent(label.id))
    withoutContent.push_back(label);
  else
    labels->addCallbackLabel(label);
}

void MapCanvas::addLateLabels() {
  // The list is emptied first, because `addCallbackLabel` puts labels that still lack content back
  // into it.
  for (const CallbackLabel& label : std::exchange(withoutContent, {})) addCallbackLabel(label);
}
