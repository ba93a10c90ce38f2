#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <string>

// Adds to a file for somebody who mustn't wait for the disk: a thread does, and sees to it every two seconds
// that a power cut can't take any more of it.
class BackgroundFile {
 public:
  // The file exists already.
  explicit BackgroundFile(const std::string& path);
  ~BackgroundFile();
  BackgroundFile(const BackgroundFile&) = delete;
  BackgroundFile& operator=(const BackgroundFile&) = delete;

  void append(std::span<const std::byte> bytes);
  // Whoever reads the file from now on finds all of it.
  void finish();
  // False soon after something couldn't be written, for example on a full disk. Nothing is added then.
  bool isGood() const;

 private:
  struct Work;
  // The thread's too: it may still wait for the disk when nobody else needs the file.
  const std::shared_ptr<Work> work;
};
