/*
 * Turns the statements of a region's description into chart elements. FormMaker builds a form for
 * each element, as an IniFile with the keys that the element's reader expects, and
 * readChartElement makes the elements once all statements are in. The order of statements matters:
 * runways and frequencies go into the form of the last airport, approaches into the section of the
 * last runway, and airways join points that were named before. All positions are moved to the
 * given centre.
 */
#include "chartwriter/RegionChart.h"

#include <cmath>
#include <stdexcept>

#include "chart/elements/AirportElement.h"
#include "chart/elements/ElementTypes.h"
#include "chart/elements/GroundGeometryElement.h"
#include "chart/elements/records/FormWriter.h"
#include "core/math/Geodesy.h"
#include "practice/description/Landscape.h"

namespace {

using Ground = GroundGeometryElement;
using Fields = std::map<std::string, std::string>;

const std::string warning = "Invented. Not for navigation.";
const std::string goodAccuracy = std::to_string(GOOD_ACCURACY);

// The element that a kind of statement becomes: its type, the key for its name, and fields that the statement
// can leave out.
struct PointKind {
  IChartElement::Type type;
  std::string nameKey;
  Fields fields;
};
// Only a waypoint has its name as "Ident". The other kinds need an Ident among the statement's
// values if an airway is to find them.
const std::map<std::string, PointKind> pointKinds{
    {"airport", {IChartElement::AIRPORT, "Name", {{"Accuracy", goodAccuracy}}}},
    {"vor", {IChartElement::VOR, "Name", {}}},
    {"ndb", {IChartElement::NDB, "Name", {}}},
    {"waypoint", {IChartElement::WAYPOINT, "Ident", {{"pub", "1"}}}},
    {"obstacle", {IChartElement::OBSTRUCTION, "Rem", {}}},
    {"mark", {IChartElement::MARK, "Name", {}}},
    {"peak", {IChartElement::POI, "name", {{"type", "peak"}}}},
    {"place", {IChartElement::POI, "name", {{"Alt", "32767"}}}},
};
// The table gives only the kind. Whether the element is an area or a line depends on the
// statement's own shape.
const std::map<std::string, Ground::Kind> groundKinds{
    {"island", Ground::COASTLINE}, {"lake", Ground::LAKE},         {"river", Ground::RIVER},
    {"highway", Ground::HIGHWAY},  {"railway", Ground::RAILWAY},   {"taxiway", Ground::TAXIWAY},
    {"apron", Ground::APRON},      {"terminal", Ground::TERMINAL}, {"hangar", Ground::HANGAR},
    {"helipad", Ground::HELIPAD},
};

// Turns the statements of the description into the forms of chart elements.
class FormMaker {
 public:
  explicit FormMaker(ChartPosition centre) : centre(centre) {}
  void add(const Statement& statement);

  // In the order of the statements, though not one for one: an airway can add several forms, while
  // a runway, an approach or a frequency adds to an existing one.
  std::vector<IniFile> forms;

 private:
  // The reference holds only until the next form is started, because the vector may then move its
  // forms.
  IniFile& startForm(IChartElement::Type type, const std::string& nameKey, const Statement& statement,
                     const Fields& standard = {});
  void setPosition(IniFile& form, const std::string& section, const RegionPoint& point,
                   const std::string& longKey = "Long", const std::string& latKey = "Lat") const;
  void setLine(IniFile& form, const std::string& countKey, const std::string& name,
               const RegionLine& line) const;
  void addPoint(const Statement& statement, const PointKind& kind);
  void addGround(const Statement& statement, Ground::Kind kind);
  void addAirspace(const Statement& statement);
  void addAirway(const Statement& statement);
  void addRunway(const Statement& statement);
  void addApproach(const Statement& statement);
  void addFrequency(const Statement& statement);

  ChartPosition centre;
  // Filled by addPoint and read by addAirway. A later point with the same ident replaces the
  // earlier one.
  std::map<std::string, RegionPoint> pointsByIdent;
  std::size_t airport = 0;  // the last airport's index in `forms`
  // The section of the last runway, where addApproach puts its items.
  std::string runwaySection;
};

void setFields(IniFile& form, const std::string& section, const Fields& fields) {
  for (const auto& [key, value] : fields) form.set(section, key, value);
}

// Raises the count that is stored under `countKey`, and gives the number of the new item.
std::string countUp(IniFile& form, const std::string& section, const std::string& countKey) {
  // With 2 stored, the new item gets the number 2 and the count becomes 3, so the count stays one
  // above the last number.
  const int count = convertStringTo<int>(form.get(section, countKey));
  form.set(section, countKey, std::to_string(count + 1));
  return std::to_string(count);
}

// Stores an airspace's limit, such as "2500MSL".
void setLimit(IniFile& form, const std::string& limit, const std::string& key,
              const std::string& referenceKey) {
  // "2500MSL" gives 2500 with the reference 1, and "1000AGL" gives 1000 with 0. A limit with
  // neither ending gets 2.
  form.set("", key, std::to_string(convertStringTo<int>(limit)));
  form.set("", referenceKey, limit.ends_with("AGL") ? "0" : limit.ends_with("MSL") ? "1" : "2");
}

IniFile& FormMaker::startForm(IChartElement::Type type, const std::string& nameKey,
                              const Statement& statement, const Fields& standard) {
  IniFile& form = forms.emplace_back();
  // Later values replace earlier ones, so a statement can overrule the kind's standard fields, and
  // the name wins over all. For an obstacle the name goes into "Rem" and takes the warning's place
  // there, while "description" still carries it.
  setFields(form, "", {{"Type", getTypeName(type)}, {"Rem", warning}, {"description", warning}});
  setFields(form, "", standard);
  setFields(form, "", statement.values);
  form.set("", nameKey, statement.name);
  return form;
}

void FormMaker::setPosition(IniFile& form, const std::string& section, const RegionPoint& point,
                            const std::string& longKey, const std::string& latKey) const {
  const ChartPosition position = point.toPosition(centre);
  // A region moved across the 180th meridian can get longitudes beyond it; the remainder brings
  // 190 back to -170.
  form.set(section, longKey, formatDegrees(std::remainder(position.longitude, 360)));
  form.set(section, latKey, formatDegrees(position.latitude));
}

void FormMaker::setLine(IniFile& form, const std::string& countKey, const std::string& name,
                        const RegionLine& line) const {
  // The number from countUp names the point's section: "p0", "p1" and so on for ground, plain
  // numbers for an airspace, whose name part is empty. At the end the count equals the number of
  // points.
  for (const RegionPoint& point : line) setPosition(form, name + countUp(form, "", countKey), point);
}

void FormMaker::addPoint(const Statement& statement, const PointKind& kind) {
  // Taken before startForm appends the form, so it is the index of this very airport. An index
  // stays valid when the vector grows, unlike a reference.
  if (kind.type == IChartElement::AIRPORT) airport = forms.size();
  IniFile& form = startForm(kind.type, kind.nameKey, statement, kind.fields);
  // Throws if the statement has no point.
  setPosition(form, "", statement.points.at(0));
  pointsByIdent[form.get("", "Ident")] = statement.points.at(0);
}

void FormMaker::addGround(const Statement& statement, Ground::Kind kind) {
  std::vector<ChartPosition> outline;
  for (const RegionPoint& point : statement.points) outline.push_back(point.toPosition(centre));
  // An outline's size comes from its area, a line's from its width in tenths: a WIDTH of 4.5 gives
  // 45. The result is rounded and held at 65535 below, so a WIDTH of 7000 gives that instead of
  // 70000.
  const double size = statement.isOutline() ? calcPolygonArea(outline) / Ground::squareMetresPerSize
                                            : statement.getNumber("WIDTH") * 10;
  const Fields fields{{"type", std::to_string(kind)},
                      {"geotype", std::to_string(statement.isOutline() ? Ground::AREA : Ground::LINE)},
                      {"altitude", "32767"},
                      {"additionalData", std::to_string(std::min(std::lround(size), long(UINT16_MAX)))}};
  setLine(startForm(IChartElement::GROUNDGEOMETRY, "name", statement, fields), "posCount", "p",
          statement.points);
}

void FormMaker::addAirspace(const Statement& statement) {
  IniFile& form = startForm(IChartElement::AIRSPACE, "name", statement);
  // Both limits are required; at throws if one is missing.
  setLimit(form, statement.values.at("BOTTOM"), "Bot", "mslReferenceBottom");
  setLimit(form, statement.values.at("TOP"), "Top", "mslReferenceTop");
  setLine(form, "VCount", "", statement.points);
}

void FormMaker::addAirway(const Statement& statement) {
  const std::vector<std::string> via = parseSeparatedString(statement.values.at("VIA"), ',');
  // Each pair of neighbours becomes a segment of its own under the airway's name: A,B,C gives A to
  // B and B to C, and a single ident gives none. An ident that no earlier statement has defined
  // throws.
  for (std::size_t end = 1; end < via.size(); ++end) {
    IniFile& form = startForm(IChartElement::AIRWAY_SEGMENT, "Name", statement);
    setPosition(form, "", pointsByIdent.at(via[end - 1]), "startLong", "startLat");
    setPosition(form, "", pointsByIdent.at(via[end]), "endLong", "endLat");
    // The flags are written in either case: with only "mea" given, meaAvail is 1 and the other two
    // are 0.
    for (const std::string altitude : {"mea", "moca", "maa"})
      form.set("", altitude + "Avail", statement.has(altitude) ? "1" : "0");
  }
}

void FormMaker::addRunway(const Statement& statement) {
  // The airport's statement must come before those of its runways.
  IniFile& form = forms.at(airport);
  runwaySection = "Run" + countUp(form, "", "RunCnt");
  setFields(form, runwaySection, statement.values);
  form.set(runwaySection, "Accuracy", goodAccuracy);
  // Without a point no ends are computed, and the form has only what the statement's values say.
  if (statement.points.empty()) return;
  const Landscape::Strip strip = getStrip(statement, statement.points.front());
  setPosition(form, runwaySection, strip.from, "Long0", "Lat0");
  setPosition(form, runwaySection, strip.to, "Long1", "Lat1");
  // Both ends get the airport's elevation, even if the statement gives others.
  setFields(form, runwaySection, {{"Ele0", form.get("", "Ele")}, {"Ele1", form.get("", "Ele")}});
}

void FormMaker::addApproach(const Statement& statement) {
  IniFile& form = forms.at(airport);
  // An approach must follow its runway. With END 1 and a stored count of 2, its keys start with
  // "App1[2]." and App1Cnt becomes 3. MHZ and KHZ must both be given, or at throws.
  const std::string list = "App" + statement.values.at("END");
  const std::string item = list + "[" + countUp(form, runwaySection, list + "Cnt") + "].";
  form.set(runwaySection, item + "Name", statement.name);
  for (const char* key : {"MHZ", "KHZ"}) form.set(runwaySection, item + key, statement.values.at(key));
}

void FormMaker::addFrequency(const Statement& statement) {
  IniFile& form = forms.at(airport);
  const std::string section = "Freq" + countUp(form, "", "FreqCnt");
  setFields(form, section, statement.values);
  // Set after the statement's values, so Name and Count can't be overruled by them.
  setFields(form, section, {{"Name", statement.name}, {"Count", "1"}});
}

void FormMaker::add(const Statement& statement) {
  const std::string& kind = statement.kind;
  if (pointKinds.contains(kind)) return addPoint(statement, pointKinds.at(kind));
  if (groundKinds.contains(kind)) return addGround(statement, groundKinds.at(kind));
  if (kind == "airspace") return addAirspace(statement);
  if (kind == "airway") return addAirway(statement);
  if (kind == "runway") return addRunway(statement);
  if (kind == "approach") return addApproach(statement);
  if (kind == "frequency") return addFrequency(statement);
  // A valley is accepted but makes no element. Any other unknown kind throws, so that a misspelt
  // statement isn't silently dropped.
  const bool isOnlyTerrain = kind == "valley";
  if (!isOnlyTerrain) throw std::runtime_error("No such kind: " + kind);
}

}  // namespace

std::vector<std::unique_ptr<IChartElement>> createRegionElements(const Description& description,
                                                                 ChartPosition centre) {
  FormMaker maker(centre);
  for (const Statement& statement : description) maker.add(statement);
  std::vector<std::unique_ptr<IChartElement>> elements;
  // The forms are read only now because later statements may still add runways or frequencies to
  // an airport. The elements keep the order of the forms.
  for (const IniFile& form : maker.forms) elements.push_back(readChartElement(form));
  return elements;
}
