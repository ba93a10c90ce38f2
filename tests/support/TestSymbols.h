/*
 * Lets tests run the chart renderers on their own and look at the labels they produce.
 * TestRenderers hands a TestSymbolContext to the renderers, which own it from then on, and keeps a
 * reference through which the test sets the answers. TestMapView takes the place of the map: it
 * gets its projection from a real MapView and stores the labels it is given until the view
 * changes.
 */
#pragma once

#include <map>
#include <set>
#include <vector>

#include "app/RendererKinds.h"
#include "core/units/UnitConverter.h"
#include "map2d/view/MapView.h"
#include "symbols/ChartRenderers.h"
#include "symbols/IMapView.h"

// Answers the renderers' questions to the application as the test sets them.
struct TestSymbolContext : ISymbolContext {
  explicit TestSymbolContext(ICommonAppContext& app) : app(app) {}

  ICommonAppContext& getApp() override { return app; }
  const units::UnitConverter& getUnitConverter() override { return units; }
  Style2D getStyle2D() override { return style; }
  // An empty target equals no index, so by default nothing is a target.
  bool isProcedureTarget(int index) override { return index == target; }
  bool isIrrelevantAirspace(const std::string&) override { return false; }
  std::optional<SkyCondition> getSkyCondition(int index) override {
    // The index is looked up first because skies[index] alone would insert a default condition for
    // it.
    return skies.contains(index) ? std::optional(skies[index]) : std::nullopt;
  }

  ICommonAppContext& app;
  units::UnitConverter units{true};
  Style2D style = Style2D::DARK;
  std::optional<int> target;
  std::map<int, SkyCondition> skies;
};

// The program's renderers, without the rest of the program.
struct TestRenderers {
  // The context is fetched from `all`, which must therefore stay declared before it. The cast
  // holds because the object passed in is a TestSymbolContext.
  explicit TestRenderers(ICommonAppContext& app)
      : all(createRenderers(std::make_unique<TestSymbolContext>(app))),
        context(static_cast<TestSymbolContext&>(all->getContext())) {}

  IChartElementRenderer& of(const IChartElement& element) const { return *all->get(element); }

  std::unique_ptr<ChartRenderers> all;
  TestSymbolContext& context;
};

// A map over the whole screen, round longitude and latitude 0, that only collects the labels asked for.
struct TestMapView : IMapView {
  explicit TestMapView(const irr::core::dimension2du& screen)
      : view(irr::core::dimension2di(screen), symbolSize(screen)) {
    // The sizes must be set before show, which multiplies the panel's area.
    conditions.screenSize = conditions.panelSize = screen;
    conditions.screenScale = std::sqrt(screen.getArea());
    conditions.mapElementSize = symbolSize(screen);
    show({0, 0}, 100);
  }

  // The zoom is the reciprocal, in pixels per metre: 100 metres per pixel give 0.01. Everything
  // that depends on the scale is computed again here, so change the view only through this method.
  void show(const ChartPosition& centre, double metresPerPixel) {
    view.setAircraft(centre, 0);
    view.setZoom(1 / metresPerPixel);
    conditions.metresPerPixel = metresPerPixel;
    conditions.screenSquareDegrees = view.getScreenSquareDegrees();
    conditions.panelSquareMetres = conditions.panelSize.getArea() * metresPerPixel * metresPerPixel;
    forgetLabels();
  }
  void forgetLabels() {
    labelled.clear();
    texts.clear();
    callbacks.clear();
  }

  const MapConditions& getConditions() const override { return conditions; }
  const MapProjection& getProjection() const override { return view.getProjection(); }
  // A selected element counts as taken at once, and is not recorded. Otherwise the first question
  // for an index gives false, and further ones give true until forgetLabels.
  bool areLabelsTaken(int index, bool selected) override {
    return selected || !labelled.insert(index).second;
  }
  void addTextLabel(const TextLabel& label) override { texts.push_back(label); }
  void addCallbackLabel(const CallbackLabel& label) override {
    // A label without a callback is kept; one with a callback only if that has content for the id.
    if (!label.callback || label.callback->hasContent(label.id)) callbacks.push_back(label);
  }

  static int symbolSize(const irr::core::dimension2du& screen) {
    // A screen of 800 x 480 has an area of 384000, whose root is about 619.7, so the size is 24.
    return int(0.0395 * std::sqrt(screen.getArea()));
  }

  MapView view;
  MapConditions conditions;
  std::set<int> labelled;
  std::vector<TextLabel> texts;
  std::vector<CallbackLabel> callbacks;
};
