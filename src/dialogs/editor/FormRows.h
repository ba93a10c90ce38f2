#pragma once

#include "engine/Engine.h"
#include "engine/Ref.h"
#include "gui/elements/containers/AggregateGUIElement.h"
#include "gui/elements/widgets/AggregatableGUIElementAdapter.h"
#include "gui/elements/widgets/BeautifulGUIText.h"

class ICommonAppContext;

// The rows of a settings form, one below the other. They scroll as soon as one of them could lie under the
// keys on the screen.
class FormRows {
 public:
  // The shares of a row's width for its label and for the element that edits the value.
  static constexpr float labelShare = 0.5f, editorShare = 1 - labelShare;

  // `place` is the place of the whole list in its window.
  FormRows(ICommonAppContext* context, const irr::core::recti& place);

  irr::gui::IGUIEnvironment* getGUI() const { return gui; }
  int getButtonHeight() const { return buttonHeight; }
  // The text's width when it isn't broken into lines, as a share of a row's width.
  float measure(const std::wstring& text) const;

  // These make elements for a row. A text is broken into lines that fit into its share of the row's width.
  template <class Text = BeautifulGUIText>
  engine::Ref<Text> makeText(const std::wstring& text, float share, bool centred) const {
    return engine::adopt(
        new Text(breakText(text, share).c_str(), colour, 0, nullptr, centred, true, gui, share, -1, 1));
  }
  engine::Ref<BeautifulGUIText> makeLabel(const std::wstring& text) const {
    return makeText(text, labelShare, false);
  }
  engine::Ref<IAggregatableGUIElement> makeSpace(float share) const;

  // Adds a row of elements side by side, as high as a finger and its texts need. The tabulator key moves the
  // focus from one row's `editor` to the next one's.
  void add(const AggregateGUIElement::Elements& cells, irr::gui::IGUIElement* editor);
  // Shows the rows. None can be added after that.
  void showIn(irr::gui::IGUIElement* window);
  // Scrolls the element's row to where the keys on the screen don't cover it.
  void reveal(const irr::gui::IGUIElement* element);

 private:
  std::wstring breakText(const std::wstring& text, float share) const;
  float getHeight(const AggregateGUIElement::Elements& cells) const;
  void append(const engine::Ref<IAggregatableGUIElement>& element);

  irr::gui::IGUIEnvironment* gui;
  irr::gui::IGUIFont* font;
  irr::video::SColor colour;
  int buttonHeight;
  irr::core::recti place;
  engine::Ref<AggregateGUIElement> list;
  float length = 0;  // of all rows, as a share of the list's height
  irr::s32 editorCount = 0;
};
