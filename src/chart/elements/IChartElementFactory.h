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
  // The type's name for the pilot.
  virtual std::wstring getName() const = 0;
  // The type's name in a form, under "Type".
  virtual const std::string& getStringDescriptor() const = 0;

  // Lets the pilot change the one of his own elements that has this index, or create one when there is no
  // index, and waits for him. A new point is preset with `position`. Returns the element's index when it has
  // been stored; the panels have been told by then. An index that isn't one of his elements of this type
  // opens no form.
  virtual std::optional<int> edit(ICommonAppContext& context, IChartProvider& charts,
                                  std::optional<int> index, std::optional<ChartPosition> position) const = 0;
};

// One factory for each type, in the order of IChartElement::Type.
using ChartElementFactories = std::array<std::unique_ptr<IChartElementFactory>, IChartElement::typeCount>;
