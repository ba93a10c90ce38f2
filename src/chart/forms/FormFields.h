// What the pilot is asked about a chart element, as editSection takes it.
#pragma once

#include <string>

#include "chart/elements/IChartElement.h"

// For the element's own section.
std::wstring getFormFields(IChartElement::Type type);
// For the sections of its parts.
extern const wchar_t *const runwayFields, *const frequencyFields;
extern const wchar_t *const airspaceVertexFields, *const groundVertexFields;
