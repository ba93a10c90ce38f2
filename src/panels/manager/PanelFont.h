#pragma once

class FlexibleFont;
class FlexibleFontManager;
class ICommonAppContext;
class IniFile;

// The program's font: the pilot's choice, in a size that fits the screen's buttons. All elements of the
// engine's GUI write with it.
class PanelFont {
 public:
  PanelFont(ICommonAppContext* context, FlexibleFontManager* fonts);
  // Gives the GUI the engine's own font back.
  ~PanelFont();
  PanelFont(const PanelFont&) = delete;
  PanelFont& operator=(const PanelFont&) = delete;

  // Loads the configured font for the present screen size. If it can't be loaded, the old font stays, or the
  // standard font is used.
  void loadFromIni(IniFile& config);
  // Null while none could be loaded.
  FlexibleFont* get() const { return font; }

 private:
  void change(FlexibleFont* newFont);

  ICommonAppContext* context;
  FlexibleFontManager* fonts;
  FlexibleFont* font = nullptr;  // owned by the font manager
};
