/*
 * Writes an element's fields into its form, as the counterpart of FormReader. The constructor
 * enters the type, and the layout functions then add the rest key by key.
 */
#include "chart/elements/records/FormWriter.h"

#include <charconv>

#include "chart/elements/ElementTypes.h"

std::string formatDegrees(double degrees) {
  char text[32];
  // Nine significant digits: 8.123456789 becomes "8.12345679". to_chars adds no final zero, so the
  // string is built from the two pointers.
  return {text, std::to_chars(text, std::end(text), degrees, std::chars_format::general, 9).ptr};
}

FormWriter::FormWriter(IniFile& form, IChartElement::Type type) : form(form) {
  field("Type", getTypeName(type));
}

void FormWriter::position(const std::optional<ChartPosition>& position, const std::string& longKey,
                          const std::string& latKey) const {
  // An absent position leaves both values empty, which FormReader reads as none.
  field(longKey, position ? formatDegrees(position->longitude) : "");
  field(latKey, position ? formatDegrees(position->latitude) : "");
}

void FormWriter::positions(const std::string& countKey, const std::string& name,
                           const std::vector<ChartPosition>& line) const {
  sections(countKey, name, line,
           [](const FormWriter& vertex, const ChartPosition& at) { vertex.position(at); });
}

void FormWriter::removeSections(const std::string& countKey, const std::string& name) const {
  // This is the count already in the form, so it must be read before a new one replaces it.
  const int claimed = convertStringTo<int>(form.get(section, countKey));
  for (int i = 0; i < claimed && form.isSectionAvailable(name + std::to_string(i)); ++i)
    form.removeSection(name + std::to_string(i));
}
