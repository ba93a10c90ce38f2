/*
 * Makes one factory for each chart element type, stored at the index that equals the type's
 * number.
 */
#include "app/ChartElementKinds.h"

#include "chart/elements/ChartElementFactory.h"

ChartElementFactories createChartElementFactories() {
  ChartElementFactories factories;
  for (int type = 0; type < IChartElement::typeCount; ++type)
    factories[type] = std::make_unique<ChartElementFactory>(IChartElement::Type(type));
  return factories;
}
