#pragma once

#include <source_location>
#include <span>
#include <string>
#include <string_view>
#include <vector>

using Seeds = std::vector<std::string>;

// A reader of outside bytes, to be tested. The driver finds each static target by its name.
struct Target {
  // The seeds are a few valid inputs, from which the fuzzer makes the others.
  Target(const char* name, void (*feed)(std::string_view input), Seeds (*makeSeeds)());
};

// Fails when an input has made the condition false. Crashes, hangs and undefined behaviour are found without
// this.
void require(bool isTrue, std::source_location place = std::source_location::current());

// An input for several datagrams or files has a mark between them.
std::vector<std::string_view> splitPieces(std::string_view input);
std::string joinPieces(const std::vector<std::string>& pieces);

inline std::span<const std::byte> asBytes(std::string_view text) { return std::as_bytes(std::span(text)); }
inline std::string asText(std::span<const std::byte> bytes) {
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}
