// How read-outs look, on their panels and in previews.
#pragma once

#include <memory>

#include "gui/skin/NinePatch.h"

class ICommonAppContext;

// The frame that all read-outs share. It is deleted with the last pointer to it.
std::shared_ptr<const NinePatch> getReadoutFrame(ICommonAppContext& context);

// The texts' places in a frame: the caption stands over the value.
irr::core::recti getCaptionPlace(const irr::core::recti& frame);
irr::core::recti getValuePlace(const irr::core::recti& frame);

constexpr irr::u32 valueColour = 0xFFFFFFFF;
// Stands out from the frame's colour.
irr::video::SColor getCaptionColour(irr::video::SColor frame);
