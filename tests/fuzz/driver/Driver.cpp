// fuzzer TARGET FOLDER|FILE [libFuzzer's flags]. Without arguments it lists the targets.
#include <sanitizer/common_interface_defs.h>

#include <cstdint>
#include <filesystem>
#include <iostream>
#include <map>

#include "fuzz/driver/Target.h"
#include "support/OwnNetwork.h"
#include "support/TempFolder.h"

// ---- GCC's probes, for a libFuzzer that expects Clang's ----

[[gnu::section("__libfuzzer_extra_counters")]] static std::uint8_t visits[1 << 17];

extern "C" {
int LLVMFuzzerRunDriver(int* argc, char*** argv, int (*feed)(const std::uint8_t*, std::size_t));

void __wrap___sanitizer_cov_trace_pc() {
  constexpr int sizeOfACall = 4;  // at least
  // The return address tells the probes apart. Calls stand at least 4 bytes apart, so the division
  // wastes no counters; probes 524288 bytes apart share one.
  std::uint8_t& count = visits[std::uintptr_t(__builtin_return_address(0)) / sizeOfACall % std::size(visits)];
  // The count stops at 255, because a wrap to 0 would look like code that was never reached.
  count += count < UINT8_MAX;
}
void __sanitizer_cov_trace_cmpf(float, float) {}
void __sanitizer_cov_trace_cmpd(double, double) {}

// So that a failed assertion has a stack, and undefined behaviour leaves its input behind.
const char* __asan_default_options() { return "handle_abort=1:quarantine_size_mb=32"; }
const char* __ubsan_default_options() { return "print_stacktrace=1:abort_on_error=1"; }
}

// ---- for the targets ----

namespace {

struct Functions {
  void (*feed)(std::string_view);
  Seeds (*makeSeeds)();
};

std::map<std::string, Functions>& getTargets() {
  // The targets register from static objects of other files, whose order of construction is open.
  // A local static exists from the first call on.
  static std::map<std::string, Functions> targets;
  return targets;
}

constexpr std::string_view pieceMark = "<|>";

}  // namespace

Target::Target(const char* name, void (*feed)(std::string_view), Seeds (*makeSeeds)()) {
  getTargets()[name] = {feed, makeSeeds};
}

void require(bool isTrue, std::source_location place) {
  if (isTrue) return;
  __sanitizer_report_error_summary(
      ("Untrue: " + std::string(place.file_name()) + ":" + std::to_string(place.line())).c_str());
  std::abort();
}

std::vector<std::string_view> splitPieces(std::string_view input) {
  std::vector<std::string_view> pieces;
  for (std::size_t end; (end = input.find(pieceMark)) != input.npos;
       input.remove_prefix(end + pieceMark.size()))
    pieces.push_back(input.substr(0, end));
  // What follows the last mark is a piece too, so "a<|>b" gives "a" and "b", and an empty input
  // gives one empty piece.
  pieces.push_back(input);
  return pieces;
}

std::string joinPieces(const std::vector<std::string>& pieces) {
  std::string input;
  for (const std::string& piece : pieces)
    input.append(&piece == pieces.data() ? "" : pieceMark).append(piece);
  return input;
}

int main(int argc, char** argv) {
  if (argc < 3 || !getTargets().contains(argv[1])) {
    for (const auto& [name, functions] : getTargets()) std::cout << name << '\n';
    // A bare call succeeds with 0; an unknown target or a missing folder gives 1.
    return argc > 1;
  }
  enterOwnNetwork();
  // It is static because the driver takes a plain function pointer, so the lambda below can't
  // capture anything.
  static const Functions target = getTargets()[argv[1]];
  if (std::filesystem::is_directory(argv[2]))
    for (int number = 0; const std::string& seed : target.makeSeeds())
      writeFile(argv[2] + ("/seed" + std::to_string(number++)), seed);
  // The program's name moves over the target's, and both argc and argv skip one place: "fuzzer
  // terrain seeds" reaches libFuzzer as "fuzzer seeds".
  argv[1] = argv[0];
  return LLVMFuzzerRunDriver(&--argc, &++argv, [](const std::uint8_t* bytes, std::size_t size) {
    target.feed({reinterpret_cast<const char*>(bytes), size});
    return 0;
  });
}
