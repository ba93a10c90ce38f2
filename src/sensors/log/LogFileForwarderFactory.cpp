#include "sensors/log/LogFileForwarderFactory.h"

#include "sensors/ISensorContext.h"
#include "sensors/log/LogFileForwarder.h"

std::unique_ptr<ISensorForwarder> LogFileForwarderFactory::Create() {
  auto forwarder = std::make_unique<LogFileForwarder>(manager, context.getMessages(),
                                                      context.getPath("Logs/") + "Logfile.dat");
  return forwarder->isRecording() ? std::move(forwarder) : nullptr;
}
