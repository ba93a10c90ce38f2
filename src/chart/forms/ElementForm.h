#pragma once

#include <functional>
#include <string>

#include "chart/elements/IChartElement.h"
#include "core/ini/IniFile.h"

// The values of one of the pilot's elements while he edits them: first its own, then those of each runway,
// frequency or vertex.
class ElementForm {
 public:
  // Shows one form to the pilot. True when he has accepted it.
  using Ask = std::function<bool(IniFile& values, const std::string& section, const std::wstring& fields)>;

  // Begins with the values of a new element, or with those of an existing one.
  explicit ElementForm(IChartElement::Type type);
  explicit ElementForm(const IChartElement& element);

  // Has no effect unless the element is a point.
  void presetPosition(ChartPosition position);
  // Shows form after form. False as soon as one isn't accepted: the values are of no use then.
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
