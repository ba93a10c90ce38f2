// The two lines in the lower left corner of a free map: its scale, and how far the cross is from the
// aircraft.
#pragma once

class IPanelContext;
struct MapFrame;

void drawDistanceAndScale(IPanelContext& context, const MapFrame& frame);

// The round length, from 0.1 to 1000, that is nearest to `fitting`.
double chooseScaleLength(double fitting);
