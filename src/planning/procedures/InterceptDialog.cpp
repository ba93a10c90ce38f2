/*
 * Asks for the airway or radial to intercept, with widgets from a layout file. findFault() keeps
 * the dialog open until the entries will do, and getLine() relies on that check, since it takes
 * the selected row as an index into the airways.
 */
#include "planning/procedures/InterceptDialog.h"

#include "core/math/Angles.h"
#include "core/text/Strings.h"

// The layout file makes the check boxes exclude each other, and shows only what belongs to the chosen kind of
// line.
InterceptDialog::InterceptDialog(IPlanningContext& context, const std::string& fix,
                                 std::vector<ConnectedAirway> connected)
    : PlacementForm(context, "Intercept.hti"), airways(std::move(connected)) {
  // Has to come first, since get(), getPlace() and getList() look into the layout.
  loadLayout("intercept");
  get("tintercept")->setText((get("tintercept")->getText() + (L": " + convertUtf8ToWString(fix))).c_str());
  useButtons("back", "help", "binsert", "next");
  attitudePlace = getPlace("attPort");
  compassPlace = getPlace("compPort");
  list = getList("lbox");
  for (const ConnectedAirway& airway : airways) list->addItem(convertUtf8ToWString(airway.label).c_str());
  list->setSelected(0);
}

std::wstring InterceptDialog::findFault() const {
  constexpr double leastAngle = 25;
  if (isChecked("cairway") && list->getSelected() < 0) return L"You need to specify an airway.";
  if (getAngle() < leastAngle) return L"The interception course offset must be >= 25°.";
  return {};
}

InterceptProcedure::Line InterceptDialog::getLine() const {
  const bool isAirway = isChecked("cairway");
  const double fromFix = isAirway ? airways[list->getSelected()].course : readNumber(get("eradial"));
  // Both kinds of course lead away from the fix, so they are reversed: 90 becomes 270, and 270
  // becomes 450 and then 90.
  return {Angle0to360(fromFix + 180), getAngle(), isChecked(isAirway ? "cawyto" : "cradto")};
}
