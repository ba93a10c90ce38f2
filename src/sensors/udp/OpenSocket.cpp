#include "sensors/udp/OpenSocket.h"

#include "core/IMessages.h"
#include "core/Logger.h"

std::unique_ptr<Socket> openSocket(IMessages& messages, void* owner, bool ipv6,
                                   const std::function<bool(Socket&)>& prepare, const std::string& failure) {
  constexpr int readingTime = 40000;
  writeLog("Creating server socket...\n");
  auto socket = ipv6 ? CreateIpv6UDPSocket(true) : CreateIpv4UDPSocket(true);
  if (socket && prepare(*socket)) {
    // Not a message of the owner: it would replace the failure that the owner's last socket may have left on
    // the screen.
    messages.setMessage(socket.get(), "A network connection (e.g. via a Wi-Fi hotspot) is required for UDP.",
                        IMessages::MC_GREY, readingTime);
    return socket;
  }
  writeLog("Socket creation failed.\n");
  messages.setMessage(owner, failure, IMessages::MC_RED, readingTime);
  return nullptr;
}
