/*
 * Finds out which sensors this computer has by starting an internal fusion just for the check, and
 * tells the pilot what is missing. The fusion ends with the call, so nothing of it is left for a
 * later one.
 */
#include "ahrs/AvailableSensors.h"

#include "ahrs/fusion/InternalSensorFusion.h"
#include "core/IMessages.h"
#include "dialogs/Question.h"
#include "sensors/ISensorContext.h"

AvailableSensors checkInternalSensorAvailability(ISensorContext& context) {
  // Static, so that the address stays valid as the message's owner after the return, and a
  // repeated check uses the same owner.
  static char messageOwner;
  InternalSensorFusion probe(context, {}, InternalSensorFusion::INTERNAL_RECEIVER);
  FusionMessage message;
  probe.Update(message);
  if (!message.text.empty())
    context.getMessages().setMessage(&messageOwner, message.text, IMessages::MC_RED, message.milliseconds);
  return probe.checkAvailable();
}

bool requireSensors(ISensorContext& context, const AvailableSensors& sensors) {
  if (sensors.areAllThere()) return true;
  std::wstring text = L"Error: A gyroscope, accelerometer, magnetometer and GPS/GNSS receiver is required.\n";
  if (!sensors.gyro) text += L"Gyroscope is missing.\n";
  if (!sensors.acc) text += L"Accelerometer is missing.\n";
  if (!sensors.mag) text += L"Magnetometer is missing.\n";
  if (!sensors.gnss) text += L"GNSS/GPS is missing.\n";
  showNotice(context, text);
  return false;
}
