#pragma once

#include <functional>
#include <optional>
#include <string>

#include "chart/elements/IChartElement.h"
#include "core/ini/IniFile.h"

// The values of one of the pilot's elements while he edits them: first its own, then those of each runway,
// frequency or vertex.
class ElementForm {
 public:
  // Shows one form, and is true when the pilot has accepted it.
  using Ask = std::function<bool(IniFile& values, const std::string& section, const std::wstring& fields)>;

  // For a new element, and for one that is there.
  explicit ElementForm(IChartElement::Type type);
  explicit ElementForm(const IChartElement& element);

  // Only an element that is a point takes it.
  void presetPosition(ChartPosition position);
  // Form after form. False at the first that isn't accepted: the values are of no use then.
  bool fillIn(const Ask& ask);
  const IniFile& getValues() const { return values; }

 private:
  struct Part;
  int getCount(const Part& part) const;
  bool fillInPart(const Part& part, int number, const Ask& ask);
  bool fillInEach(const Part& part, const Ask& ask);
  bool fillInGroundGeometry(const Ask& ask);

  IChartElement::Type type;
  IniFile values;
};
