#include "core/files/ReadAsset.h"

#include <array>

#include "engine/Ref.h"

std::optional<std::string> readAsset(irr::io::IFileSystem* files, const std::string& path) {
  const auto file = engine::Ref<irr::io::IReadFile>::adopt(files->createAndOpenFile(path.c_str()));
  if (!file) return std::nullopt;
  // Read to the end without asking for the size: a folder opens like a file and claims an enormous one.
  std::string content;
  std::array<char, 4096> piece;
  for (irr::s32 count; (count = file->read(piece.data(), piece.size())) > 0;)
    content.append(piece.data(), count);
  return content;
}
