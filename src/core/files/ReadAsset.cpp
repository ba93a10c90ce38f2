#include "core/files/ReadAsset.h"

#include <array>

#include "engine/Ref.h"

std::optional<std::string> readAsset(irr::io::IFileSystem* files, const std::string& path) {
  const auto file = engine::Ref<irr::io::IReadFile>::adopt(files->createAndOpenFile(path.c_str()));
  return file ? std::optional(readToEnd(*file)) : std::nullopt;
}

std::string readToEnd(irr::io::IReadFile& file) {
  // The file's size isn't asked for: a folder can be opened like a file, and claims an enormous size.
  std::string content;
  std::array<char, 4096> piece;
  for (irr::s32 count; (count = file.read(piece.data(), piece.size())) > 0;)
    content.append(piece.data(), count);
  return content;
}
