#pragma once

#include <string>

class AMLBox;
class ICommonAppContext;

// Covers the screen with that page of media/amlDoc, in the pilot's language and with buttons to zoom it. The
// box belongs to the tree of elements, and removes itself when the pilot closes it.
AMLBox* gotoAMLManualPage(ICommonAppContext& context, const std::string& file);
