#pragma once

#include <string>

#include "core/text/Strings.h"
#include "panels/IPanelFactory.h"

class IPanelContext;

// The base of panel kinds whose settings are a form. The panels' sections of the configuration name no
// sensors.
class FormPanelFactory : public IPanelFactory {
 public:
  // The form's fields, as editSection takes them.
  FormPanelFactory(IPanelContext* context, std::string name, std::wstring fields);

  bool setup(IniFile* config, const std::string& section) override;
  std::string getName() const override { return name; }

 protected:
  IPanelContext* const context;

 private:
  std::string name;
  std::wstring fields;
};

// The field in which the pilot chooses one of a kind's types by its name. It is stored as "Type".
template <class Types>
std::wstring createTypeField(const std::wstring& label, const Types& types) {
  std::wstring names;
  for (const auto& type : types) names += (names.empty() ? L"" : L"\\;") + convertStringToWString(type.name);
  return L"Type," + label + L"," + names + L",ONE_OF;";
}
