#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"
#include "engine/Engine.h"

// What a 3D view shows. The names are the keys of its section in the configuration; the values are those of a
// new view.
struct Layers3D {
  bool terrain = true;  // with the obstacles
  bool lowObstacles = false;
  bool privateAirports = false;
  bool heliports = false;
  bool glider = false;
  bool closed = false;
  bool lowIFR = true;
  bool highIFR = false;
  bool standAlone = false;  // also fixes that no airway uses

  bool operator==(const Layers3D&) const = default;
};

// A name that floats over a place.
struct Label3D {
  std::string text;  // UTF-8
  ChartPosition position;
  double distanceMetres = 0;
  double labelHeight = 0;            // metres above the sea
  std::optional<double> stemHeight;  // metres above the sea to which a line leads down from the label
  irr::video::SColor textColour{0xFFFFFFFF};
  std::optional<irr::video::SColor> boxColour;
};

// A model at its place in a view's local frame.
struct PlacedModel {
  enum Look {
    LIT,       // a body in the colours of its parts; the tint replaces #808080
    FLAT,      // in the tint only, seen from both sides
    CUT_OUT,   // like FLAT, but only where the picture is opaque
    ON_GROUND  // in the picture's colours, over all that is drawn already
  };

  irr::scene::IMesh* mesh = nullptr;  // null draws nothing
  irr::core::matrix4 transform;
  Look look = LIT;
  irr::video::SColor tint{0xFFFFFFFF};
  irr::video::ITexture* picture = nullptr;
};

// The transform that scales a model, then turns it clockwise from north, then moves it.
inline irr::core::matrix4 placeModel(const irr::core::vector3df& position, const irr::core::vector3df& scale,
                                     float directionDegrees = 0) {
  return irr::core::matrix4().setRotationDegrees({0, directionDegrees, 0}).setTranslation(position) *
         irr::core::matrix4().setScale(scale);
}

// A 3D view, as a renderer sees it for the length of one call. Places are in the local frame of the
// aircraft's position, with heights in metres above the sea.
class IMap3D {
 public:
  // In metres. Elements at that distance or farther aren't drawn.
  static constexpr double elementRange = 25000;

  virtual ~IMap3D() = default;

  virtual const Layers3D& getLayers() const = 0;
  virtual ChartPosition getPosition() const = 0;
  virtual double getAltitude() const = 0;
  virtual double getCameraHeight() const = 0;

  // Labels are drawn after all elements, where there is room. Of two labels at the same distance only the
  // later one is drawn.
  virtual void renderLabel(Label3D label) = 0;
  // Draws the model at once.
  virtual void renderModel(const PlacedModel& model) = 0;
};
