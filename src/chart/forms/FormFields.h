// The fields of the forms in which the pilot edits a chart element, in the notation of editSection.
#pragma once

#include <string>

#include "chart/elements/IChartElement.h"

// The fields of the element's own section.
std::wstring getFormFields(IChartElement::Type type);
// The fields of the sections that hold an element's parts.
extern const wchar_t *const runwayFields, *const frequencyFields;
extern const wchar_t *const airspaceVertexFields, *const groundVertexFields;
