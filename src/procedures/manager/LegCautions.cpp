/*
 * Gathers the cautions of the legs into one red message, a line for each different text in the
 * order of the legs.
 */
#include "procedures/manager/LegCautions.h"

#include <set>

#include "core/IMessages.h"
#include "procedures/IProcedure.h"

void LegCautions::show(std::span<const std::unique_ptr<IProcedure>> legs) {
  constexpr int untilTapped = -1;
  std::set<std::wstring> said;
  std::wstring text;
  for (const auto& leg : legs)
    for (const std::wstring& caution : leg->getCautions())
      if (said.insert(caution).second) text += (text.empty() ? L"" : L"\n") + caution;
  // Without cautions an earlier message has to go, as it would otherwise stay until tapped.
  if (text.empty()) return remove();
  messages.setMessage(this, text, IMessages::MC_RED, untilTapped);
}

void LegCautions::remove() { messages.removeMessage(this); }
