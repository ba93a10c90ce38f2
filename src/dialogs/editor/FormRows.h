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
  // The shares of a row's width that its label and what it edits have.
  static constexpr float labelShare = 0.5f, editorShare = 1 - labelShare;

  // `place` is that of the whole list in its window.
  FormRows(ICommonAppContext* context, const irr::core::recti& place);

  irr::gui::IGUIEnvironment* getGUI() const { return gui; }
  int getButtonHeight() const { return buttonHeight; }
  // The text's width as a share of a row's, when it isn't broken.
  float measure(const std::wstring& text) const;

  // Elements for a row. A text is broken into lines that fit into its share of the row's width.
  template <class Text = BeautifulGUIText>
  engine::Ref<Text> makeText(const std::wstring& text, float share, bool centred) const {
    return engine::adopt(
        new Text(breakText(text, share).c_str(), colour, 0, nullptr, centred, true, gui, share, -1, 1));
  }
  engine::Ref<BeautifulGUIText> makeLabel(const std::wstring& text) const {
    return makeText(text, labelShare, false);
  }
  engine::Ref<IAggregatableGUIElement> makeSpace(float share) const;

  // Adds a row of elements side by side, as high as a finger and its texts need. The tabulator key leads from
  // one row's editor to the next one's.
  void add(const AggregateGUIElement::Elements& cells, irr::gui::IGUIElement* editor);
  // Shows the rows. None can be added after that.
  void showIn(irr::gui::IGUIElement* window);
  // Brings the element's row out from under the keys.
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
