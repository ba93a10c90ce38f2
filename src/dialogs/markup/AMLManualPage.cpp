/*
 * Gathers the skin's styles and the current language, builds a box with them, and only then opens
 * the file in it, so that the first page is already built with these settings.
 */
#include "dialogs/markup/AMLManualPage.h"

#include "core/language/LanguageManager.h"
#include "dialogs/markup/AMLBox.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/skin/StandardExtensions.h"

static const PhraseTable defaultPhrases{{L"OK", L"OK"}};

static std::string getLanguage() {
  // The index may lie outside the list of languages, so it is checked before a directory name is
  // asked for.
  const bool hasOne = globalLanguageManager && globalLanguageManager->getCurrentLanguageIndex() <
                                                   globalLanguageManager->getLanguageCount();
  return hasOne ? globalLanguageManager->getLanguageDirectoryName(
                      globalLanguageManager->getCurrentLanguageIndex())
                : "";
}

AMLBox* gotoAMLManualPage(ICommonAppContext& context, const std::string& file) {
  constexpr irr::s32 framedPage = 9, pageScrollBar = 11;
  constexpr irr::f32 shareOfButtons = 0.05f;
  const irr::s32 plain = context.getSkin().getButtonStyle("stdNormal");
  // Back and forward have no text, so the bar gets only the three zoom buttons.
  const AMLGUIElement::NavButtons zoom{{},    {}, {L"1", plain}, {L"-", plain}, {L"+", plain}, shareOfButtons,
                                       noPane};
  const AMLGUIElement::Ids ids{framedPage, noPane, pageScrollBar,
                               context.getSkin().getButtonStyle("lightNormal")};
  auto* box = new AMLBox(&context, ids, &zoom, getLanguage(), 1, 1, getPhrase(L"OK", defaultPhrases).c_str(),
                         -1, true);
  // The result isn't passed on: the caller gets the box whether or not the file could be opened.
  box->gotoFile(context.getPath("media/amlDoc/" + file));
  box->setNotClipped(true);
  return box;
}
