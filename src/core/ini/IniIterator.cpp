/*
 * Walks the sections and, within the current one, its keys; `entry` is set anew for each section
 * and means nothing behind the last, so `hasValue` asks `hasSection` first.
 */
#include "core/ini/IniIterator.h"

IniIterator::IniIterator(const IniFile::Sections& sections) : sections(&sections), section(sections.begin()) {
  gotoFirstValue();
}

bool IniIterator::hasSection() const { return section != sections->end(); }
bool IniIterator::hasValue() const { return hasSection() && entry != section->second.end(); }

void IniIterator::gotoNextSection() {
  if (!hasSection()) return;
  ++section;
  gotoFirstValue();
}

void IniIterator::gotoNextValue() { ++entry; }

void IniIterator::gotoFirstValue() {
  if (hasSection()) entry = section->second.begin();
}
