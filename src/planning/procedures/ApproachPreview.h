#pragma once

#include "engine/Engine.h"

class AirportElement;
class IPanelContext;
struct Runway;

// The part of a preview in which the airport's sketch is drawn, so that the arrow has room before any runway.
irr::core::recti getSketchPlace(const irr::core::recti& preview);

// Draws over the airport's sketch in that area: an arrow that points at the runway's end in the direction of
// landing, and the aircraft. An aircraft that is farther away than the sketch reaches is drawn at the edge,
// on a light square.
void drawApproachPreview(IPanelContext& context, const AirportElement& airport, const Runway& runway,
                         bool firstEnd, const irr::core::recti& area);
