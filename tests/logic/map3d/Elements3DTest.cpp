/*
 * Checks which chart elements appear in the three-dimensional view, and at what height. The
 * fixture plays the map: the renderers ask it for layers, position and altitude and give it labels
 * and models, which it only collects. show places the viewer south of an element, empties the
 * collections, renders and says whether something arrived. Layers, altitude and target stay as a
 * test has set them, so the order of the calls matters.
 */
#include <gtest/gtest.h>

#include "support/TestApp.h"
#include "support/TestChart.h"
#include "support/TestSymbols.h"
#include "symbols/IMap3D.h"
#include "symbols/SymbolRules.h"

namespace {

class Elements3D : public testing::Test, public IMap3D {
 protected:
  const Layers3D& getLayers() const override { return layers; }
  ChartPosition getPosition() const override { return position; }
  double getAltitude() const override { return altitude; }
  double getCameraHeight() const override { return altitude; }
  void renderLabel(Label3D label) override { labels.push_back(label); }
  void renderModel(const PlacedModel& model) override { models.push_back(model); }

  // Draws the element as seen from a point south of it. True if anything of it is drawn.
  bool show(int index, double degreesSouth = 0.01) {
    const IChartElement& element = *chart->getChartElement(index);
    position = {element.getPosition().longitude, element.getPosition().latitude - degreesSouth};
    labels.clear();
    models.clear();
    IChartElementRenderer& renderer = renderers.of(element);
    renderer.render3D(element, *this, index);
    const bool isDrawn = !labels.empty() || !models.empty();
    // The quick check before rendering may let too much through, but it must not reject what
    // render3D would draw.
    EXPECT_TRUE(!isDrawn || renderer.isPotentiallyRenderable3D(index, *this, staticRecordOf(element)));
    return isDrawn;
  }

  TestApp app;
  TestChart chart;
  TestRenderers renderers{app};
  // lowIFR is on by default and would show some of the elements before their layer is switched on.
  Layers3D layers{.lowIFR = false};
  ChartPosition position;
  double altitude = 500;
  std::vector<Label3D> labels;
  std::vector<PlacedModel> models;
};

TEST_F(Elements3D, EachLayerShowsItsOwnAndTheTargetIsAlwaysShown) {
  const std::pair<const char*, bool Layers3D::*> cases[] = {
      {"XXTN", &Layers3D::privateAirports}, {"XXHP", &Layers3D::heliports},  {"XXGL", &Layers3D::glider},
      {"XXCL", &Layers3D::closed},          {"XB", &Layers3D::lowIFR},       {"XCV", &Layers3D::highIFR},
      {"MIDSO", &Layers3D::lowIFR},         {"FINAL", &Layers3D::standAlone}};
  for (const auto& [name, layer] : cases) {
    const int index = chart.find(name);
    EXPECT_FALSE(show(index)) << name;
    layers.*layer = true;
    EXPECT_TRUE(show(index)) << name;
    // 0.23 degrees are about 25 km, beyond the range at which these elements are drawn.
    EXPECT_FALSE(show(index, 0.23)) << name;
    layers.*layer = false;
    // With its layer off again, being the target is the only reason left to show the element.
    renderers.context.target = index;
    EXPECT_TRUE(show(index)) << name;
  }
}

TEST_F(Elements3D, RunwaysHaveTheirNumbersAndStayBelowWhoIsOnThem) {
  const int index = chart.find("XXSK");  // 180 feet high
  // At about 14 km there is only the label, whose stem reaches the field's height of 180 feet, or
  // 54.9 m.
  show(index, 0.13);
  EXPECT_TRUE(models.empty());
  EXPECT_NEAR(*labels.at(0).stemHeight, 54.9, 0.1);
  show(index);
  ASSERT_EQ(models.size(), 2);
  EXPECT_TRUE(std::string(models[0].picture->getName().getPath().c_str()).ends_with("runway02.png"));
  EXPECT_NEAR(models[0].transform.getTranslation().Y, 54.9, 0.1);
  // The viewer is now below the field's height. The runway is drawn at 39, a metre beneath him,
  // instead of at 54.9 above his head.
  altitude = 40;
  show(index, 0);
  EXPECT_EQ(models.at(0).transform.getTranslation().Y, 39);
}

TEST_F(Elements3D, ObstaclesAreShownWhileTheyMatter) {
  const int index = chart.find(IChartElement::OBSTRUCTION);  // the radio mast: 442 m at its top
  EXPECT_TRUE(show(index));
  EXPECT_FALSE(show(index, 0.1)) << "too small to see";
  // 800 m is 358 above the top of the mast, while the first look from 500 m was 58 above it. So
  // high up only lowObstacles brings it back, in green.
  altitude = 800;
  EXPECT_FALSE(show(index));
  layers.lowObstacles = true;
  EXPECT_TRUE(show(index));
  EXPECT_EQ(models.at(0).tint.color, 0xFF00FF00);
  // Without terrain the obstacles go too, even with lowObstacles on.
  layers.terrain = false;
  EXPECT_FALSE(show(index));
}

}  // namespace
