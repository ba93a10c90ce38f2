/*
 * Builds the set of renderers that draw the chart's elements, one for each type listed below. The
 * renderers see the program only through ISymbolContext, which SymbolContext implements on top of
 * the whole context. The overload that takes an ISymbolContext does the work, so the same
 * renderers can also be created for a different implementation.
 */
#include "app/RendererKinds.h"

#include "app/Context.h"
#include "panels/PanelManager.h"
#include "procedures/ProcedureManager.h"
#include "symbols/ChartRenderers.h"
#include "symbols/airport/AirportRenderer.h"
#include "symbols/airspace/AirspaceRenderer.h"
#include "symbols/lines/AirwayRenderer.h"
#include "symbols/lines/GroundGeometryRenderer.h"
#include "symbols/points/MarkRenderer.h"
#include "symbols/points/NDBRenderer.h"
#include "symbols/points/ObstructionRenderer.h"
#include "symbols/points/POIRenderer.h"
#include "symbols/points/VORRenderer.h"
#include "symbols/points/WaypointRenderer.h"
#include "weather/FISDataManager.h"

namespace {

// Answers the renderers' questions by asking the context's managers. Nothing is stored between
// calls, so a change of the style or the flight plan shows at the next question.
class SymbolContext : public ISymbolContext {
 public:
  explicit SymbolContext(Context& context) : context(context) {}

  ICommonAppContext& getApp() override { return context; }
  const units::UnitConverter& getUnitConverter() override { return context.getUnitConverter(); }
  Style2D getStyle2D() override { return context.getStyle2D(); }
  std::optional<SkyCondition> getSkyCondition(int elementIndex) override {
    return context.getWeather().getSkyCondition(elementIndex);
  }
  bool isProcedureTarget(int index) override {
    return context.getProcedureManager().isProcedureTarget(index);
  }
  bool isIrrelevantAirspace(const std::string& category) override {
    return context.getPanelManager().isIrrelevantAirspace(category);
  }

 private:
  // Not owned: the context must outlive the renderers, since they ask through this reference
  // whenever they draw.
  Context& context;
};

}  // namespace

// Takes over the symbol context and passes it to the ChartRenderers object, which the caller then
// owns.
std::unique_ptr<ChartRenderers> createRenderers(std::unique_ptr<ISymbolContext> symbolContext) {
  auto renderers = std::make_unique<ChartRenderers>(std::move(symbolContext));
  // After the move the parameter is null, so the context has to be fetched from its new owner. The
  // renderers below get a reference to it and must not be used after that owner is gone.
  ISymbolContext& context = renderers->getContext();
  // Unlike the kinds of panels, each renderer is registered under an explicit type, not by its
  // place in the list.
  renderers->set(IChartElement::AIRSPACE, std::make_unique<AirspaceRenderer>(context));
  renderers->set(IChartElement::AIRWAY_SEGMENT, std::make_unique<AirwayRenderer>(context));
  renderers->set(IChartElement::OBSTRUCTION, std::make_unique<ObstructionRenderer>(context));
  renderers->set(IChartElement::WAYPOINT, std::make_unique<WaypointRenderer>(context));
  renderers->set(IChartElement::MARK, std::make_unique<MarkRenderer>(context));
  renderers->set(IChartElement::NDB, std::make_unique<NDBRenderer>(context));
  renderers->set(IChartElement::VOR, std::make_unique<VORRenderer>(context));
  renderers->set(IChartElement::AIRPORT, std::make_unique<AirportRenderer>(context));
  renderers->set(IChartElement::GROUNDGEOMETRY, std::make_unique<GroundGeometryRenderer>(context));
  renderers->set(IChartElement::POI, std::make_unique<POIRenderer>(context));
  return renderers;
}

// The argument converts to a unique_ptr of ISymbolContext, so this calls the other overload and
// not itself.
std::unique_ptr<ChartRenderers> createRenderers(Context& context) {
  return createRenderers(std::make_unique<SymbolContext>(context));
}
