#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <unordered_set>
#include <vector>

#include "chart/files/ElementRecord.h"
#include "core/threads/ParallelFunction.h"

// The elements that couldn't be read, because a stick was pulled or a file is damaged. A thread tries them
// again every few seconds, so that no frame waits for a disk that doesn't answer.
class UnreadElements {
 public:
  void add(int index, const std::string& file, const RecordPlace& place);
  bool contains(int index) const { return !indices.empty() && indices.contains(index); }
  bool isEmpty() const { return indices.empty(); }
  void clear() { *this = {}; }

  // Call this once a frame. Gives the elements that can be read again; they no longer belong to the others.
  std::vector<int> update(std::uint64_t nowMilliseconds);

 private:
  struct Record {
    int index;  // the element's
    RecordPlace place;
  };
  using Records = std::vector<Record>;  // quickly copied for the thread
  static std::vector<int> findReadable(const std::map<std::string, Records>& files);

  std::map<std::string, Records> files;
  std::unordered_set<int> indices;  // of all these records
  std::uint64_t lastTry = 0;
  bool isTrying = false;
  ParallelFunction<std::vector<int>> attempt;
};
