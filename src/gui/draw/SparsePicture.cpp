#include "gui/draw/SparsePicture.h"

#include <algorithm>

#include "engine/Ref.h"
#include "gui/draw/Drawer2D.h"

using irr::core::vector2df;
using irr::video::IImage;
using irr::video::ITexture;
using irr::video::SColor;

namespace {

constexpr int cells = 16;  // the grid's cells in each direction

// Finds the cells in which the picture shows something.
class PaintedCells {
 public:
  PaintedCells(irr::video::IVideoDriver* driver, ITexture* texture)
      : image(engine::Ref<IImage>::adopt(driver->createImage(texture, {0, 0}, texture->getSize()))) {
    if (image && image->getColorFormat() == irr::video::ECF_A8R8G8B8)
      texels = static_cast<const irr::u32*>(image->lock());
  }
  ~PaintedCells() {
    if (texels) image->unlock();
  }

  bool contains(int column, int row) const {
    if (!texels) return true;
    const irr::core::dimension2di size(image->getDimension());
    const Range x = getRange(column, size.Width), y = getRange(row, size.Height);
    for (int line = y.begin; line < y.end; ++line) {
      const irr::u32* const texel = texels + line * size.Width;
      const auto isSeen = [](irr::u32 colour) { return colour >> 24 != 0; };
      if (std::any_of(texel + x.begin, texel + x.end, isSeen)) return true;
    }
    return false;
  }

 private:
  struct Range {
    int begin, end;
  };
  static Range getRange(int cell, int texelCount) {
    // When a picture is drawn at a quarter of its size, a texel shows up to so many texels away.
    constexpr int blur = 8;
    return {std::max(0, cell * texelCount / cells - blur),
            std::min(texelCount, (cell + 1) * texelCount / cells + blur)};
  }

  engine::Ref<IImage> image;
  const irr::u32* texels = nullptr;  // null when the picture can't be read
};

void addGrid(MeshBuffer2D& mesh) {
  for (int row = 0; row <= cells; ++row)
    for (int column = 0; column <= cells; ++column) {
      const vector2df place(irr::f32(column) / cells, irr::f32(row) / cells);
      mesh.Vertices.push_back(flatVertex(place.X, place.Y, 0xFFFFFFFF, place));
    }
}

// Adds a square that covers `width` cells of the grid in both directions.
void addSquare(MeshBuffer2D& mesh, int column, int row, int width) {
  const auto corner = [&](int x, int y) { return irr::u16((row + y) * (cells + 1) + column + x); };
  const irr::u16 right = corner(width, 0), below = corner(0, width);
  for (const irr::u16 index : {corner(0, 0), right, below, below, right, corner(width, width)})
    mesh.Indices.push_back(index);
}

void addPaintedSquares(MeshBuffer2D& mesh, const PaintedCells& painted) {
  int count = 0;
  for (int row = 0; row < cells; ++row)
    for (int column = 0; column < cells; ++column)
      if (painted.contains(column, row)) {
        addSquare(mesh, column, row, 1);
        ++count;
      }
  // With few empty cells, one square is drawn faster than many small ones.
  if (count < cells * cells * 2 / 3) return;
  mesh.Indices.clear();
  addSquare(mesh, 0, 0, cells);
}

}  // namespace

SparsePicture::SparsePicture(Drawer2D& drawer, ITexture* texture) : drawer(drawer) {
  if (!texture) return;
  addGrid(mesh);
  addPaintedSquares(mesh, PaintedCells(drawer.getDevice()->getVideoDriver(), texture));
  set2DMaterialParams(mesh.Material, irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE,
                      drawer.getMaterialType());
  mesh.Material.TextureLayer[0].TrilinearFilter = false;  // looks the same and takes a third longer
  mesh.Material.setTexture(0, texture);
}

void SparsePicture::draw(const vector2df& centre, const vector2df& size, irr::f32 angle, SColor tint,
                         const irr::core::recti* clip) {
  if (mesh.Indices.empty()) return;
  setTint(tint);
  drawer.draw2DMeshBuffer(&mesh, centre, size, angle, vector2df(0.5f, 0.5f), clip);
}

void SparsePicture::setTint(SColor tint) {
  if (mesh.Vertices[0].Color == tint) return;
  for (irr::u32 i = 0; i < mesh.Vertices.size(); ++i) mesh.Vertices[i].Color = tint;
}
