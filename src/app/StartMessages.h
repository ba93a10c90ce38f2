#pragma once

class IMessages;
class SystemManager;

// Tells the pilot what the start has changed, and what it couldn't find or write.
void tellAboutStart(IMessages& messages, SystemManager& system, bool isFirstStartDone);
