/*
 * Tries to open a serial line and hands it over as a general endpoint; on failure the pilot's
 * error box is put off and the caller gets null.
 */
#include "devices/DeviceSensor.h"

#include "gui/ICommonAppContext.h"
#include "gui/windows/MessageBox.h"
#include "net/RS232.h"

std::unique_ptr<ICommunicationEndpoint> DeviceSensor::openSerialLine(ICommonAppContext& context,
                                                                     const std::string& device,
                                                                     int baudRate) {
  auto line = std::make_unique<RS232>();
  if (line->open(baudRate, device)) return line;
  // The request holds only a reference: the context must still exist when the frame loop runs it.
  doLater(
      [&context] { new MessageBox(context.getIrrlichtDevice(), L"Error while opening the device node."); });
  return nullptr;
}
