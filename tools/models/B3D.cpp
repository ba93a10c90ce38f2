/*
 * Turns a model into nested chunks of bytes. Each chunk states its length ahead of its content, so
 * the strings are built from the inside outwards and joined at the end. Materials and triangle
 * lists are written by separate passes over the parts, linked only by number: both passes must
 * keep the same order.
 */
#include "B3D.h"

#include <bit>
#include <cstdint>

static_assert(std::endian::native == std::endian::little, "numbers are written as they lie in memory");

// The explicit length matters: numbers contain zero bytes, at which a plain C string would end.
template <class Number>
static std::string bytesOf(std::initializer_list<Number> numbers) {
  return {reinterpret_cast<const char*>(numbers.begin()), numbers.size() * sizeof(Number)};
}
static constexpr auto ints = bytesOf<std::int32_t>;
static constexpr auto floats = bytesOf<float>;

static std::string text(const std::string& characters) { return characters + '\0'; }
static std::string xyz(const irr::core::vector3df& vector) { return floats({vector.X, vector.Y, vector.Z}); }
static std::string rgba(const irr::video::SColorf& colour) {
  return floats({colour.r, colour.g, colour.b, colour.a});
}
// The length leaves out the tag and itself: a TRIS chunk with one triangle has 4 + 12 = 16 bytes
// of content and takes up 24.
static std::string chunk(const char* tag, const std::string& content) {
  return tag + ints({std::int32_t(content.size())}) + content;
}

static std::string writeMaterials(const Model& model) {
  constexpr int inColour = 1, multiplied = 2, blendedByAlpha = 1, withVertexColours = 2, picturesOfEach = 1;
  std::string pictures, brushes = ints({picturesOfEach});
  int pictureCount = 0;
  for (const ModelPart& part : model) {
    const float shininess = 0;
    // Only parts with a picture are counted: for parts with a picture, without and with one, this
    // gives 0, -1, 1.
    const int picture = part.picture.empty() ? -1 : pictureCount++;
    if (picture >= 0)  // the last five numbers mean: not shifted, scaled or turned
      pictures += text(part.picture) + ints({inColour, multiplied}) + floats({0, 0, 1, 1, 0});
    brushes += text("") + rgba(part.colour) + floats({shininess}) +
               ints({blendedByAlpha, withVertexColours, picture});
  }
  return (pictures.empty() ? "" : chunk("TEXS", pictures)) + chunk("BRUS", brushes);
}

static std::string writeMesh(const Model& model) {
  constexpr int withNormalAndColour = 3, coordinateSets = 1, coordinatesInSet = 2, noBrush = -1;
  std::string vertices = ints({withNormalAndColour, coordinateSets, coordinatesInSet}), triangleLists;
  int first = 0, brush = 0;
  for (const ModelPart& part : model) {
    std::string triangles = ints({brush++});
    for (const Face& face : part.faces) {
      // Twelve floats for each vertex, 3 + 3 + 4 + 2, which must agree with the three numbers at
      // the start of the vertices.
      for (const ModelPoint& point : face)
        vertices += xyz(point.position) + xyz(getNormal(face)) + rgba(part.colour) +
                    floats({point.onPicture.X, point.onPicture.Y});
      // A fan round the face's first point: a quadrangle with first = 4 gives 4 5 6 and 4 6 7.
      for (int i = 2; i < int(face.size()); ++i) triangles += ints({first, first + i - 1, first + i});
      first += int(face.size());
    }
    triangleLists += chunk("TRIS", triangles);
  }
  return chunk("MESH", ints({noBrush}) + chunk("VRTS", vertices) + triangleLists);
}

std::string writeB3D(const Model& model) {
  constexpr int version = 1;
  const std::string atOrigin = floats({0, 0, 0}), unscaled = floats({1, 1, 1}),
                    unturned = floats({1, 0, 0, 0});
  return chunk("BB3D", ints({version}) + writeMaterials(model) +
                           chunk("NODE", text("model") + atOrigin + unscaled + unturned + writeMesh(model)));
}
