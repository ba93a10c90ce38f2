/*
 * Builds a vendor's zoomed-out images from the leaves upward: each round replaces the set of cells
 * by their parents and averages the children's PNG files into one image per parent. The files
 * carry the data from one level to the next, so a level must be complete before the next one
 * starts. The common list is written after the last image, so a run that stops early writes none.
 */
#include "chart/raster/ImagePyramid.h"

#include "chart/raster/ParentImage.h"
#include "chart/tree/AreaTree.h"
#include "core/Logger.h"
#include "core/files/Files.h"
#include "core/files/ReplaceFile.h"
#include "core/images/LoadImage.h"
#include "terrain/levels/IProgressScreen.h"

// Packs the image in memory first: the engine doesn't notice a full disk when it writes to a file itself.
static bool savePng(irr::IrrlichtDevice* device, irr::video::IImage& image, const std::string& path) {
  // A 512 by 512 image has 1,048,576 bytes and gets a buffer of twice that. The buffer must
  // outlive the file, which writes into it.
  std::string bytes(2 * image.getImageDataSizeInBytes(), '\0');  // room for an image that isn't compressible
  // The driver chooses the image format by the extension of the name given here.
  const auto file = engine::Ref<irr::io::IWriteFile>::adopt(
      device->getFileSystem()->createMemoryWriteFile(bytes.data(), irr::s32(bytes.size()), path.c_str()));
  return device->getVideoDriver()->writeImageToFile(&image, file.get()) &&
         replaceFile(path, bytes.substr(0, std::size_t(file->getPos())));
}

std::set<int> ImagePyramid::getParents(const std::set<int>& cells) {
  std::set<int> parents;
  // The set merges siblings, so a parent is computed once however many of its children are there.
  for (const int cell : cells) parents.insert(tree.getArea(cell)->getParentIndex());
  return parents;
}

bool ImagePyramid::calculateMipMapLevel(int cell) {
  const VendorBackgrounds& images = lists.front();
  const IArea& area = *tree.getArea(cell);
  ParentImage parent(area);
  for (const int child : area.getChildren()) {
    const std::string path = images.getBackgroundTexturePath(child);
    // A child without a file, or with one that can't be loaded, leaves its part of the parent
    // transparent.
    if (!fileExists(path)) continue;
    if (const auto image = loadImage(device, path)) parent.add(*tree.getArea(child), *image);
  }
  const auto image = engine::Ref<irr::video::IImage>::adopt(device->getVideoDriver()->createImage(
      irr::video::ECF_A8R8G8B8, {ParentImage::size, ParentImage::size}));
  parent.drawInto(*image);
  const std::string path = images.getBackgroundTexturePath(cell);
  logStringConsole("writing: " + path);
  return savePng(device, *image, path);
}

ImagePyramid::Result ImagePyramid::compute(IProgressScreen& progress) {
  std::set<int> cells;
  for (const VendorBackgrounds& list : lists) {
    // The old images go first, or a child that has no leaves any more could be averaged in from
    // its old file.
    if (list.isCommon())
      list.deleteFromStorage();
    else
      for (const int leaf : list.calculateLeafList()) cells.insert(leaf);
  }
  BgFile common{lists.front().getVendor(), lists.front().getRasterKind(), true, {}};
  constexpr int levels = AreaTree::levelsAboveLeaves;
  // All leaves lie equally deep, so the last round ends at the root and its parent is never asked
  // for.
  for (int level = 0; level < levels; ++level) {
    const std::wstring text =
        L"Calculating MipMap levels for Background Charts...\nThis will take a long time.\nProcessing "
        L"level " +
        std::to_wstring(level + 1) + L" of " + std::to_wstring(levels) + L".";
    cells = getParents(cells);
    double cellsDone = 0;
    for (const int cell : cells) {
      // With 7 levels, 30 of 120 cells done at level 2 give (2 + 0.25) / 7, about 0.32.
      if (progress.renderAll(text, (level + cellsDone++ / double(cells.size())) / levels)) return CANCELLED;
      if (!calculateMipMapLevel(cell)) return NOT_WRITTEN;
      common.cells.push_back(cell);
    }
  }
  progress.showState(L"Please wait...");
  return writeBgFile(lists.front().getCommonListPath(), common) ? DONE : NOT_WRITTEN;
}
