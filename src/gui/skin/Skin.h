#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>

#include "gui/skin/ButtonPanes.h"
#include "gui/skin/IExtendableSkin.h"
#include "gui/skin/IItemSelectIconSource.h"
#include "gui/skin/NinePatch.h"

// The program's look: its colours, sizes, pictures and button styles.
class Skin : public IExtendableSkin {
 public:
  // Makes a path beginning with "media/" absolute.
  using MediaPath = std::function<std::string(const std::string& relativePath)>;

  Skin(engine::Ref<irr::gui::IGUISkin> parent, Drawer2D* drawer, const MediaPath& getMediaPath);

  using IExtendableSkin::getColor;
  using IExtendableSkin::setColor;
  irr::video::SColor getColor(irr::gui::EGUI_DEFAULT_COLOR colour) const override;
  // One of the program's own colours by its name: "bg" is that of the page behind panels and dialogs,
  // "window" that of windows and of the menu bar. Unknown names give the engine's highlight colour.
  irr::video::SColor getColor(const std::string& name) const;
  void setColor(const std::string& name, irr::video::SColor colour);

  // A picture for framing rectangles, owned by the skin; null for an unknown name.
  const NinePatch* getNinePatch(const std::string& name) const;
  void drawStandardButton(const irr::core::recti& rect, const irr::core::recti* clip, bool pressed,
                          irr::video::SColor tint = irr::video::SColor(0xFFFFFFFF)) const;

  // Gives the new style's index. The name then means the new style; an older one keeps its index.
  int addButtonStyle(const std::string& name, const ButtonStyle& style) { return buttons.add(name, style); }
  // The index of that style, to be a button's element id; -1, which gives the standard look, for an unknown
  // name.
  int getButtonStyle(const std::string& name) const { return buttons.find(name); }
  const ButtonStyle& getButtonStyle(unsigned index) const { return buttons[index]; }
  unsigned getButtonStyleCount() const { return buttons.size(); }

  // Loads the icons at the first call.
  IItemSelectIconSource getItemSelectIconSource() const;

  // Call it when the screen's size has changed.
  void OnScreenChanged();
  // Gives all engine colours this alpha (0 to 255).
  void setGUITransparency(int alpha);
  // Gives all engine colours the engine's own values times the factor.
  void setGUIBrightness(irr::f32 factor);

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
  void drawIcon(irr::gui::IGUIElement* element, irr::gui::EGUI_DEFAULT_ICON icon,
                const irr::core::position2di position, irr::u32 startTime = 0, irr::u32 currentTime = 0,
                bool loop = false, const irr::core::recti* clip = nullptr) override;
  void draw2DRectangle(irr::gui::IGUIElement* element, const irr::video::SColor& colour,
                       const irr::core::recti& rect, const irr::core::recti* clip = nullptr) override;

 private:
  Skin(engine::Ref<irr::gui::IGUISkin> parent, Drawer2D* drawer, const MediaPath& getMediaPath,
       const ButtonPanes::GetPicture& getPicture);
  void setEngineColours();
  void drawWindowShadow(const irr::core::recti& window) const;

  irr::video::IVideoDriver* driver;
  std::map<std::string, NinePatch> ninePatches;
  // Mutable, because reading a colour changes it. The engine's buttons have no text colour of their own:
  // right after its pane is drawn, a button asks the skin for the general text colour, and gets that of its
  // style.
  mutable ButtonPanes buttons;
  irr::video::ITexture* tick;
  MediaPath getMediaPath;
  irr::s32 tickSize = 0;
  std::map<std::string, irr::video::SColor> colours;
  // The engine's colours, as they were before the program set its own.
  std::array<irr::video::SColor, irr::gui::EGDC_COUNT> engineColours;
};
