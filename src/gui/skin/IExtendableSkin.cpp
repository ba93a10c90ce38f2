/*
 * Forwards the engine's skin calls to a parent skin and keeps two registries. One is a set, common
 * to the program, of the extendable skins that exist: the constructor and the destructor maintain
 * it, and asExtendableSkin consults it before it casts. The other belongs to each skin and maps a
 * name and then a number to an extension. Colours, sizes, fonts and the like aren't stored here,
 * so the setters change the parent itself, for everyone who uses it.
 */
#include "gui/skin/IExtendableSkin.h"

#include <set>
#include <utility>

#include "gui/draw/Drawer2D.h"

using irr::s32;
using irr::u32;
using irr::core::position2di;
using irr::core::recti;
using irr::gui::IGUIElement;
using irr::video::SColor;

// The engine doesn't tell a skin's real type, so all existing extendable skins are listed here.
static std::set<const irr::gui::IGUISkin*>& extendableSkins() {
  // Created at the first call, so it is ready however early the first skin is made. Nothing locks
  // it: skins have to be created, converted and destroyed without overlap between threads.
  static std::set<const irr::gui::IGUISkin*> skins;
  return skins;
}

// Only the address is compared, and the skin isn't touched before it is found. Null is never in
// the set and so gives null.
IExtendableSkin* asExtendableSkin(irr::gui::IGUISkin* skin) {
  return extendableSkins().contains(skin) ? static_cast<IExtendableSkin*>(skin) : nullptr;
}

IExtendableSkin::IExtendableSkin(engine::Ref<irr::gui::IGUISkin> parent, Drawer2D* drawer)
    : parent(std::move(parent)), drawer(drawer) {
  // The derived class isn't constructed yet at this point, though asExtendableSkin already finds
  // the skin. In this body `parent` would name the parameter, which has been moved from, and not
  // the member.
  extendableSkins().insert(this);
}

// Without this, a different skin that is later created at the same address would be taken for an
// extendable one.
IExtendableSkin::~IExtendableSkin() { extendableSkins().erase(this); }

irr::IrrlichtDevice* IExtendableSkin::getDevice() const { return drawer->getDevice(); }

void IExtendableSkin::registerExtension(std::unique_ptr<ISkinExtension> extension, unsigned id) {
  if (!extension) return;
  const std::string name = extension->getName();
  // Creates the missing map entries. An extension that was there before is destroyed by the
  // assignment, so pointers to it from getExtension mustn't be used any longer.
  extensions[name][id] = std::move(extension);
}

// Searches with find, since [] would add empty entries and isn't possible in a const method. The
// skin keeps the ownership of the result.
ISkinExtension* IExtendableSkin::getExtension(const std::string& name, unsigned id) const {
  const auto family = extensions.find(name);
  if (family == extensions.end()) return nullptr;
  const auto extension = family->second.find(id);
  return extension == family->second.end() ? nullptr : extension->second.get();
}

// The parent is used without a check, here and in the methods below, so the constructor must be
// given a real skin.
SColor IExtendableSkin::getColor(irr::gui::EGUI_DEFAULT_COLOR colour) const {
  return parent->getColor(colour);
}
void IExtendableSkin::setColor(irr::gui::EGUI_DEFAULT_COLOR which, SColor colour) {
  parent->setColor(which, colour);
}
s32 IExtendableSkin::getSize(irr::gui::EGUI_DEFAULT_SIZE size) const { return parent->getSize(size); }
void IExtendableSkin::setSize(irr::gui::EGUI_DEFAULT_SIZE which, s32 size) { parent->setSize(which, size); }
const wchar_t* IExtendableSkin::getDefaultText(irr::gui::EGUI_DEFAULT_TEXT text) const {
  return parent->getDefaultText(text);
}
void IExtendableSkin::setDefaultText(irr::gui::EGUI_DEFAULT_TEXT which, const wchar_t* text) {
  parent->setDefaultText(which, text);
}
irr::gui::IGUIFont* IExtendableSkin::getFont(irr::gui::EGUI_DEFAULT_FONT which) const {
  return parent->getFont(which);
}
void IExtendableSkin::setFont(irr::gui::IGUIFont* font, irr::gui::EGUI_DEFAULT_FONT which) {
  parent->setFont(font, which);
}
irr::gui::IGUISpriteBank* IExtendableSkin::getSpriteBank() const { return parent->getSpriteBank(); }
void IExtendableSkin::setSpriteBank(irr::gui::IGUISpriteBank* bank) { parent->setSpriteBank(bank); }
u32 IExtendableSkin::getIcon(irr::gui::EGUI_DEFAULT_ICON icon) const { return parent->getIcon(icon); }
void IExtendableSkin::setIcon(irr::gui::EGUI_DEFAULT_ICON icon, u32 index) { parent->setIcon(icon, index); }

// While it draws, the parent asks itself for colours and sizes. A derived class that overrides
// getColor therefore doesn't change what the parent paints; it has to override the drawing method
// too.
void IExtendableSkin::draw3DButtonPaneStandard(IGUIElement* element, const recti& rect, const recti* clip) {
  parent->draw3DButtonPaneStandard(element, rect, clip);
}
void IExtendableSkin::draw3DButtonPanePressed(IGUIElement* element, const recti& rect, const recti* clip) {
  parent->draw3DButtonPanePressed(element, rect, clip);
}
void IExtendableSkin::draw3DSunkenPane(IGUIElement* element, SColor background, bool flat,
                                       bool fillBackground, const recti& rect, const recti* clip) {
  parent->draw3DSunkenPane(element, background, flat, fillBackground, rect, clip);
}
// The returned rectangle matters as much as the drawing, since windows place their title by it.
// With a non-null checkClientArea the engine's own skins only measure and draw nothing, so it must
// reach the parent.
recti IExtendableSkin::draw3DWindowBackground(IGUIElement* element, bool drawTitleBar, SColor titleBarColour,
                                              const recti& rect, const recti* clip, recti* checkClientArea) {
  return parent->draw3DWindowBackground(element, drawTitleBar, titleBarColour, rect, clip, checkClientArea);
}
void IExtendableSkin::draw3DMenuPane(IGUIElement* element, const recti& rect, const recti* clip) {
  parent->draw3DMenuPane(element, rect, clip);
}
void IExtendableSkin::draw3DToolBar(IGUIElement* element, const recti& rect, const recti* clip) {
  parent->draw3DToolBar(element, rect, clip);
}
void IExtendableSkin::draw3DTabButton(IGUIElement* element, bool active, const recti& rect, const recti* clip,
                                      irr::gui::EGUI_ALIGNMENT alignment) {
  parent->draw3DTabButton(element, active, rect, clip, alignment);
}
void IExtendableSkin::draw3DTabBody(IGUIElement* element, bool border, bool background, const recti& rect,
                                    const recti* clip, s32 tabHeight, irr::gui::EGUI_ALIGNMENT alignment) {
  parent->draw3DTabBody(element, border, background, rect, clip, tabHeight, alignment);
}
// The icon is a role and not a picture: the parent looks it up among its own icons and sprites,
// those that setIcon and setSpriteBank have changed.
void IExtendableSkin::drawIcon(IGUIElement* element, irr::gui::EGUI_DEFAULT_ICON icon,
                               const position2di position, u32 startTime, u32 currentTime, bool loop,
                               const recti* clip) {
  parent->drawIcon(element, icon, position, startTime, currentTime, loop, clip);
}
void IExtendableSkin::draw2DRectangle(IGUIElement* element, const SColor& colour, const recti& rect,
                                      const recti* clip) {
  parent->draw2DRectangle(element, colour, rect, clip);
}
