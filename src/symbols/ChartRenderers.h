#pragma once

#include <array>
#include <memory>

#include "chart/elements/IChartElement.h"
#include "symbols/IChartElementRenderer.h"
#include "symbols/ISymbolContext.h"

// The renderer of each type of chart element. An element without a renderer is neither drawn nor hit.
class ChartRenderers {
 public:
  explicit ChartRenderers(std::unique_ptr<ISymbolContext> context) : context(std::move(context)) {}

  // What the renderers' constructors take. The context outlives the renderers.
  ISymbolContext& getContext() const { return *context; }
  void set(IChartElement::Type type, std::unique_ptr<IChartElementRenderer> renderer) {
    renderers[type] = std::move(renderer);
  }

  // Null for a number that names no type; a damaged file may hold one.
  IChartElementRenderer* get(int type) const {
    return type >= 0 && type < IChartElement::typeCount ? renderers[type].get() : nullptr;
  }
  IChartElementRenderer* get(const IChartElement& element) const { return get(element.getType()); }

  // Calls the function for each renderer, in the order of the types.
  template <class Function>
  void forEach(const Function& function) const {
    for (const auto& renderer : renderers)
      if (renderer) function(*renderer);
  }

 private:
  std::unique_ptr<ISymbolContext> context;
  std::array<std::unique_ptr<IChartElementRenderer>, IChartElement::typeCount> renderers;
};
