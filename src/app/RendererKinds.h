#pragma once

#include <memory>

class ChartRenderers;
class Context;
class ISymbolContext;

// Creates a renderer for each type of chart element, and loads their pictures.
std::unique_ptr<ChartRenderers> createRenderers(Context& context);
std::unique_ptr<ChartRenderers> createRenderers(std::unique_ptr<ISymbolContext> context);
