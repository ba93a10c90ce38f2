/*
 * Parses a region's text line by line into statements. Each line is split into words; one that
 * starts at the margin opens a statement, an indented one adds to the last. Once the text is read,
 * circles and curves replace the points that described them.
 */
#include "practice/description/Description.h"

#include <cmath>
#include <cstdio>
#include <fstream>
#include <numbers>
#include <set>
#include <stdexcept>

#include "practice/description/Curves.h"

// A degree of longitude shrinks with the cosine of the latitude: at 60 degrees it takes 55.6 km
// east, while a degree of latitude takes 111.2 km north.
ChartPosition RegionPoint::toPosition(ChartPosition centre) const {
  constexpr double radiansPerDegree = std::numbers::pi / 180;
  constexpr double kmPerDegree = 6371.000785 * radiansPerDegree;
  return {centre.longitude + eastKm / (kmPerDegree * std::cos(centre.latitude * radiansPerDegree)),
          centre.latitude + northKm / kmPerDegree};
}

double Statement::getNumber(const std::string& key) const { return has(key) ? std::stod(values.at(key)) : 0; }

bool Statement::isOutline() const {
  static const std::set<std::string> kinds{"island",   "lake",   "airspace", "apron",
                                           "terminal", "hangar", "helipad"};
  return kinds.contains(kind);
}

// Splits a line at its spaces, except between quotes, which are removed.
static std::vector<std::string> splitIntoWords(const std::string& line) {
  std::vector<std::string> words(1);
  bool isQuoted = false;
  for (const char letter : line) {
    if (letter == '"')
      isQuoted = !isQuoted;
    else if (letter != ' ' || isQuoted)
      words.back() += letter;
    else
      words.emplace_back();
  }
  if (isQuoted) throw std::runtime_error("A quote isn't closed: " + line);
  std::erase(words, "");
  return words;
}

// The word mustn't be empty, which splitIntoWords ensures. The third number of a point is
// optional: "3.5,-2" is 3.5 km east and 2 km south, with feet left at 0.
static void addWord(Statement& statement, const std::string& word) {
  RegionPoint point;
  const std::size_t equals = word.find('=');
  if (equals != std::string::npos)
    statement.values[word.substr(0, equals)] = word.substr(equals + 1);
  else if (std::isalpha(word.front()))
    statement.values[word] = "1";
  else if (std::sscanf(word.c_str(), "%lf,%lf,%lf", &point.eastKm, &point.northKm, &point.feet) >= 2)
    statement.points.push_back(point);
  else
    throw std::runtime_error("Neither a point nor a field: " + word);
}

static void addLine(Description& description, const std::string& line) {
  const std::vector<std::string> words = splitIntoWords(line);
  if (words.empty() || line.front() == '#') return;
  auto word = words.begin();
  if (line.front() != ' ') {
    Statement& statement = description.emplace_back();
    statement.kind = *word++;
    // A word is the name only if it is quoted and directly follows the kind; otherwise it goes to
    // addWord like the rest.
    if (line.starts_with(statement.kind + " \"")) statement.name = *word++;
  }
  if (description.empty()) throw std::runtime_error("This goes on with nothing: " + line);
  for (; word != words.end(); ++word) addWord(description.back(), *word);
}

// The circle comes first, so that a statement with both keys gets a ragged circle. ROUGH=0 still
// draws a smooth curve, as the key's presence decides.
static void drawOut(Statement& statement) {
  if (statement.has("RADIUS"))
    statement.points = drawCircle(statement.points.at(0), statement.getNumber("RADIUS"));
  if (statement.has("ROUGH"))
    statement.points = drawCurve(statement.points, statement.isOutline(), statement.getNumber("ROUGH"));
}

Description readDescription(std::istream& text) {
  Description description;
  for (std::string line; std::getline(text, line);) addLine(description, line);
  // This waits for the whole text, since a later indented line may still add points or keys.
  for (Statement& statement : description) drawOut(statement);
  return description;
}

Description readDescription(const std::string& path) {
  std::ifstream text(path);
  if (!text) throw std::runtime_error("Can't read " + path);
  return readDescription(text);
}
