#pragma once

#include <string>
#include <vector>

#include "core/xml/IParsingCallback.h"
#include "dialogs/markup/AMLContainer.h"
#include "dialogs/markup/AMLLanguageFilter.h"
#include "dialogs/markup/AMLPage.h"
#include "engine/Engine.h"
#include "engine/Ref.h"

class AMLPictures;
class ICommonAppContext;
class XMLTag;

// Builds a markup page while its text is parsed: each tag becomes an element in the row or column around it.
class AMLParseCallback : public IParsingCallback {
 public:
  // The page's elements go into `root`, a column that already has its size.
  AMLParseCallback(ICommonAppContext& context, const AMLPageSettings& settings, AMLPictures& pictures,
                   AggregateGUIElement* root, AMLPage& page);

  void OnOpenTag(XMLParser* parser) override;
  void OnCloseTag(XMLParser* parser) override;
  // Links the scroll bars with what they scroll.
  void OnFinishFile(XMLParser* parser) override;

  // What is wrong with the page; empty while it is right. After a fault nothing more is built.
  const std::wstring& getError() const { return error; }

 private:
  using Element = engine::Ref<IAggregatableGUIElement>;

  void openContainer(const XMLTag& tag);
  engine::Ref<AggregateGUIElement> createContainer(const XMLTag& tag, irr::f32 space);
  void closeContainer();
  void addImage(const XMLTag& tag);
  void addSpacer(const XMLTag& tag);
  void addScrollBar(const XMLTag& tag);
  void add(const Element& element);
  void addText(const XMLTag& tag);
  Element createText(const XMLTag& tag, const std::wstring& text, irr::f32 space, irr::f32 scale);

  ICommonAppContext& context;
  irr::gui::IGUIEnvironment* environment;
  const AMLPageSettings& settings;
  AMLPictures& pictures;
  AMLPage& page;
  AMLLanguageFilter languages;
  std::vector<AMLContainer> containers;  // the innermost is the last
  std::wstring error;
};
