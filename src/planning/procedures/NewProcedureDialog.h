#pragma once

#include <optional>

class IPlanningContext;

// Lets the pilot find a place, pick a procedure there and set it up; puts it into the flight plan. Returns
// when he is done. The dialog begins with `element`, or else with that of the current leg. With
// `keepSelection` the procedure that was picked last is picked again.
//
// The dialog is built anew when the screen turns, unless a dialog below it holds the screen's size. Turning
// deletes all panels and the menu, so these call IPlanningContext::requestNewProcedure instead.
void newProcedure(IPlanningContext& context, std::optional<int> element, bool keepSelection);
