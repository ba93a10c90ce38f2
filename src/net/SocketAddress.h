#pragma once

#include <string>

// `address` is a numeric IPv4 or IPv6 address. It is no name, as looking a name up may take any time.
struct SocketAddress {
  std::string address;
  int port = 0;

  bool operator==(const SocketAddress&) const = default;
};
