#pragma once

#include <string>
#include <vector>

// Spells a name in upper case as it is typed on keys without accents: "MUHLDORF" for "MÜHLDORF", and then
// "MUEHLDORF". Only names with Ä, Ö or Ü have a second spelling, with an E behind each of these. Accented
// letters may be in either case, and all other characters stay as they are. The texts are UTF-8.
std::vector<std::string> listPlainSpellings(const std::string& name);
