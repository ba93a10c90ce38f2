#pragma once

#include <vector>

#include "engine/Engine.h"
#include "engine/Ref.h"

class AggregateGUIElement;
class IAggregatableGUIElement;

// A row or column of a markup page while it is being filled. It counts, in pixels, the room that its elements
// need.
class AMLContainer {
 public:
  // One that fits its content ends as thick as its thickest element, and has `size` until then.
  AMLContainer(AggregateGUIElement* element, bool alongX, bool fitsContent,
               const irr::core::dimension2df& size);

  bool isAlongX() const { return alongX; }
  // What there is for its elements.
  irr::f32 getWidth() const { return size.Width; }
  irr::f32 getLength() const { return alongX ? size.Width : size.Height; }
  irr::core::dimension2df getSizeOfPart(irr::f32 share) const;
  irr::f32 getShare(irr::f32 length) const;

  void add(const engine::Ref<IAggregatableGUIElement>& part, irr::f32 length, irr::f32 thickness);
  // A container that is filled after it was added, and reserves its room at its end.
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
