#pragma once

namespace irr::video {
class IVideoDriver;
}

namespace engine {

// Whether the driver draws on the processor, because there is no graphics card.
bool isSoftwareRenderer(const irr::video::IVideoDriver& driver);

}  // namespace engine
