#pragma once

#include "engine/Engine.h"

// The far plane of a camera, in view space: its upper-left corner and the ways to its two neighbours.
struct FarPlane {
  irr::core::vector3df upperLeft, rightSpan, downSpan;
};

// The camera that all 2D drawing goes through. A vertex (x, y, 1) in pixels of the current viewport, y
// downward, lands on that pixel, while shaders see an ordinary world-view-projection matrix.
class Camera2D {
 public:
  explicit Camera2D(irr::f32 aspectRatio = 16.0f / 9.0f, irr::f32 nearPlane = 1, irr::f32 farPlane = 1000,
                    irr::f32 aspectRatioTolerance = 0.0001f);

  const FarPlane& getFarPlane() const { return screen; }
  const irr::core::matrix4& getProjectionMatrix() const { return projection; }
  const irr::core::matrix4& getViewMatrix() const { return view; }
  // Where 2D content is placed in front of the camera.
  irr::f32 getContentDistance() const { return nearPlane + 1; }

  // True when the matrices changed. Ratios that aren't positive are ignored.
  bool setAspectRatio(irr::f32 ratio);

  // Loads the camera into the driver. Without a world matrix, vertices are then plain pixels of the viewport.
  // Nothing happens when the driver is set up for these already, unless forced.
  void set2DTransforms(irr::IrrlichtDevice* device, const irr::core::matrix4* world, bool force);
  // Gives the driver back to the 3D scene.
  static void reset2DTransforms(irr::IrrlichtDevice* device);
  // Call it for a new driver: forgets what the one before was set up for.
  static void initStaticVars();

 private:
  void recalculate();

  FarPlane screen;
  irr::core::matrix4 view, projection;
  irr::f32 aspectRatio, nearPlane, farPlane, aspectRatioTolerance;
};

// Moves the point `pivot` to `position`, scaled and turned about it; angles in radians, counter-clockwise on
// screen.
irr::core::matrix4 create2DWorldTransformation(const irr::core::vector2df& position,
                                               const irr::core::vector2df& scale, irr::f32 angle,
                                               const irr::core::vector2df& pivot);
// The world matrix that places the pixels of a viewport of that size at that distance in front of the camera.
irr::core::matrix4 create2DInverseProjection(const FarPlane& camera, const irr::core::dimension2du& size,
                                             irr::f32 distance);
// The product of these two matrices, computed in one step.
irr::core::matrix4 createOptimized2DTransform(const irr::core::vector2df& position,
                                              const irr::core::vector2df& scale, irr::f32 angle,
                                              const irr::core::vector2df& pivot, const FarPlane& camera,
                                              const irr::core::dimension2du& size, irr::f32 distance);
