/*
 * Shows the search for a place and its procedures, and puts the chosen procedure into the flight
 * plan. The context's SearchBoxHandler does the searching with widgets that the dialog lends it;
 * the dialog itself deals with the button that leads on to the factory's setup. The leg then
 * passes from the factory to the ProcedureManager. newProcedure() repeats the dialog as long as
 * the screen turns, and clears the lent widgets at the end.
 */
#include "planning/procedures/NewProcedureDialog.h"

#include "gui/EventChecks.h"
#include "planning/IPlanningContext.h"
#include "planning/procedures/ProcedureForm.h"
#include "planning/search/SearchBoxHandler.h"
#include "procedures/ProcedureManager.h"

using namespace irr::gui;

namespace {

// The preview is a GUI element, so that a message box lies over it.
class Preview : public IGUIElement {
 public:
  // The base class adds the element to its parent, which holds a reference from then on, so the
  // creator has to drop his own.
  Preview(IGUIEnvironment* gui, IGUIElement* parent, const irr::core::recti& place,
          const SearchBoxHandler& search)
      : IGUIElement(EGUIET_ELEMENT, gui, parent, -1, place), search(search) {}

  void draw() override { search.renderPreview(AbsoluteRect); }
  // Leaves clicks to whatever lies beneath.
  bool isPointInside(const irr::core::vector2di&) const override { return false; }

 private:
  const SearchBoxHandler& search;
};

// The dialog for one size of the screen.
class NewProcedureDialog : private ProcedureForm {
 public:
  NewProcedureDialog(IPlanningContext& context, std::optional<int> element, bool keepSelection);
  // True when the screen has turned, and the dialog has to be built anew.
  bool run();

 private:
  void handle(const irr::SEvent& event) override;
  bool addSelectedProcedure();

  SearchBoxHandler& search;
};

NewProcedureDialog::NewProcedureDialog(IPlanningContext& context, std::optional<int> element,
                                       bool keepSelection)
    : ProcedureForm(context, "ProcedureDialog.hti"), search(context.getSearchBoxHandler()) {
  loadLayout("procedures");
  backButton = setStyle(get("bcancel"), "redNormal");
  helpButton = get("bhelp");
  setStyle(get("bnext"), "greenNormal");
  setStyle(get("bdirect"), "directNormal");
  setStyle(get("bintermediate"), "intermediateNormal");
  (new Preview(gui, getWindow(), getPlace("previewBox"), search))->drop();
  search.init({.name = get<IGUIEditBox>("edest"),
               .results = getList("ldest"),
               .distanceAndBearing = get<IGUIStaticText>("tdistbearing"),
               .currentPosition = get<IGUICheckBox>("cpos"),
               .recent = get<IGUIButton>("brecent"),
               .nearest = get<IGUIButton>("bnrst"),
               .directAfterCurrent = get<IGUIButton>("bdirect"),
               .directShortest = get<IGUIButton>("bintermediate"),
               .procedures = getList("lprocedures")},
              element, keepSelection);
}

bool NewProcedureDialog::run() {
  if (!context.isResizeLocked()) return wait(ModalLoop::ALLOW_RESIZE) == ModalLoop::SCREEN_RESIZED;
  wait();
  return false;
}

void NewProcedureDialog::handle(const irr::SEvent& event) {
  const bool isDone = isClickOn(get("bnext"), event) ? addSelectedProcedure() : search.processEvent(event);
  if (!isDone) return;
  search.finish();
  close();
}

bool NewProcedureDialog::addSelectedProcedure() {
  if (!search.getSelectedProcedure()) return false;
  // A copy, which stays the same whatever happens to the selection while the factory's dialog
  // runs.
  const ProcedureOffer offer = *search.getSelectedProcedure();
  const IProcedureFactory::Placement placement = offer.factory->setup(offer);
  // The factory's dialog hides the instruments when it ends, and this one may stay open.
  showInstruments(true);
  // After NOWHERE the factory might still build a leg from an earlier setup, so it isn't asked.
  // Without a leg this dialog stays open.
  FlightPlan::Leg leg = placement == IProcedureFactory::NOWHERE ? nullptr : offer.factory->Create();
  if (!leg) return false;
  ProcedureManager& plan = context.getProcedureManager();
  if (placement == IProcedureFactory::AFTER_CURRENT)
    plan.addProcedureAfterCurrent(std::move(leg));
  else
    plan.insertShortest(std::move(leg));
  plan.calculateCourseList();
  return true;
}

}  // namespace

void newProcedure(IPlanningContext& context, std::optional<int> element, bool keepSelection) {
  while (NewProcedureDialog(context, element, keepSelection).run()) {
    // The dialog is already destroyed here, but the handler belongs to the context and still knows
    // the selection.
    element = context.getSearchBoxHandler().getSelectedChartElement();
    keepSelection = true;
  }
  context.getSearchBoxHandler().init({});
}
