#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <string>

// Appends to a file without letting the caller wait for the disk: a thread of its own writes. Every two
// seconds it has the system put on the disk what was written, so that a power cut costs no more than that
// time.
class BackgroundFile {
 public:
  // The file must exist.
  explicit BackgroundFile(const std::string& path);
  ~BackgroundFile();
  BackgroundFile(const BackgroundFile&) = delete;
  BackgroundFile& operator=(const BackgroundFile&) = delete;

  void append(std::span<const std::byte> bytes);
  // Waits until all bytes are in the file, so that whoever reads it now finds them.
  void finish();
  // False soon after a write has failed, for example on a full disk. Nothing more is appended then.
  bool isGood() const;

 private:
  struct Work;
  // Shared with the thread, which may still wait for the disk when this object is gone.
  const std::shared_ptr<Work> work;
};
