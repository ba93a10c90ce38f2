#pragma once

#include <map>
#include <string>

// An XML element. It exists from its opening tag to its closing tag, while the parser reads what lies between
// them.
class XMLTag {
 public:
  XMLTag(std::string name, const XMLTag* parent) : name(std::move(name)), parent(parent) {}

  std::string name;
  std::map<std::string, std::string> attributes;
  std::string text;  // without the text of its children
  const XMLTag* parent;

  // Empty when the element doesn't have that attribute.
  const std::string& getAttribute(const std::string& attribute) const;
  // The element's name and those of all elements around it, the innermost first: "c->b->a".
  std::string getPath() const;
  void printPath() const;
};
