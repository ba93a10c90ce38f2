#pragma once

class XMLParser;

// Is told what an XMLParser reads; getCurrentDOM() is the element that opens or closes.
class IParsingCallback {
 public:
  virtual ~IParsingCallback() = default;
  virtual void OnOpenTag(XMLParser* parser) = 0;   // with its attributes, still without text
  virtual void OnCloseTag(XMLParser* parser) = 0;  // with all its text
  virtual void OnFinishFile(XMLParser*) {}
  virtual void OnFinishAll(XMLParser*) {}
};
