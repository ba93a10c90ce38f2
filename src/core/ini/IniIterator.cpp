#include "core/ini/IniIterator.h"

IniIterator::IniIterator(const IniFile::Sections& sections) : sections(&sections), section(sections.begin()) {
  gotoFirstValue();
}

bool IniIterator::isSectionAvail() const { return section != sections->end(); }
bool IniIterator::isValueAvail() const { return isSectionAvail() && entry != section->second.end(); }

void IniIterator::gotoNextSection() {
  if (!isSectionAvail()) return;
  ++section;
  gotoFirstValue();
}

void IniIterator::gotoNextValue() { ++entry; }

void IniIterator::gotoFirstValue() {
  if (isSectionAvail()) entry = section->second.begin();
}
