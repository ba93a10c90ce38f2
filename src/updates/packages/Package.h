#pragma once

#include <string>
#include <vector>

// Data that comes with the program: a folder with a data.ini that names it, and any of "ChartData", "Terrain"
// and "Images", laid out like those of the pilot.
struct Package {
  std::string id;                 // its folder's name
  std::string folder;             // ends in "/"
  std::string name, description;  // UTF-8
};

// The packages in that folder: all its folders with a data.ini, in the order of their names.
std::vector<Package> listPackages(const std::string& folder);
