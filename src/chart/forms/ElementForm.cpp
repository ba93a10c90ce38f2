#include "chart/forms/ElementForm.h"

#include <algorithm>

#include "chart/elements/ElementTypes.h"
#include "chart/elements/GroundGeometryElement.h"
#include "chart/elements/PointElement.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/forms/FormFields.h"
#include "core/math/Angles.h"

// The runways, frequencies or vertices of an element: any number of them, each in a section of its own.
struct ElementForm::Part {
  const char *countKey, *sectionName;
  const wchar_t *title, *fields;
  const char* ownCountKey = nullptr;  // for sections that hold lists: the form shows the first item
};

ElementForm::ElementForm(IChartElement::Type type) : type(type) {
  values.set("", "Type", getTypeName(type));
  if (type == IChartElement::AIRSPACE)  // as the form's labels say
    for (const char* reference : {"mslReferenceTop", "mslReferenceBottom"}) values.set("", reference, "1");
}

ElementForm::ElementForm(const IChartElement& element) : ElementForm(element.getType()) {
  element.writeToIni(values);
}

void ElementForm::presetPosition(ChartPosition position) {
  if (!dynamic_cast<PointElement*>(createChartElement(type).get())) return;
  values.set("", "Long", formatDegrees(Angle180(position.longitude)));
  values.set("", "Lat", formatDegrees(position.latitude));
}

int ElementForm::getCount(const Part& part) const {
  return convertStringTo<int>(values.get("", part.countKey));
}

bool ElementForm::fillInPart(const Part& part, int number, const Ask& ask) {
  const std::string section = part.sectionName + std::to_string(number);
  if (part.ownCountKey && convertStringTo<int>(values.get(section, part.ownCountKey)) < 1)
    values.set(section, part.ownCountKey, "1");
  // One form looks like the next: its first line tells where the pilot is.
  const std::wstring step = L"Step," + std::wstring(part.title) + L" ," + std::to_wstring(number + 1) +
                            L" of " + std::to_wstring(getCount(part)) + L",NOT_EDITABLE;";
  const bool isAccepted = ask(values, section, step + part.fields);
  values.removeValue(section, "Step");
  return isAccepted;
}

bool ElementForm::fillInEach(const Part& part, const Ask& ask) {
  for (int number = 0; number < getCount(part); ++number)
    if (!fillInPart(part, number, ask)) return false;
  return true;
}

// The element has one figure for its size: a line's width in tenths of a metre, or an area. The form asks for
// a line's width in half metres. What the pilot leaves alone stays as exact as it was.
bool ElementForm::fillInGroundGeometry(const Ask& ask) {
  constexpr int tenthsPerHalf = 5;
  GroundGeometryElement before, after;
  before.setFromIni(values);
  const bool wasArea = before.geotype == GroundGeometryElement::AREA;
  const int shownWidth = wasArea ? 0 : before.getSize() / tenthsPerHalf;
  values.set("", "width", std::to_string(shownWidth));
  if (!ask(values, "", getFormFields(type))) return false;

  after.setFromIni(values);
  const bool isArea = after.geotype == GroundGeometryElement::AREA;
  const int width = std::clamp(convertStringTo<int>(values.get("", "width")), 0, UINT16_MAX / tenthsPerHalf);
  const bool isSizeKept = isArea == wasArea && (isArea || width == shownWidth);
  const int size = isSizeKept ? before.getSize() : isArea ? 0 : width * tenthsPerHalf;
  values.set("", "additionalData", std::to_string(before.additionalData - before.getSize() + size));
  return fillInEach({"posCount", "p", L"Vertex", groundVertexFields}, ask);
}

bool ElementForm::fillIn(const Ask& ask) {
  if (type == IChartElement::GROUNDGEOMETRY) return fillInGroundGeometry(ask);
  if (!ask(values, "", getFormFields(type))) return false;
  if (type == IChartElement::AIRSPACE)
    return fillInEach({"VCount", "", L"Vertex", airspaceVertexFields}, ask);
  if (type != IChartElement::AIRPORT) return true;
  return fillInEach({"RunCnt", "Run", L"Runway", runwayFields}, ask) &&
         fillInEach({"FreqCnt", "Freq", L"Frequency", frequencyFields, "Count"}, ask);
}
