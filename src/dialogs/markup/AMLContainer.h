#pragma once

#include <vector>

#include "engine/Engine.h"
#include "engine/Ref.h"

class AggregateGUIElement;
class IAggregatableGUIElement;

// A row or column of a markup page while it is being filled. Adds up the room that its elements need. Lengths
// and sizes are in pixels.
class AMLContainer {
 public:
  // With `fitsContent` the container becomes as thick as its thickest element when it is finished, and has
  // `size` until then.
  AMLContainer(AggregateGUIElement* element, bool alongX, bool fitsContent,
               const irr::core::dimension2df& size);

  bool isAlongX() const { return alongX; }
  // The room for the container's elements.
  irr::f32 getWidth() const { return size.Width; }
  irr::f32 getLength() const { return alongX ? size.Width : size.Height; }
  irr::core::dimension2df getSizeOfPart(irr::f32 share) const;
  irr::f32 getShare(irr::f32 length) const;

  void add(const engine::Ref<IAggregatableGUIElement>& part, irr::f32 length, irr::f32 thickness);
  // Adds a container that is filled only afterwards. `finish` must then be called, to reserve the room that
  // it needs.
  void addEmpty(const engine::Ref<IAggregatableGUIElement>& container);
  void finish(AMLContainer& filled);

 private:
  struct Line {
    AggregateGUIElement* element;
    irr::f32 length;
  };

  void reserve(irr::f32 length, irr::f32 thickness);
  void fitToContent(irr::f32 share);

  AggregateGUIElement* element;
  bool alongX, fitsContent;
  irr::core::dimension2df size;
  irr::f32 usedLength = 0, usedThickness = 0;
  std::vector<Line> linesAcross;  // columns in a row, rows in a column
};
