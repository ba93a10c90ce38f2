#pragma once

#include <array>
#include <memory>
#include <string>

#include "chart/elements/IChartElement.h"

// A type of chart element, as the pilot meets it.
class IChartElementFactory {
 public:
  virtual ~IChartElementFactory() = default;

  virtual std::unique_ptr<IChartElement> Create() const = 0;
  // What the pilot reads.
  virtual std::wstring getName() const = 0;
  // What a form holds under "Type".
  virtual const std::string& getStringDescriptor() const = 0;
};

// By type.
using ChartElementFactories = std::array<std::unique_ptr<IChartElementFactory>, IChartElement::typeCount>;
