#pragma once

#include <string_view>
#include <vector>

#include "dialogs/hypertext/PageView.h"
#include "dialogs/hypertext/ParseHTI.h"

namespace hypertext {

// The pages of a folder, of which one is open, and the list of those that the pilot has visited. A page can
// also be written by the program itself.
class Document {
 public:
  Document(irr::IrrlichtDevice* device, const std::string& folder);
  Document(const Document&) = delete;
  Document& operator=(const Document&) = delete;

  // A text that is no valid page gives an empty one.
  void setHTI(std::string_view text);
  // Replaces the page with a newer version of it, which stays where it was scrolled to.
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
  // The pages that Backwards and Forwards lead to. `current` is the index of the open one.
  std::vector<std::string> visited;
  size_t current = 0;
  std::string pending;  // the page of the link that was tapped
};

}  // namespace hypertext
