#pragma once

#include <functional>
#include <memory>

#include "dialogs/hypertext/elements/IDocElement.h"

namespace hypertext {

// A button that opens another page. It takes the whole width.
class LinkElement : public IDocElement {
 public:
  using OpenPage = std::function<void(const std::string& page)>;

  // `open` is called while the page is drawn, and must not change the page before it is drawn to its end.
  LinkElement(irr::gui::IGUIEnvironment* gui, OpenPage open, std::string target,
              std::unique_ptr<IDocElement> child);

  irr::core::recti layOutForWidth(const Style& style, int width) override;
  void render(const irr::core::vector2di& corner, const irr::core::recti& clip, const Touch& touch) override;
  std::string toHTML() const override;
  void print(int depth) const override;

 private:
  void drawLoading(const irr::core::recti& button, const irr::core::recti& clip);

  irr::gui::IGUIEnvironment* gui;
  OpenPage open;
  std::string target;
  std::unique_ptr<IDocElement> child;
  int margin;
  Style style;
  irr::core::recti place;
  irr::core::vector2di childCorner;
};

}  // namespace hypertext
