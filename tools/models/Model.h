// A model's source, media/NAME.model, has one statement a line; "#" begins a comment. x is right, y up and z
// ahead.
//
//   point NAME x y z [u v]   "-NAME" then is its mirror image at -x
//   colour RRGGBB [PICTURE]  of the faces that follow; the picture is a file beside the model
//   face A B C ...           flat and convex, clockwise as seen from its front
//   solid A B C / D E F ...  a closed body through two or more rings of equally many points; a point may be
//                            named several times, for a tip
#pragma once

#include <iosfwd>
#include <string>
#include <vector>

#include "engine/Engine.h"

struct ModelPoint {
  irr::core::vector3df position;
  irr::core::vector2df onPicture;
};
using Face = std::vector<ModelPoint>;

struct ModelPart {
  irr::video::SColorf colour;
  std::string picture;
  std::vector<Face> faces;
};
using Model = std::vector<ModelPart>;

// The direction out of the face's front, with length 1.
irr::core::vector3df getNormal(const Face& face);
// Throws a std::runtime_error that names the line that it can't understand.
Model readModel(std::istream& source);
