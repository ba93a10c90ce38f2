#pragma once

#include <memory>

class ChartRenderers;
class Context;

// A renderer for each type of chart element. They load their pictures at once.
std::unique_ptr<ChartRenderers> createRenderers(Context& context);
