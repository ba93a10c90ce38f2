#pragma once

#include <vector>

#include "symbols/LabelRequest.h"
#include "symbols/SymbolPicture.h"

class ISymbolContext;
struct SkyCondition;

// Draws the weather beside an airport: sky, clouds and what falls from them, a wind barb, and the ceiling
// below. A map places it like a label. It always shows the latest report.
class WeatherRenderer : public ILabelCallback {
 public:
  explicit WeatherRenderer(ISymbolContext& context);

  bool hasContent(int elementIndex) const override;
  // The barb and its figures reach beyond `place`.
  void render(int elementIndex, const irr::core::recti& place, const irr::core::recti& clip,
              double topTrack) override;

 private:
  void drawWind(const SkyCondition& sky, const irr::core::recti& place, const irr::core::recti& clip,
                double topTrack) const;
  void drawSky(const SkyCondition& sky, const irr::core::recti& place, const irr::core::recti& clip) const;
  void drawCeiling(const SkyCondition& sky, const irr::core::recti& place,
                   const irr::core::recti& clip) const;
  void write(const std::wstring& text, const irr::core::recti& box, const irr::core::recti& clip) const;

  ISymbolContext& context;
  ICommonAppContext& app;
  SymbolPicture sun, moon, fog, lightRain, heavyRain, snow, lightning, anyBarb;
  std::vector<SymbolPicture> clouds, barbs;
};
