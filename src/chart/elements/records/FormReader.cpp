#include "chart/elements/records/FormReader.h"

#include <cstdlib>

#include "chart/elements/records/OnEarth.h"
#include "core/math/Angles.h"

void FormReader::field(const std::string& key, std::uint64_t& number) const {
  number = std::strtoull(get(key).c_str(), nullptr, 10);
}

void FormReader::position(ChartPosition& position, const std::string& longKey,
                          const std::string& latKey) const {
  position = {read<double>(longKey), std::clamp(read<double>(latKey), -90., 90.)};
  if (!isOnEarth(position)) position.longitude = Angle180(position.longitude);
}

void FormReader::position(std::optional<ChartPosition>& optional, const std::string& longKey,
                          const std::string& latKey) const {
  optional.reset();
  // A position that lacks one of its two numbers would lie on the equator or at Greenwich.
  if (!get(longKey).empty() && !get(latKey).empty()) position(optional.emplace(), longKey, latKey);
}

void FormReader::positions(const std::string& countKey, const std::string& name,
                           std::vector<ChartPosition>& line) const {
  sections(countKey, name, line, [](const FormReader& vertex, ChartPosition& at) { vertex.position(at); });
}

// Counts up to the first gap: a missing vertex would be read as 0 degrees north and 0 degrees east.
std::size_t FormReader::countSections(const std::string& countKey, const std::string& name) const {
  const int claimed = read<int>(countKey);
  int count = 0;
  while (count < claimed && form.isSectionAvailable(name + std::to_string(count))) ++count;
  return std::size_t(count);
}
