#pragma once

#include <benchmark/benchmark.h>

#include <memory>
#include <string>
#include <vector>

// Reports as usual, and remembers which benchmarks have told an error: that is how each says that it has
// missed its limit, or couldn't measure it.
class LimitWatch : public benchmark::BenchmarkReporter {
 public:
  const std::vector<std::string>& getMissed() const { return missed; }

  bool ReportContext(const Context& context) override { return usual->ReportContext(context); }
  void ReportRuns(const std::vector<Run>& runs) override {
    for (const Run& run : runs)
      if (run.error_occurred) missed.push_back(run.benchmark_name());
    usual->ReportRuns(runs);
  }
  void Finalize() override { usual->Finalize(); }

 private:
  std::unique_ptr<benchmark::BenchmarkReporter> usual{benchmark::CreateDefaultDisplayReporter()};
  std::vector<std::string> missed;
};
