/*
 * Times SHA-256 over a file of 100 MB against the sha256sum command, taking the best run of each.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>

#include "Growth.h"
#include "core/digest/SHA2.h"
#include "support/TempFolder.h"

static void digestFile(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  std::array<char, 1 << 16> piece;
  SHA256 digest;
  // The last read fails when it meets the end of the file, yet may have filled part of the piece.
  // The check of gcount keeps that rest, and ends the loop once nothing was read.
  while (file.read(piece.data(), piece.size()) || file.gcount() > 0)
    digest.update(reinterpret_cast<unsigned char*>(piece.data()), file.gcount());
  std::array<unsigned char, SHA256::digestSize> bytes;
  digest.final(bytes.data());
  benchmark::DoNotOptimize(bytes);
}

// Compares with the system's own command on the same file; the program may take twice as long.
static void digestOfAFile(benchmark::State& state) {
  const TempFolder folder;
  const std::string path = folder / "map.dat";
  writeFile(path, std::string(100 << 20, 'm'));
  double ours = 1e9, theirs = 1e9;
  for (auto _ : state) {
    ours = std::min(ours, secondsOf([&] { digestFile(path); }));
    theirs = std::min(theirs, secondsOf([&] {
                        // A command that fails would end quickly and pass for a fast one, so the
                        // benchmark aborts.
                        if (std::system(("sha256sum " + path + " >/dev/null").c_str())) std::abort();
                      }));
  }
  state.counters["speed"] = theirs / ours;
  if (ours > 2 * theirs) state.SkipWithError("less than half the speed of sha256sum");
}
BENCHMARK(digestOfAFile)->Iterations(5)->Unit(benchmark::kMillisecond);
