#include "dialogs/markup/AMLContainer.h"

#include <algorithm>

#include "gui/elements/containers/AggregateGUIElement.h"

using irr::f32;
using irr::core::dimension2df;

// Rows and columns leave the last line of pixels on the right and below free.
static constexpr f32 border = 1;

AMLContainer::AMLContainer(AggregateGUIElement* element, bool alongX, bool fitsContent,
                           const dimension2df& size)
    : element(element),
      alongX(alongX),
      fitsContent(fitsContent),
      size(size.Width - border, size.Height - border) {}

dimension2df AMLContainer::getSizeOfPart(f32 share) const {
  return alongX ? dimension2df(share * size.Width, size.Height)
                : dimension2df(size.Width, share * size.Height);
}

// The share is 0 while the page has no size yet.
f32 AMLContainer::getShare(f32 length) const { return getLength() > 0 ? length / getLength() : 0; }

void AMLContainer::add(const engine::Ref<IAggregatableGUIElement>& part, f32 length, f32 thickness) {
  element->addSubElement(part);
  reserve(length, thickness);
}

void AMLContainer::addEmpty(const engine::Ref<IAggregatableGUIElement>& container) {
  element->addSubElement(container);
}

void AMLContainer::finish(AMLContainer& filled) {
  const f32 length = filled.usedLength + border, thickness = filled.usedThickness + border;
  if (filled.alongX == alongX) {
    reserve(length, thickness);
    linesAcross.insert(linesAcross.end(), filled.linesAcross.begin(), filled.linesAcross.end());
    return;
  }
  if (filled.fitsContent) filled.fitToContent(getShare(thickness));
  reserve(thickness, length);
  linesAcross.push_back({filled.element, filled.getLength()});
}

void AMLContainer::reserve(f32 length, f32 thickness) {
  usedLength += length;
  usedThickness = std::max(usedThickness, thickness);
}

void AMLContainer::fitToContent(f32 share) {
  element->setRecommendedSpace(share);
  // The containers that lie across this one get shorter by the excess. Their elements must keep their size,
  // and so need larger shares.
  const f32 excess = (alongX ? size.Height : size.Width) - usedThickness;
  for (const Line& line : linesAcross) {
    if (line.length <= excess) continue;
    for (unsigned i = 0; i < line.element->getSubElementCount(); ++i) {
      IAggregatableGUIElement* part = line.element->getSubElement(i);
      part->setRecommendedSpace(part->getRecommendedSpace() * line.length / (line.length - excess));
    }
  }
}
