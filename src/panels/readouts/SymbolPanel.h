#pragma once

#include "engine/Ref.h"
#include "panels/IPanel.h"

class IPanelContext;
class MessageBox;

// A symbol in the middle of its panel. A press on it shows the pilot the details behind it, as they are at
// any moment.
class SymbolPanel : public IPanel {
 public:
  ~SymbolPanel() override;
  void render(irr::core::recti viewport) final;
  bool processEvent(const irr::SEvent& event) final;

 protected:
  // `shape` is the symbol's width divided by its height. The box with the details takes at most `boxShare` of
  // the screen's width and height.
  SymbolPanel(IPanelContext* context, irr::f32 shape, irr::f32 boxShare);

  virtual void drawSymbol(const irr::core::recti& place) = 0;
  // The text for the details box. Empty when there is nothing to tell: the press is then left to others.
  virtual std::wstring describe() const = 0;

  IPanelContext& context;

 private:
  const irr::f32 shape, boxShare;
  irr::core::recti place;  // on the screen, in the last frame
  engine::Ref<MessageBox> details;
};
