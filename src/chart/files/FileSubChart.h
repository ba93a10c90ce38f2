#pragma once

class IChartHost;
class SubChart;
struct ElementRegister;

// Enters the elements of the sub-chart with that number by place and by name. Their static records are
// computed first, behind a progress screen, where the stored ones don't fit. False when there was damage:
// it is logged, and all that is sound has been entered.
bool fileSubChart(SubChart& subChart, int number, ElementRegister& elements, IChartHost& host);
