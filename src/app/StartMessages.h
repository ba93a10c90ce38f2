#pragma once

class IMessages;
class SystemManager;

// Shows the pilot what the start has replaced, and which files it couldn't find or write.
void tellAboutStart(IMessages& messages, SystemManager& system, bool isFirstStartDone);
