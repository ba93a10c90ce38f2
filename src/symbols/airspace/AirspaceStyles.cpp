/*
 * Picks the look of an airspace's edge from one of two tables, one for the dark style and one for
 * every other style. Both grow from the same plain dark rows: the light table first replaces or
 * adds rows, and then each gets its own thin borders. A lookup turns the class, and in some cases
 * the name or the floor, into a key and falls back to a general row when the key is not listed.
 * The tables are built on first use and stay, so the returned references remain valid.
 */
#include "symbols/airspace/AirspaceStyles.h"

#include <map>
#include <string_view>
#include <vector>

#include "chart/elements/AirspaceElement.h"

namespace {

// One line of a table: all the classes named here get a copy of the same style.
struct Row {
  std::vector<const char*> classes;
  AirspaceStyle style;
};
using Table = std::map<std::string, AirspaceStyle, std::less<>>;

// Readable values for the `joined` and `shadeSurface` columns of the rows below.
constexpr bool joined = true, cut = false, shaded = true;

// Works on its own copy of the table, so the base stays as it was. A class that is already there
// gets the whole new style, and nothing of the old one is kept, not even its keyline.
Table extend(Table table, const std::vector<Row>& rows) {
  for (const Row& row : rows)
    for (const char* name : row.classes) table.insert_or_assign(name, row.style);
  return table;
}

// Each class must be in the table already, because at() throws for an unknown key. Rows therefore
// have to be added before their keylines.
Table addKeylines(Table table, irr::u32 colour, const std::vector<const char*>& classes) {
  for (const char* name : classes) table.at(name).keyline = colour;
  return table;
}
constexpr irr::u32 paleKeyline = 0xFFC8C8C8, darkKeyline = 0xFF000000;

const Table& getPlainDarkTable() {
  static const Table table =
      extend({}, {
                     {{"Default"}, {"airspaceLine", 0xFFFFFFFF, 1, 1, joined}},
                     {{"A", "B"}, {"airspaceLine", 0xFF339BFF, 1, 1.25, joined, shaded}},
                     {{"C", "CTR"}, {"airspaceLine", 0xFFF700F7, 1, 1.25, joined, shaded}},
                     {{"D"}, {"dashed", 0xFF8AC6FF, 1, 1.5, cut, shaded}},
                     {{"E", "DO", "O", "OTHER"}, {"airspaceLine", 0xC4404040, 1, 0.9, joined}},
                     {{"F", "G"}, {"airspaceLine", 0xFF004080, 1, 0.9, joined}},
                     {{"WA", "AA", "DA"}, {"dashed", 0xFFFFFF00, 1.5, 1.5, cut}},
                     {{"RA", "PA", "TSA", "TRA"}, {"dashedStrong", 0xFFFF3C3C, 1.5, 1.5, cut}},
                     {{"MOA", "ADIZ"}, {"dashed", 0xFFFF00FF, 1.5, 1.5, cut}},
                     {{"NSA"}, {"dashed", 0xFFEF00B6, 0.5, 2.14, cut}},
                     {{"RAS"}, {"airspaceLine", 0xC400A5A5, 1, 1, joined}},
                     {{"CTA", "FIS"}, {"dashed", 0xFF00C602, 1, 1.25, cut}},
                     {{"FIR", "UIR"}, {"dashed", 0xFF00FFFF, 1, 1, cut}},
                     {{"RMZ", "ATZ"}, {"noShadeDashed", 0xFF0010B2, 1.5, 0.9, cut, shaded, 0x80B1CFFF}},
                     {{"TMZ"}, {"icaoTMZ", 0xE6101112, 0.6, 2, cut}},
                     {{"PROTECT"}, {"dashed", 0xFFC0C0C0, 0.5, 1, cut}},
                     {{"UTA", "TMA", "OCA", "CBA"}, {"airspaceLine", 0xFFE0B400, 1, 1, joined}},
                     {{"AMA"}, {"airspaceLine", 0xFF906B00, 1, 0.9, joined}},
                     {{"AWY"}, {"dashed", 0xFFE1E100, 2.5, 1, cut}},
                     {{"TP"}, {"airspaceLine", 0xFFAAAAAA, 1, 1.25, joined}},
                     {{"Border"}, {"dashed", 0xFF000000, 0.5, 1, cut}},
                 });
  return table;
}

// Red and yellow lines may lie on ground of the same warning colour, so they get a dark border.
const Table& getDarkTable() {
  static const Table table =
      addKeylines(addKeylines(getPlainDarkTable(), paleKeyline,
                              {"E", "DO", "O", "OTHER", "F", "G", "RMZ", "ATZ", "TMZ", "Border"}),
                  darkKeyline, {"RA", "PA", "TSA", "TRA", "WA", "AA", "DA", "AWY"});
  return table;
}

// Where this table differs from the dark one, it follows printed charts.
const Table& getLightTable() {
  // This starts from the plain table so that the pale keylines of the dark style are not
  // inherited: RMZ, for example, has none here. FIS shows why the keylines come last, as its
  // replaced row would have dropped an earlier one.
  static const Table table =
      addKeylines(extend(getPlainDarkTable(),
                         {
                             {{"A"}, {"icao_CD", 0xFFD11A3F, 1, 2, joined, shaded}},
                             {{"B", "C", "D"}, {"icao_CD", 0xFF122484, 1, 2, joined, shaded}},
                             {{"E"}, {"airspaceLine", 0xFF001185, 1, 1, joined}},
                             {{"CTR"}, {"airspaceLineDashed", 0xFF122484, 1, 1, cut, shaded}},
                             {{"RA", "PA", "TRA", "TSA", "DA"}, {"icaoRA", 0xFFFF003A, 2, 2, cut}},
                             {{"FIS"}, {"noShadeDashed", 0xFF00C01D, 0.75, 1.25, cut}},
                             {{"AA"}, {"airspaceLineDashed", 0xFFB80028, 1.5, 0.9, cut}},
                             {{"MRT"}, {"airspaceLine", 0xDCB3001B, 1, 0.5, joined}},
                         }),
                  darkKeyline,
                  {"Default", "FIS", "WA", "AWY", "FIR", "UIR", "CTA", "UTA", "TMA", "OCA", "CBA", "TP",
                   "PROTECT", "RAS"});
  return table;
}

// In Canada the name of a class F airspace tells its kind: CYR is restricted, CYA advisory, CYD dangerous.
std::string_view getKindOfClassF(std::string_view name) {
  // Cuts the name from its end until one of the codes is the ending, so digits after a code do no
  // harm: "CYR606" shrinks to "CYR" and gives "RA". With several codes in a name the last one
  // counts.
  for (; name.size() >= 3; name.remove_suffix(1)) {
    if (name.ends_with("CYR")) return "RA";
    if (name.ends_with("CYA") || name.ends_with("CYD")) return "WA";
  }
  return "F";
}

}  // namespace

const AirspaceStyle& AirspaceStyle::of(const AirspaceElement& airspace, Style2D style) {
  const Table& table = style == Style2D::DARK ? getDarkTable() : getLightTable();
  const auto find = [&](std::string_view name,
                        std::string_view otherwise = "Default") -> const AirspaceStyle& {
    // The fallback key is not checked, so "Default" and "RAS" must stay in both tables.
    const auto found = table.find(name);
    return (found != table.end() ? found : table.find(otherwise))->second;
  };
  const std::string& name = airspace.Class;
  const bool isControlZone = airspace.isFromSurface() && (name == "B" || name == "C" || name == "D");
  // Outside the dark style, B, C and D that begin at the surface share the look of a CTR. The dark
  // style keeps the look of their class.
  if (isControlZone && style != Style2D::DARK) return find("CTR");
  // The last word may be any listed class, so a RAS whose name ends in "TMZ" is drawn as a TMZ.
  if (name == "RAS") return find(extractRASLocalType(airspace.name), "RAS");
  if (name == "F") return find(getKindOfClassF(airspace.name));
  return find(name);
}

std::string extractRASLocalType(const std::string& name) {
  constexpr std::size_t longest = 19;
  // The size is tested first because size() - 2 would wrap round for a shorter name. For "NORTH
  // TMZ" the blank is at 5, the word has 9 - 5 - 1 = 3 letters, and the result is "TMZ".
  const std::size_t blank = name.size() < 2 ? name.npos : name.rfind(' ', name.size() - 2);
  return blank == name.npos || name.size() - blank - 1 > longest ? "" : name.substr(blank + 1);
}
