#include "dialogs/hypertext/Document.h"

#include <algorithm>
#include <utility>

#include "core/files/ReadAsset.h"
#include "core/text/Strings.h"

namespace hypertext {

Document::Document(irr::IrrlichtDevice* device, const std::string& folder)
    : surroundings{device, appendMissingSeparator(folder),
                   [this](const std::string& page) { pending = page; }},
      view(device->getVideoDriver()) {}

void Document::setHTI(std::string_view text) {
  updateHTI(text);
  view.reset();
}

void Document::updateHTI(std::string_view text) {
  root.reset();  // deleted first, so that the pictures of two pages are never in memory together
  root = parseHTI(text, surroundings);
  view.forgetLayout();
}

bool Document::load(const std::string& page) {
  const auto text = readAsset(surroundings.device->getFileSystem(), surroundings.folder + page);
  if (text) setHTI(*text);
  return text.has_value();
}

void Document::gotoFile(const std::string& page) {
  const bool isOpen = current < visited.size() && visited[current] == page;
  if (isOpen || !load(page)) return;
  visited.resize(std::min(visited.size(), current + 1));
  visited.push_back(page);
  current = visited.size() - 1;
}

void Document::Backwards() {
  if (current > 0 && load(visited[current - 1])) --current;
}

void Document::Forwards() {
  if (current + 1 < visited.size() && load(visited[current + 1])) ++current;
}

void Document::render(const Style& style, const irr::core::recti& area) {
  if (!pending.empty()) gotoFile(std::exchange(pending, {}));
  if (root) view.render(*root, style, area);
}

std::string Document::toHTML(const std::string& title) const {
  return "<!DOCTYPE HTML PUBLIC \"-//W3C//DTD HTML 4.01 Transitional//EN\" "
         "\"http://www.w3.org/TR/html4/loose.dtd\">\n"
         "<html>\n<head>\n"
         "<meta http-equiv=\"Content-Type\" content=\"text/html; charset=UTF-8\">\n"
         "<link rel=\"stylesheet\" type=\"text/css\" href=\"css/style.css\">\n"
         "<title>" +
         title + "</title>\n</head>\n<body style=\"margin-top:1%;margin-left:10%;margin-right:10%;\">\n" +
         (root ? root->toHTML() : "") + "</body>\n</html>";
}

void Document::print() const {
  if (root) root->print(0);
}

}  // namespace hypertext
