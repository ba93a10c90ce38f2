#include "core/images/LoadImage.h"

#include <mutex>

#include "core/files/ReadAsset.h"

static bool isForJpegDecoder(const std::string& content, const irr::io::path& path) {
  return content.starts_with("\xFF\xD8") || irr::core::hasFileExtension(path, "jpg", "jpeg");
}

// In a damaged file the decoder reads on behind the end. These bytes, longer than any segment, make sure that
// it finds the mark that ends a picture wherever it gets to.
static void appendJpegEnds(std::string& content) {
  constexpr size_t longestSegment = 0x10000;
  for (size_t i = 0; i <= longestSegment; i += 2) content += "\xFF\xD9";
}

engine::Ref<irr::video::IImage> loadImage(irr::IrrlichtDevice* device, const std::string& path) {
  static std::mutex jpegDecoder;
  irr::io::IFileSystem* files = device->getFileSystem();
  const irr::io::path name = path.c_str();
  std::optional<std::string> content = readAsset(files, path);
  if (!content) return {};

  std::unique_lock guard(jpegDecoder, std::defer_lock);
  if (isForJpegDecoder(*content, name)) {
    appendJpegEnds(*content);
    guard.lock();
  }
  const auto file = engine::Ref<irr::io::IReadFile>::adopt(
      files->createMemoryReadFile(content->data(), irr::s32(content->size()), name, false));
  return engine::Ref<irr::video::IImage>::adopt(device->getVideoDriver()->createImageFromFile(file.get()));
}
