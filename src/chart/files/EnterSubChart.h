#pragma once

class IChartHost;
class SubChart;
struct ElementRegister;

// Enters the elements of the sub-chart into the register, by place and by name. `number` is the sub-chart's
// place among those of its vendor. Where the stored static records don't fit, they are computed first, behind
// a progress screen. False when there was damage: it is logged, and all that is sound has been entered.
bool enterSubChart(SubChart& subChart, int number, ElementRegister& elements, IChartHost& host);
