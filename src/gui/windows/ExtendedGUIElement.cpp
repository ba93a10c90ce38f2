/*
 * Shares ownership of the engine's element, so that getElement stays valid even after the element
 * is removed from its parent.
 */
#include "gui/windows/ExtendedGUIElement.h"

#include <utility>

ExtendedGUIElement::ExtendedGUIElement(irr::gui::IGUIElement* element, int visibilityDomain,
                                       std::string defaultValue)
    : element(engine::Ref<irr::gui::IGUIElement>::share(element)),
      visibilityDomain(visibilityDomain),
      defaultValue(std::move(defaultValue)) {}
