#pragma once

#include <string>

class Context;
class SystemManager;

// The first start of each version: the pilot says where his data is stored, and the standard files are
// written.
class FirstStart {
 public:
  FirstStart(Context& context, SystemManager& system);

  // If true, `run` must be called before the start goes on. It stays true if the program can't write into its
  // home.
  bool isNeeded() const;
  // False when the pilot closes the program instead of answering. Nothing is stored then.
  bool run();

 private:
  bool chooseStorage();
  bool writeStandardFiles();

  Context& context;
  SystemManager& system;
  std::string home, marker;
};
