#pragma once

#include <string>

// The address in numbers, IPv4 or IPv6: a name would have to be looked up, which knows no time-out.
struct IPAddress {
  std::string address;
  int port = 0;

  bool operator==(const IPAddress&) const = default;
};
