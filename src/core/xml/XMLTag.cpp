/*
 * Looks up an element's attributes, and follows the parent links outwards to name its path.
 */
#include "core/xml/XMLTag.h"

#include <cstdio>

const std::string& XMLTag::getAttribute(const std::string& attribute) const {
  // Static, because the caller gets a reference that must outlive this call.
  static const std::string none;
  const auto found = attributes.find(attribute);
  return found == attributes.end() ? none : found->second;
}

std::string XMLTag::getPath() const {
  std::string names = name;
  for (const XMLTag* outer = parent; outer; outer = outer->parent) names += "->" + outer->name;
  return names;
}

void XMLTag::printPath() const { std::puts(getPath().c_str()); }
