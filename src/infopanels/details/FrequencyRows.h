#pragma once

#include <string>
#include <vector>

#include "engine/Engine.h"

class IChartElement;

// The rows of an element's list of frequencies: one for each group, under a heading for COM and one for NAV.
// A group that is wider than the limit is broken into several lines.
std::vector<std::wstring> createFrequencyRows(const IChartElement& element, irr::gui::IGUIFont& font,
                                              irr::u32 widthLimit);
