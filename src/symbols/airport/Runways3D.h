#pragma once

#include <array>

#include "engine/Engine.h"

class AirportElement;
class ICommonAppContext;
class IMap3D;

// Draws an airport's runways on the ground of a 3D view, wider than they are, with their numbers.
class Runways3D {
 public:
  explicit Runways3D(ICommonAppContext& app) : app(app) {}
  // Draws nothing for an airport whose elevation isn't known.
  void draw(const AirportElement& airport, IMap3D& view);

 private:
  irr::video::ITexture* getPicture(int number);

  ICommonAppContext& app;
  // The model and each picture are loaded when they are first needed.
  irr::scene::IMesh* model = nullptr;
  std::array<irr::video::ITexture*, 36> pictures{};
};
