#pragma once

#include <optional>

class IPlanningContext;

// Lets the pilot find a place, pick a procedure there and set it up; puts it into the flight plan. Returns
// when he is done. It begins with that chart element, else with the current leg's. With `keepSelection` the
// procedure that was picked last is picked again.
//
// It follows a screen that turns, unless a dialog below it holds the size. That deletes all panels and the
// menu: they call IPlanningContext::requestNewProcedure in place of this.
void newProcedure(IPlanningContext& context, std::optional<int> element, bool keepSelection);
