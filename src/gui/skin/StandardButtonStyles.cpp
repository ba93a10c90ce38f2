/*
 * Fills a ButtonPanes with a fixed table of named button styles. Each row is turned into a
 * ButtonStyle: its fill becomes four corner colours, its icon name a texture, and its caption an
 * optional text colour. The rows are added from top to bottom, which settles both their indexes
 * and which of two equal names wins. A new row is therefore best put at the end, where it shifts
 * no other index.
 */
#include "gui/skin/StandardButtonStyles.h"

using irr::u32;
using irr::video::SColor;

namespace {

// Tells how the row's single colour is spread over the button's four corners.
enum Fill {
  PLAIN,
  TO_WHITE,  // white in the upper left and lower right corner
};

// GENERAL leaves the style without a text colour of its own, so that the caption is drawn in the
// skin's colour for button texts. The other two are for fills on which that colour would not do.
enum Caption { GENERAL, BLACK, WHITE };

// The rows are initialised by position, so the order of these fields matters. The last two have
// defaults and may be left out, but a row with an icon must name its caption too.
struct StandardStyle {
  const char* name;
  ButtonStyle::Style style;
  Fill fill;
  // Packed as alpha, red, green and blue, one byte each. The alpha counts too: 0x80808080 is a
  // half transparent grey, while 0xFF808080 is an opaque one.
  u32 colour;
  Caption caption = GENERAL;
  // A bare file name without folder and ending, or null for a button without an icon.
  const char* icon = nullptr;
};

// Names with "Vis" are for chosen items on a page, those with "Row" for chosen items in a list. The order
// matters: a style's place is its index.
constexpr StandardStyle standardStyles[] = {
    {"blueVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFF48A4FF, BLACK},
    {"blueRow", ButtonStyle::FLAT, TO_WHITE, 0xFF6464FF, BLACK},
    {"blueNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF388FFF},
    {"greenNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF5CB700},
    {"greenRow", ButtonStyle::FLAT, TO_WHITE, 0xFF00FF00, BLACK},
    {"redNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFF2D1C},
    {"redRow", ButtonStyle::FLAT, TO_WHITE, 0xFFFF2D1C, BLACK},
    // These two can only be reached by their index, since the brighter ones below have the same names.
    {"yellowVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFFE3E336, BLACK},
    {"yellowRow", ButtonStyle::FLAT, TO_WHITE, 0xFFE3E336, BLACK},
    {"magentaVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFF00FF, BLACK},
    {"magentaRow", ButtonStyle::FLAT, TO_WHITE, 0xFFFF00FF, BLACK},
    {"brownVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFFAF9240, BLACK},
    {"brownRow", ButtonStyle::FLAT, TO_WHITE, 0xFFAF9240, BLACK},
    {"yellowVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFFFF00, BLACK},
    {"yellowRow", ButtonStyle::FLAT, TO_WHITE, 0xFFFFFF00, BLACK},
    {"orangeVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFF8000, BLACK},
    {"orangeRow", ButtonStyle::FLAT, TO_WHITE, 0xFFFF8000, BLACK},
    {"cyanVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFF00FFFF, BLACK},
    {"cyanRow", ButtonStyle::FLAT, PLAIN, 0xFF00FFFF, BLACK},
    {"greyRow", ButtonStyle::FLAT, PLAIN, 0xFFFFFFFF, BLACK},
    {"greyVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFF808080, WHITE},
    {"stdVis", ButtonStyle::NINE_PATCH, PLAIN, 0xFF40607D, WHITE},
    {"stdRow", ButtonStyle::FLAT, PLAIN, 0xFF40607D, WHITE},
    {"lightNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFFFFFF, BLACK},
    {"stdNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060},
    {"sensorsNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "sensorsIcon"},
    {"gearNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "gearIcon"},
    {"altimeterNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "altimeterIcon"},
    {"weatherNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "weatherIcon"},
    {"downloadChartNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "downloadChartIcon"},
    {"editChartNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "editChartIcon"},
    {"forwardingNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "forwardingIcon"},
    {"helpNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "helpIcon"},
    {"upNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "procArrowUp"},
    {"downNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "procArrowDown"},
    {"roll_leftNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "roll_left"},
    {"roll_rightNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "roll_right"},
    {"yaw_leftNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "yaw_left"},
    {"yaw_rightNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "yaw_right"},
    {"pitch_upNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "pitch_up"},
    {"pitch_downNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFF606060, GENERAL, "pitch_down"},
    {"directNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFF00FF, GENERAL, "direct"},
    {"procNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFF00FF, GENERAL, "proc"},
    {"direct2Normal", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFF00FF, GENERAL, "direct2"},
    {"proc2Normal", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFF00FF, GENERAL, "proc2"},
    {"intermediateNormal", ButtonStyle::NINE_PATCH, PLAIN, 0xFFFF00FF, WHITE},
    {"directRow", ButtonStyle::FLAT, TO_WHITE, 0xFFFF00FF, GENERAL, "direct"},
    {"procRow", ButtonStyle::FLAT, TO_WHITE, 0xFFFF00FF, GENERAL, "proc"},
    {"procStdRow", ButtonStyle::FLAT, PLAIN, 0xFFFFFFFF, GENERAL, "proc"},
    {"menuRow", ButtonStyle::FLAT, TO_WHITE, 0xFFAF9240, GENERAL, "menu"},
    {"menuStdRow", ButtonStyle::FLAT, PLAIN, 0xFFFFFFFF, GENERAL, "menu"},
    {"binTransparent", ButtonStyle::NINE_PATCH, PLAIN, 0x80808080, WHITE, "bin"},
    {"renameTransparent", ButtonStyle::NINE_PATCH, PLAIN, 0x80808080, WHITE, "rename"},
};

}  // namespace

void addStandardButtonStyles(ButtonPanes& buttons, const ButtonPanes::GetPicture& getPicture) {
  for (const StandardStyle& standard : standardStyles) {
    // For "blueRow" the corner is white and the colour 0xFF6464FF. With PLAIN both are the same,
    // so the button has one even colour.
    const SColor colour(standard.colour), corner(standard.fill == TO_WHITE ? 0xFFFFFFFF : standard.colour);
    ButtonStyle style;
    style.style = standard.style;
    // The first and last places are the upper left and lower right corners, so a TO_WHITE button
    // shades from white to its colour and back along that diagonal.
    style.colours = {corner, colour, colour, corner};
    // The icon "procArrowUp" is read from media/procArrowUp.png. Several rows may name the same
    // picture, as "directNormal" and "directRow" do.
    if (standard.icon) style.icon = getPicture("media/" + std::string(standard.icon) + ".png");
    // Without this test a GENERAL row would get white as a fixed colour, and its caption would no
    // longer follow the skin's.
    if (standard.caption != GENERAL)
      style.textColour = SColor(standard.caption == BLACK ? 0xFF000000 : 0xFFFFFFFF);
    // Adding a name again makes it mean the newer style. "yellowVis" stands at places 7 and 13,
    // counted from 0, so its name leads to 13 and the duller yellow keeps 7. The indexes match the
    // places only if `buttons` held no styles before.
    buttons.add(standard.name, style);
  }
}
