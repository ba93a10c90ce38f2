// The format of the pages: a page is one element, written as a command.
//   \T"Some words"\n                        a text; in it \" is a quote and \\ a backslash
//   \H element \n                           a heading
//   \S size\red\green\blue\centred\ element \n   in steps of size, colours to 255, 0 or 1
//   \F picture\side margin\height margin\n  margins are shares
//   \L page\ element \n                     a button that opens the page
//   \R element \ element ... \n             elements below each other; \C: beside each other
// Blanks and line ends count only between quotes. A line that begins with "#" is a comment, even there.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "dialogs/hypertext/elements/LinkElement.h"

namespace hypertext {

// Where a page stands.
struct PageSurroundings {
  irr::IrrlichtDevice* device;
  std::string folder;  // of its pictures; ends in "/"
  LinkElement::OpenPage openPage;
};

// Null when the text isn't a complete element. What follows the element doesn't count.
std::unique_ptr<IDocElement> parseHTI(std::string_view text, const PageSurroundings& surroundings);

// Writes a text so that a page shows it as it is, quotes included: "\\T" + quoteForHTI(text) + "\\n". Every
// text that isn't the program's own goes through here, as it could change the page.
std::string quoteForHTI(std::string_view text);

}  // namespace hypertext
