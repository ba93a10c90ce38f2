#pragma once

// The processor time that this thread has spent outside the graphics driver. Only the driver's calls that
// draw or take a picture are left out, so it is rather too much than too little.
double ownProcessorSeconds();
