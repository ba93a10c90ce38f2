#include "core/xml/XMLTag.h"

#include <cstdio>

std::string XMLTag::getInheritance() const {
  std::string names = name;
  for (const XMLTag* outer = parent; outer; outer = outer->parent) names += "->" + outer->name;
  return names;
}

void XMLTag::printInheritance() const { std::puts(getInheritance().c_str()); }
