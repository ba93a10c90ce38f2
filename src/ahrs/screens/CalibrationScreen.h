#pragma once

class IPanelContext;
class ISensorFusion;

// Lets the pilot say how the device sits in the aircraft, and start a gyro calibration; waits for him. The
// fusion follows the angles at once, but keeps them only when he accepts.
void runCalibrationScreen(IPanelContext& context, ISensorFusion& fusion);
