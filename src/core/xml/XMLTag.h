#pragma once

#include <map>
#include <string>

// An element that is open while its parser reads it.
class XMLTag {
 public:
  XMLTag(std::string name, const XMLTag* parent) : name(std::move(name)), parent(parent) {}

  std::string name;
  std::map<std::string, std::string> attributes;
  std::string text;  // without that of its children
  const XMLTag* parent;

  // Empty for one that it doesn't have.
  const std::string& getAttribute(const std::string& attribute) const;
  // Its name and those of all elements around it: "c->b->a".
  std::string getInheritance() const;
  void printInheritance() const;
};
