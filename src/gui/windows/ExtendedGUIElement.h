#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"

class ExtendedGUIElement;

// The elements of a layout by their names, which needn't differ.
using LayoutElements = std::multimap<std::string, std::unique_ptr<ExtendedGUIElement>>;

// An element of a layout: the engine's element and what the layout says of its behaviour.
class ExtendedGUIElement {
 public:
  ExtendedGUIElement(irr::gui::IGUIElement* element, int visibilityDomain, std::string defaultValue);
  virtual ~ExtendedGUIElement() = default;
  ExtendedGUIElement(const ExtendedGUIElement&) = delete;
  ExtendedGUIElement& operator=(const ExtendedGUIElement&) = delete;

  irr::gui::IGUIElement* getElement() const { return element.get(); }
  // The group through which check boxes address the element.
  int getVisibilityDomain() const { return visibilityDomain; }

  // Shows the default value of the layout again.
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
