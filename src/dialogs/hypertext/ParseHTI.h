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

// What a page needs from its surroundings.
struct PageSurroundings {
  irr::IrrlichtDevice* device;
  std::string folder;  // the folder of its pictures; ends in "/"
  LinkElement::OpenPage openPage;
};

// Null when the text isn't a complete element. What follows the element doesn't count.
std::unique_ptr<IDocElement> parseHTI(std::string_view text, const PageSurroundings& surroundings);

// Quotes a text so that a page shows it unchanged: "\\T" + quoteForHTI(text) + "\\n". Use it for every text
// that isn't the program's own, as that might contain commands.
std::string quoteForHTI(std::string_view text);

}  // namespace hypertext
