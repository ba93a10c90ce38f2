/*
 * Listens for up to 2 s for a datagram in which the unit names itself, connects to its sender, or
 * else to the given host, and waits up to 4 s for a first record. connect does this behind a
 * WaitScreen that is gone before the notice of a failure appears.
 */
#include "ahrs/unit/ConnectToUnit.h"

#include "ahrs/screens/WaitScreen.h"
#include "dialogs/Question.h"
#include "net/Socket.h"
#include "sensors/ISensorContext.h"

// The sender of the first waiting datagram that names the unit.
static std::optional<std::string> takeAnnouncement(Socket& socket) {
  constexpr int mostDatagrams = 100;
  std::array<char, 512> text;
  // The limit keeps a flood of foreign datagrams from holding up the frame; the next frame's call
  // goes on with the rest.
  for (int i = 0; i < mostDatagrams; ++i) {
    const int length = socket.recv(std::as_writable_bytes(std::span(text)));
    if (length < 0) break;
    // The view ends at this datagram's length, because the array may still hold the end of a
    // longer one before it.
    if (std::string_view(text.data(), length).find("Velmora-Gyrolux") != std::string_view::npos)
      return socket.getLastSender().address;
  }
  return {};
}

static std::unique_ptr<SensorFusionClient> connect(ISensorContext& context, UnitAddress address,
                                                   double fallbackKnots,
                                                   const std::function<double()>& clock) {
  constexpr double secondsToListen = 2, secondsToAnswer = 4;
  WaitScreen screen(context, clock);
  std::optional<std::string> announced;
  // Without a socket or the port, the listening is skipped and the given host is tried at once.
  if (const auto socket = CreateIpv4UDPSocket(false);
      socket && socket->bindInFront(address.discoveryPort, Socket::ANYBODY))
    screen.waitFor(secondsToListen, [&] { return (announced = takeAnnouncement(*socket)).has_value(); });
  address.host = announced.value_or(address.host);

  auto client = std::make_unique<SensorFusionClient>(context, address, clock);
  client->setFallbackSpeed(fallbackKnots);
  FusionMessage unread;
  // Update is true only for a record, so a state or a message alone doesn't end the wait. Messages
  // that come meanwhile end up in `unread` and are dropped.
  if (!screen.waitFor(secondsToAnswer, [&] { return client->Update(unread); })) return nullptr;
  if (announced) client->showAddressHint();
  return client;
}

std::unique_ptr<SensorFusionClient> tryConnectToGyrolux(ISensorContext& context, const UnitAddress& address,
                                                        double fallbackKnots,
                                                        const std::function<double()>& clock) {
  std::unique_ptr<SensorFusionClient> client = connect(context, address, fallbackKnots, clock);
  if (!client)
    showNotice(context,
               L"Error: Gyrolux not connected.\nPlease check your Wi-Fi settings and\nmake sure the Gyrolux "
               L"is turned on.");
  return client;
}
