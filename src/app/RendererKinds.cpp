#include "app/RendererKinds.h"

#include "app/Context.h"
#include "panels/PanelManager.h"
#include "symbols/ChartRenderers.h"

namespace {

class SymbolContext : public ISymbolContext {
 public:
  explicit SymbolContext(Context& context) : context(context) {}

  ICommonAppContext& getApp() override { return context; }
  const units::UnitConverter& getUnitConverter() override { return context.getUnitConverter(); }
  Style2D getStyle2D() override { return context.getStyle2D(); }
  bool isProcedureTarget(int) override { return false; }
  bool isIrrelevantAirspace(const std::string& category) override {
    return context.getPanelManager().isIrrelevantAirspace(category);
  }

 private:
  Context& context;
};

}  // namespace

std::unique_ptr<ChartRenderers> createRenderers(Context& context) {
  auto renderers = std::make_unique<ChartRenderers>(std::make_unique<SymbolContext>(context));
  return renderers;
}
