// The ten types of chart element, by number and by name.
#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <span>
#include <string>

#include "chart/elements/IChartElement.h"

// An empty element.
std::unique_ptr<IChartElement> createChartElement(IChartElement::Type type);
// From one whole record of the chart files. Null when it names no type, is too short, or holds a position
// that is no number.
std::unique_ptr<IChartElement> readChartElement(std::span<const std::byte> record);
// Of the type that the form names; null when it names none.
std::unique_ptr<IChartElement> readChartElement(const IniFile& form);

// As in a form: "AIRWAY_SEGMENT".
const std::string& getTypeName(IChartElement::Type type);
std::optional<IChartElement::Type> findTypeByName(const std::string& name);
// As the pilot reads it: "Airway".
const wchar_t* getTypeDisplayName(IChartElement::Type type);
