/*
 * Offers the function that fills the table of chart element factories.
 */
#pragma once

#include "chart/elements/IChartElementFactory.h"

ChartElementFactories createChartElementFactories();
