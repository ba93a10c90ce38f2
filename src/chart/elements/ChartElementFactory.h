/*
 * Ties the factory interface to one element type, which it looks up in the type table, so that no
 * type needs a factory class of its own.
 */
#pragma once

#include "chart/elements/ElementTypes.h"
#include "chart/elements/IChartElementFactory.h"

class ChartElementFactory : public IChartElementFactory {
 public:
  explicit ChartElementFactory(IChartElement::Type type) : type(type) {}

  std::unique_ptr<IChartElement> Create() const override { return createChartElement(type); }
  std::wstring getName() const override { return getTypeDisplayName(type); }
  const std::string& getStringDescriptor() const override { return getTypeName(type); }
  std::optional<int> edit(ICommonAppContext& context, IChartProvider& charts, std::optional<int> index,
                          std::optional<ChartPosition> position) const override;

 private:
  /* Also the only type that edit() accepts for an existing element. */
  IChartElement::Type type;
};
