// The ten types of chart element, by number and by name.
#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <span>
#include <string>

#include "chart/elements/IChartElement.h"

// Creates an empty element.
std::unique_ptr<IChartElement> createChartElement(IChartElement::Type type);
// Reads an element from one whole record of the chart files. Null when the record names no type, is too
// short, or holds a position that isn't on earth.
std::unique_ptr<IChartElement> readChartElement(std::span<const std::byte> record);
// Reads an element of the type that the form names; null when it names none.
std::unique_ptr<IChartElement> readChartElement(const IniFile& form);

// The type's name in a form: "AIRWAY_SEGMENT".
const std::string& getTypeName(IChartElement::Type type);
std::optional<IChartElement::Type> findTypeByName(const std::string& name);
// The type's name for the pilot: "Airway".
const wchar_t* getTypeDisplayName(IChartElement::Type type);
