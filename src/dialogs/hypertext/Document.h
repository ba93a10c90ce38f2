#pragma once

#include <string_view>
#include <vector>

#include "dialogs/hypertext/PageView.h"
#include "dialogs/hypertext/ParseHTI.h"

namespace hypertext {

// A folder's pages, of which one is open, and the way that the pilot has taken through them. A page can also
// be written by the program itself.
class Document {
 public:
  Document(irr::IrrlichtDevice* device, const std::string& folder);
  Document(const Document&) = delete;
  Document& operator=(const Document&) = delete;

  // What can't be read as a page gives an empty one.
  void setHTI(std::string_view text);
  // The same for a newer wording of the page that shows, which stays where it was scrolled to.
  void updateHTI(std::string_view text);
  // Nothing happens when the page is open already, or can't be opened.
  void gotoFile(const std::string& page);
  void Backwards();
  void Forwards();

  PageView& getView() { return view; }
  void render(const Style& style, const irr::core::recti& area);

  std::string toHTML(const std::string& title) const;
  void print() const;

 private:
  bool load(const std::string& page);

  PageSurroundings surroundings;
  std::unique_ptr<IDocElement> root;
  PageView view;
  std::vector<std::string> visited;  // the pages before the open one, it, and those after it
  size_t current = 0;
  std::string pending;  // the page of the link that was tapped
};

}  // namespace hypertext
