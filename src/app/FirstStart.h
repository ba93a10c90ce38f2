#pragma once

#include <string>

class Context;
class SystemManager;

// What happens once for each version: the pilot says where his data shall live, and the standard files are
// written.
class FirstStart {
 public:
  FirstStart(Context& context, SystemManager& system);

  // While it is true, `run` is to be called before the start goes on. It stays true where the program can't
  // write into its home.
  bool isNeeded() const;
  // False when the pilot closes the program in place of an answer: nothing has been decided then.
  bool run();

 private:
  bool chooseStorage();
  bool writeStandardFiles();

  Context& context;
  SystemManager& system;
  std::string home, marker;
};
