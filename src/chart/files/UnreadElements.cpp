/*
 * Keeps the records that failed to load, grouped by file, and tries them again in the background.
 * update() alternates between starting an attempt and collecting its result, at least five seconds
 * from start to start.
 */
#include "chart/files/UnreadElements.h"

#include <fstream>
#include <utility>

void UnreadElements::add(int index, const std::string& file, const RecordPlace& place) {
  // An index that is already known isn't added twice.
  if (indices.insert(index).second) files[file].push_back({index, place});
}

std::vector<int> UnreadElements::findReadable(const std::map<std::string, Records>& files) {
  std::vector<int> readable;
  for (const auto& [path, records] : files) {
    std::ifstream elements(path, std::ios::binary);  // a file that was put back is another one
    if (!elements) continue;
    for (const auto& [index, place] : records)
      if (readRecord(elements, place)) readable.push_back(index);
  }
  return readable;
}

std::vector<int> UnreadElements::update(std::uint64_t nowMilliseconds) {
  constexpr std::uint64_t periodMilliseconds = 5000;
  if (isEmpty() || !attempt.isFinished()) return {};
  // Clears the mark as it tests it, so each result is collected once.
  if (std::exchange(isTrying, false)) {
    const std::vector<int> readable = *attempt.waitForFinish(0);
    for (const int index : readable) indices.erase(index);
    for (auto& [path, records] : files)
      std::erase_if(records, [this](const Record& record) { return !indices.contains(record.index); });
    return readable;
  }
  if (nowMilliseconds - lastTry < periodMilliseconds) return {};
  lastTry = nowMilliseconds;
  // The thread gets its own copy, so add() may change the lists meanwhile.
  isTrying = attempt.execute([files = files] { return findReadable(files); });
  return {};
}
