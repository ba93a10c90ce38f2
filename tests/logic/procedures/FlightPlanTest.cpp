#include <gtest/gtest.h>

#include <functional>

#include "procedures/FlightPlan.h"
#include "procedures/kinds/DirectProcedure.h"

namespace {

// A plan whose legs are named by letters. It is written as "aBc", where b is the current leg.
class LetteredPlan : public FlightPlan {
 public:
  static Leg leg(char letter) {
    return std::make_unique<DirectProcedure>(ChartPosition{double(letter), 0}, nullptr);
  }
  explicit LetteredPlan(const std::string& letters) {
    for (const char letter : letters) addProcedure(leg(char(std::tolower(letter))));
    setCurrentProcedure(int(letters.find_first_of("ABC")));
    isTold = false;
  }
  const IProcedure* at(int index) const { return getProcedures()[index].get(); }
  // The plan's letters, followed by "!" if the views were told of a change.
  std::string read() {
    std::string letters;
    for (const Leg& each : getProcedures()) {
      const char letter = char(each->getLocationPosition().longitude);
      letters += each.get() == getCurrentProcedure() ? char(std::toupper(letter)) : letter;
    }
    return letters + (isTold ? "!" : "");
  }

 private:
  void OnLegsChanged() override { isTold = true; }
  bool isTold = false;
};

}  // namespace

TEST(FlightPlan, EachChangeLeavesTheRightLegCurrent) {
  struct Case {
    std::function<void(LetteredPlan&)> change;
    std::vector<std::pair<std::string, std::string>> beforeAndAfter;
  };
  const auto x = [] { return LetteredPlan::leg('x'); };
  const Case cases[] = {
      {[&](auto& p) { p.addProcedure(x()); }, {{"", "X!"}, {"Ab", "abX!"}}},
      {[&](auto& p) { p.addProcedureAfterCurrent(x()); }, {{"", "X!"}, {"Ab", "aXb!"}}},
      {[&](auto& p) { p.addProcedureBeforeCurrent(x()); }, {{"", "X!"}, {"aB", "aXb!"}}},
      {[&](auto& p) { p.replaceCurrentProcedure(x()); }, {{"", "X!"}, {"aBc", "aXc!"}}},
      {[&](auto& p) { p.addProcedureBeforeOther(x(), p.at(1)); },
       {{"Abc", "Axbc!"}, {"aBc", "aXbc!"}, {"abC", "aXbc!"}}},
      {[&](auto& p) { p.addProcedureBeforeOther(x(), nullptr); }, {{"", "X!"}, {"aB", "aBx!"}}},
      {[](auto& p) { p.deleteCurrentProcedure(); }, {{"", ""}, {"A", "!"}, {"aBc", "aC!"}, {"abC", "aB!"}}},
      {[](auto& p) { p.deleteProcedure(p.at(1)); }, {{"Abc", "Ac!"}, {"abC", "aC!"}}},
      {[](auto& p) { p.deleteAllProcedures(); }, {{"abC", "!"}}},
      {[](auto& p) { p.nextProcedure(); }, {{"", ""}, {"Ab", "aB!"}, {"aB", "aB"}}},
      {[](auto& p) { p.previousProcedure(); }, {{"", ""}, {"aB", "Ab!"}, {"Ab", "Ab"}}},
      {[](auto& p) { p.setCurrentProcedure(2); }, {{"", ""}, {"Abc", "abC"}, {"Ab", "Ab"}}},
      {[](auto& p) { p.setCurrentProcedure(-1); }, {{"", ""}, {"aB", "Ab"}}},
      {[](auto& p) { p.moveCurrentProcedureBackwards(); }, {{"", ""}, {"abC", "aCb"}, {"Ab", "Ab"}}},
      {[](auto& p) { p.moveCurrentProcedureForwards(); }, {{"", ""}, {"Abc", "bAc"}, {"aB", "aB"}}},
      {[](auto& p) { p.moveProcedureBackwards(p.at(1)); }, {{"Abc", "bAc"}, {"abC", "baC"}}},
      {[](auto& p) { p.moveProcedureForwards(p.at(0)); }, {{"A", "A"}, {"aBc", "Bac"}, {"abC", "baC"}}},
  };
  for (const Case& c : cases)
    for (const auto& [before, after] : c.beforeAndAfter) {
      LetteredPlan plan(before);
      c.change(plan);
      EXPECT_EQ(plan.read(), after) << "change " << &c - cases << " of " << before;
      EXPECT_EQ(plan.getCurrentProcedure() == plan.getNullProcedure(), plan.getProcedures().empty());
    }
}
