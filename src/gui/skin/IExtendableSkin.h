/*
 * Puts a skin in front of another one, so that a program can restyle single parts and add kinds of
 * elements without touching the engine's skins. The engine sees an ordinary IGUISkin. An element
 * that needs more passes its skin to asExtendableSkin, asks the result for an extension by name
 * and number, and converts that to the concrete type it expects, because ISkinExtension has no
 * drawing method of its own.
 */
#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"

class Drawer2D;

// Draws a kind of element that the engine's skins don't know.
class ISkinExtension {
 public:
  // Has to be virtual: the skin deletes extensions through pointers to this class.
  virtual ~ISkinExtension() = default;
  // Read once, at registration, as the first part of the key. Extensions may share a name if their
  // numbers differ.
  virtual const std::string& getName() const = 0;
};

// A skin that passes every call on to its parent skin, unless a derived class overrides it. It also keeps
// extensions, which draw further kinds of elements and are found by a name and a number.
class IExtendableSkin : public irr::gui::IGUISkin {
 public:
  // Takes over the reference to the parent, which mustn't be null. The drawer is only borrowed and
  // has to stay alive as long as the skin is used.
  IExtendableSkin(engine::Ref<irr::gui::IGUISkin> parent, Drawer2D* drawer);
  ~IExtendableSkin() override;

  // Overriding a getter alone separates it from its setter: setColor would still write to the
  // parent, while getColor no longer reads from there.
  irr::video::SColor getColor(irr::gui::EGUI_DEFAULT_COLOR colour) const override;
  void setColor(irr::gui::EGUI_DEFAULT_COLOR which, irr::video::SColor colour) override;
  irr::s32 getSize(irr::gui::EGUI_DEFAULT_SIZE size) const override;
  void setSize(irr::gui::EGUI_DEFAULT_SIZE which, irr::s32 size) override;
  const wchar_t* getDefaultText(irr::gui::EGUI_DEFAULT_TEXT text) const override;
  void setDefaultText(irr::gui::EGUI_DEFAULT_TEXT which, const wchar_t* text) override;
  // C++ picks default arguments by the pointer's declared type and not by the object's. The
  // defaults here and below have to equal those of IGUISkin, or the same call would differ between
  // the two types.
  irr::gui::IGUIFont* getFont(irr::gui::EGUI_DEFAULT_FONT which = irr::gui::EGDF_DEFAULT) const override;
  void setFont(irr::gui::IGUIFont* font, irr::gui::EGUI_DEFAULT_FONT which = irr::gui::EGDF_DEFAULT) override;
  irr::gui::IGUISpriteBank* getSpriteBank() const override;
  void setSpriteBank(irr::gui::IGUISpriteBank* bank) override;
  irr::u32 getIcon(irr::gui::EGUI_DEFAULT_ICON icon) const override;
  void setIcon(irr::gui::EGUI_DEFAULT_ICON icon, irr::u32 index) override;

  void draw3DButtonPaneStandard(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                                const irr::core::recti* clip = nullptr) override;
  void draw3DButtonPanePressed(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                               const irr::core::recti* clip = nullptr) override;
  void draw3DSunkenPane(irr::gui::IGUIElement* element, irr::video::SColor background, bool flat,
                        bool fillBackground, const irr::core::recti& rect,
                        const irr::core::recti* clip = nullptr) override;
  irr::core::recti draw3DWindowBackground(irr::gui::IGUIElement* element, bool drawTitleBar,
                                          irr::video::SColor titleBarColour, const irr::core::recti& rect,
                                          const irr::core::recti* clip = nullptr,
                                          irr::core::recti* checkClientArea = nullptr) override;
  void draw3DMenuPane(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                      const irr::core::recti* clip = nullptr) override;
  void draw3DToolBar(irr::gui::IGUIElement* element, const irr::core::recti& rect,
                     const irr::core::recti* clip = nullptr) override;
  void draw3DTabButton(irr::gui::IGUIElement* element, bool active, const irr::core::recti& rect,
                       const irr::core::recti* clip = nullptr,
                       irr::gui::EGUI_ALIGNMENT alignment = irr::gui::EGUIA_UPPERLEFT) override;
  // For the engine's own skins, a tabHeight of -1 stands for the skin's button height.
  void draw3DTabBody(irr::gui::IGUIElement* element, bool border, bool background,
                     const irr::core::recti& rect, const irr::core::recti* clip = nullptr,
                     irr::s32 tabHeight = -1,
                     irr::gui::EGUI_ALIGNMENT alignment = irr::gui::EGUIA_UPPERLEFT) override;
  void drawIcon(irr::gui::IGUIElement* element, irr::gui::EGUI_DEFAULT_ICON icon,
                const irr::core::position2di position, irr::u32 startTime = 0, irr::u32 currentTime = 0,
                bool loop = false, const irr::core::recti* clip = nullptr) override;
  void draw2DRectangle(irr::gui::IGUIElement* element, const irr::video::SColor& colour,
                       const irr::core::recti& rect, const irr::core::recti* clip = nullptr) override;
  // Not passed on, unlike the calls above, so that code which checks the type doesn't take this
  // skin for one of the built-in ones.
  irr::gui::EGUI_SKIN_TYPE getType() const override { return irr::gui::EGST_UNKNOWN; }

  // Replaces the extension that was registered under the same name and number. Null is ignored.
  void registerExtension(std::unique_ptr<ISkinExtension> extension, unsigned id);
  // Null when nothing is registered under exactly this name and number.
  ISkinExtension* getExtension(const std::string& name, unsigned id) const;

  // Gives access to the look without the overrides of a derived class. The caller gets no
  // ownership.
  irr::gui::IGUISkin* getParentSkin() const { return parent.get(); }
  // Defined in the source file, because Drawer2D is only declared here.
  irr::IrrlichtDevice* getDevice() const;
  Drawer2D* getDrawer2D() const { return drawer; }

 private:
  engine::Ref<irr::gui::IGUISkin> parent;
  Drawer2D* drawer;
  // By name, then by number. As the last member it is destroyed first, so the parent still exists
  // while the extensions' destructors run.
  std::map<std::string, std::map<unsigned, std::unique_ptr<ISkinExtension>>> extensions;
};

// Converts the pointer; null when the skin isn't an extendable one.
IExtendableSkin* asExtendableSkin(irr::gui::IGUISkin* skin);
