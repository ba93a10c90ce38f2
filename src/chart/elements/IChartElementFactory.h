#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>

#include "chart/elements/IChartElement.h"

class IChartProvider;
class ICommonAppContext;

// A type of chart element, as the pilot meets it.
class IChartElementFactory {
 public:
  virtual ~IChartElementFactory() = default;

  virtual std::unique_ptr<IChartElement> Create() const = 0;
  // What the pilot reads.
  virtual std::wstring getName() const = 0;
  // What a form holds under "Type".
  virtual const std::string& getStringDescriptor() const = 0;

  // Lets the pilot change his own element with that index, or create one without an index, and waits for him.
  // A position is preset where the element is a point. Gives the element's index when it has been stored; the
  // panels have been told then. An index that names none of his elements of this type opens no form.
  virtual std::optional<int> edit(ICommonAppContext& context, IChartProvider& charts,
                                  std::optional<int> index, std::optional<ChartPosition> position) const = 0;
};

// By type.
using ChartElementFactories = std::array<std::unique_ptr<IChartElementFactory>, IChartElement::typeCount>;
