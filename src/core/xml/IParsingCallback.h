#pragma once

class XMLParser;

// Is told what an XMLParser reads. During a call, the parser's getCurrentTag() is the element that opens or
// closes.
class IParsingCallback {
 public:
  virtual ~IParsingCallback() = default;
  virtual void OnOpenTag(XMLParser* parser) = 0;   // the element has its attributes, but no text yet
  virtual void OnCloseTag(XMLParser* parser) = 0;  // the element has all its text
  virtual void OnFinishFile(XMLParser*) {}
  virtual void OnFinishAll(XMLParser*) {}
};
