#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/xml/IIntermediateCharacterFilter.h"
#include "core/xml/IParsingCallback.h"
#include "core/xml/XMLTag.h"

// Reads XML byte by byte and reports each element when it opens and when it closes. Keeps only the open ones,
// so that a reply of any length can run through it.
//
// A simple reader for well-formed text: attribute values stand in double quotes, references such as &amp;
// stay as they are, declarations and CDATA sections are passed over, and a comment ends with the first "->".
class XMLParser {
 public:
  explicit XMLParser(IParsingCallback* callback);

  void parse(char c);
  // The parser doesn't know where its input ends. Call these when one file has been read, and when all have.
  void OnFinishFile() { callback->OnFinishFile(this); }
  void OnFinishAll() { callback->OnFinishAll(this); }

  // The innermost open element; null outside of all elements.
  XMLTag* getCurrentTag() const { return openTags.empty() ? nullptr : openTags.back().get(); }
  int getCurrentLine() const { return line; }  // counted from 0
  // A null filter is ignored.
  void setIntermediateCharacterFilter(std::unique_ptr<IIntermediateCharacterFilter> newFilter);

 private:
  // The function that takes the next byte. Each of them chooses the one for the byte after it.
  using State = void (XMLParser::*)(char);
  void text(char c);
  void tagStart(char c);
  void tagName(char c);
  void betweenAttributes(char c);
  void attributeName(char c);
  void beforeValue(char c);
  void value(char c);
  void afterSlash(char c);
  void closingTagStart(char c);
  void closingTagName(char c);
  void comment(char c);
  void commentEnd(char c);
  void afterExclamationMark(char c);
  void declaration(char c);
  void sectionName(char c);
  void section(char c);

  void begin(State next, std::string firstBytes);
  void openTag();
  void reportOpenTag();
  void closeTag();

  State state = &XMLParser::text;
  std::string word;  // the name or value that is being read
  std::string pendingAttribute;
  std::vector<std::unique_ptr<XMLTag>> openTags;
  int line = 0;
  IParsingCallback* callback;
  std::unique_ptr<IIntermediateCharacterFilter> filter = std::make_unique<IIntermediateCharacterFilter>();
};

// Feeds the whole file and calls OnFinishFile. A file that can't be read is like an empty one.
void parseFile(XMLParser& parser, const std::string& path);
