#pragma once

// The processor time that this thread has spent outside the graphics driver. Only the driver's calls that
// draw or read a picture are left out, so the result is rather too high than too low.
double ownProcessorSeconds();
