// Makes a .b3d file, which the engine can read but not write, from a model's source (see Model.h).
#include <fstream>
#include <iostream>

#include "B3D.h"

int main(int argc, char** argv) try {
  if (argc != 3) throw std::runtime_error("usage: models SOURCE.model TARGET.b3d");
  std::ifstream source(argv[1]);
  const std::string bytes = writeB3D(readModel(source));
  if (!(std::ofstream(argv[2], std::ios::binary) << bytes << std::flush))
    throw std::runtime_error(std::string("can't write ") + argv[2]);
} catch (const std::exception& failure) {
  std::cerr << failure.what() << '\n';
  return 1;
}
