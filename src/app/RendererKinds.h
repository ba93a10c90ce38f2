#pragma once

#include <memory>

class ChartRenderers;
class Context;
class ISymbolContext;

// A renderer for each type of chart element. They load their pictures at once.
std::unique_ptr<ChartRenderers> createRenderers(Context& context);
std::unique_ptr<ChartRenderers> createRenderers(std::unique_ptr<ISymbolContext> context);
