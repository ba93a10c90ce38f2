#pragma once

namespace irr::video {
class IVideoDriver;
}

namespace engine {

// Whether the processor draws, for want of a graphics card.
bool isSoftwareRenderer(const irr::video::IVideoDriver& driver);

}  // namespace engine
