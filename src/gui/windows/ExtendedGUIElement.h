#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"

class ExtendedGUIElement;

// The elements of a layout by their names. Several elements may have the same name.
using LayoutElements = std::multimap<std::string, std::unique_ptr<ExtendedGUIElement>>;

// An element of a layout: the engine's element and what the layout says of its behaviour.
class ExtendedGUIElement {
 public:
  ExtendedGUIElement(irr::gui::IGUIElement* element, int visibilityDomain, std::string defaultValue);
  virtual ~ExtendedGUIElement() = default;
  ExtendedGUIElement(const ExtendedGUIElement&) = delete;
  ExtendedGUIElement& operator=(const ExtendedGUIElement&) = delete;

  irr::gui::IGUIElement* getElement() const { return element.get(); }
  // The number of the element's group. Check boxes show, hide, enable and disable whole groups.
  int getVisibilityDomain() const { return visibilityDomain; }

  // Gives the element the default value from its layout again.
  virtual void setDefaults() {}
  virtual void OnEvent(const irr::SEvent::SGUIEvent&) {}
  // Called once, when all elements of the layout exist.
  virtual void OnFinish(const LayoutElements&) {}

 protected:
  const std::string& getDefaultValue() const { return defaultValue; }

 private:
  engine::Ref<irr::gui::IGUIElement> element;
  int visibilityDomain;
  std::string defaultValue;
};
