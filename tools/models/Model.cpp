/*
 * Reads a text of one statement per line into a model. One reader lives through all the lines and
 * collects named points and coloured parts; faces and solids go to the latest part. So points must
 * come before the faces that use them, and a colour before the first face. An error is passed on
 * with its line in front.
 */
#include "Model.h"

#include <algorithm>
#include <istream>
#include <map>
#include <sstream>

using irr::core::vector3df;

// Adds up the cross products of a fan of triangles, so that a repeated point, which adds nothing,
// does no harm. The direction follows the order of the points.
vector3df getNormal(const Face& face) {
  vector3df sum;
  for (std::size_t i = 2; i < face.size(); ++i)
    sum += (face[i - 1].position - face[0].position).crossProduct(face[i].position - face[0].position);
  return sum.normalize();
}

namespace {

vector3df getMiddle(const Face& points) {
  vector3df sum;
  for (const ModelPoint& point : points) sum += point.position;
  return sum / float(points.size());
}

class ModelReader {
 public:
  void read(std::istream& words) {
    std::string kind;
    if (!(words >> kind)) return;
    if (kind == "point") return readPoint(words);
    if (kind == "colour") return readColour(words);
    if (model.empty()) throw std::runtime_error("no colour yet");
    if (kind == "face") return model.back().faces.push_back(readRing(words));
    if (kind == "solid") return readSolid(words);
    throw std::runtime_error("unknown statement");
  }

  Model model;

 private:
  void readPoint(std::istream& words) {
    std::string name;
    ModelPoint point;
    if (!(words >> name >> point.position.X >> point.position.Y >> point.position.Z))
      throw std::runtime_error("a point has a name and three numbers");
    words >> point.onPicture.X >> point.onPicture.Y;
    points[name] = point;
    point.position.X *= -1;
    // The mirror image comes for free: "point a 2 0 5" also defines -a at -2 0 5.
    points['-' + name] = point;
  }

  void readColour(std::istream& words) {
    irr::u32 rgb = 0;
    if (!(words >> std::hex >> rgb)) throw std::runtime_error("a colour has six hexadecimal digits");
    ModelPart& part = model.emplace_back();
    part.colour = irr::video::SColor(0xFF000000 | rgb);
    words >> part.picture;
  }

  // Stops behind a "/" or at the end of the line. Only in the latter case has the stream failed,
  // which tells readSolid that this was the last ring.
  Face readRing(std::istream& words) {
    Face ring;
    for (std::string name; words >> name && name != "/";) {
      if (!points.contains(name)) throw std::runtime_error("no point " + name);
      ring.push_back(points[name]);
    }
    if (ring.size() < 3) throw std::runtime_error("fewer than three points");
    return ring;
  }

  void readSolid(std::istream& words) {
    Face from = readRing(words);
    for (bool isFirst = true; words; isFirst = false) {
      const Face to = readRing(words);
      if (to.size() != from.size()) throw std::runtime_error("rings of different sizes");
      const vector3df inside = (getMiddle(from) + getMiddle(to)) / 2;
      if (isFirst) addFacingAway(from, inside);
      // Joins the rings side by side, with `last` one point behind i: for four points the pairs
      // are 3 0, 0 1, 1 2, 2 3. Both rings must therefore list their points in matching order.
      for (std::size_t i = 0, last = to.size() - 1; i < to.size(); last = i++)
        addFacingAway({from[last], from[i], to[i], to[last]}, inside);
      if (!words) addFacingAway(to, inside);
      from = to;
    }
  }

  // A normal that points towards `inside` gives a negative product, and reversing the points turns
  // it round. So the rings of a solid may run either way.
  void addFacingAway(Face face, const vector3df& inside) {
    const float outward = getNormal(face).dotProduct(getMiddle(face) - inside);
    if (outward < 0) std::ranges::reverse(face);
    if (outward != 0) model.back().faces.push_back(face);  // at a tip a face has no area
  }

  std::map<std::string, ModelPoint> points;
};

}  // namespace

Model readModel(std::istream& source) {
  ModelReader reader;
  for (std::string line; std::getline(source, line);) try {
      std::istringstream words(line.substr(0, line.find('#')));
      reader.read(words);
    } catch (const std::runtime_error& failure) {
      throw std::runtime_error(line + ": " + failure.what());
    }
  if (reader.model.empty()) throw std::runtime_error("no faces");
  return reader.model;
}
