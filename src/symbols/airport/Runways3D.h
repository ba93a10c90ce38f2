#pragma once

#include <array>

#include "engine/Engine.h"

class AirportElement;
class ICommonAppContext;
class IMap3D;

// Lays an airport's runways on the ground of a 3D view, wider than they are, with their numbers.
class Runways3D {
 public:
  explicit Runways3D(ICommonAppContext& app) : app(app) {}
  // Nothing for an airport whose elevation isn't known.
  void draw(const AirportElement& airport, IMap3D& view);

 private:
  irr::video::ITexture* getPicture(int number);

  ICommonAppContext& app;
  // Each is loaded when it is first needed.
  irr::scene::IMesh* model = nullptr;
  std::array<irr::video::ITexture*, 36> pictures{};
};
