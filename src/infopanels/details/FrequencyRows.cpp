/*
 * Builds the text rows by walking through the COM groups and then the NAV groups with one shared
 * lambda, which measures each row in the given font before it decides on wrapping.
 */
#include "infopanels/details/FrequencyRows.h"

#include "chart/elements/IChartElement.h"
#include "core/text/Strings.h"
#include "gui/text/WordWrap.h"
#include "symbols/airport/AirportTexts.h"

// Empty for a group that tells all in its name, such as that of an NDB.
static std::wstring describeGroup(const std::vector<Frequency>& group) {
  // Only a single entry of {0, 0} counts as blank; a group with several entries is listed even if
  // one of them is zero.
  const bool isBlank = group.size() == 1 && group.front() == Frequency{0, 0};
  return isBlank ? L"" : convertUtf8ToWString(listFrequencies(group));
}

std::vector<std::wstring> createFrequencyRows(const IChartElement& element, irr::gui::IGUIFont& font,
                                              irr::u32 widthLimit) {
  std::vector<std::wstring> rows;
  const auto addGroups = [&](const std::wstring& heading, const FrequencyGroups& groups) {
    constexpr std::size_t dashes = 64;
    if (!groups.empty()) rows.push_back(heading + std::wstring(dashes, L'-'));
    for (const auto& [utf8Name, group] : groups) {
      const std::wstring name = convertUtf8ToWString(utf8Name), list = describeGroup(group);
      rows.push_back(list.empty() ? name : name + L": " + list);
      // The row is first measured as one line. If it is too wide, the list starts on a line of its
      // own below the name. A name without a list is never wrapped.
      if (!list.empty() && font.getDimension(rows.back().c_str()).Width > widthLimit)
        rows.back() = makeWordWrappedText(name + L":\n" + list, widthLimit, &font, true, true);
    }
  };
  addGroups(L"COM FREQUENCIES ", element.getComFrequencies());
  addGroups(L"NAV FREQUENCIES ", element.getNavFrequencies());
  return rows;
}
