/*
 * Each step looks up the waiting phrase, with an English default, and shows it.
 */
#include "gui/StdProgressCallback.h"

#include "core/language/LanguageManager.h"
#include "gui/EngineHelpers.h"

static const PhraseTable defaultPhrases{{L"PLEASE_WAIT", L"Please wait..."}};

void StdProgressCallback::nextStep() { showState(device, getPhrase(L"PLEASE_WAIT", defaultPhrases).c_str()); }
