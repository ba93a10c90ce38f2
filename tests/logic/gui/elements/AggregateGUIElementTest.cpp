/*
 * Taps, drags and scrolls containers on a null device and checks their layout, selection and
 * lifetime. A Finger sends the input to the device, from where it reaches a List and its Rows, and
 * the changes they report go up to Surroundings, the parent. Layout and coasting take place when a
 * frame is drawn, so a test draws one before it looks at positions. The lists are a pixel larger
 * than the space they share out: 201 leaves 200.
 */
#include <gtest/gtest.h>

#include "gui/elements/containers/AggregateGUIElement.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/widgets/BeautifulCheckBox.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "support/Devices.h"
#include "support/Finger.h"

using engine::adopt;
using irr::core::recti;

namespace {

// The parent of the containers. It records which changes they report, and can respond to one.
class Surroundings : public irr::gui::IGUIElement {
 public:
  explicit Surroundings(irr::gui::IGUIEnvironment* environment)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, environment, environment->getRootGUIElement(), -1,
                    recti(0, 0, 800, 480)) {}

  // Events of other kinds end here unhandled; the engine's base class would pass them on to the
  // root.
  bool OnEvent(const irr::SEvent& event) override {
    if (event.EventType != irr::EET_GUI_EVENT || event.GUIEvent.EventType != irr::gui::EGET_LISTBOX_CHANGED)
      return false;
    changed.push_back(event.GUIEvent.Element);
    // This runs while the element that reported the change is still handling its event, so an
    // answer may take that element's surroundings apart.
    if (answer) answer();
    return true;
  }

  // Compared by address alone. They hold no reference, so an element may be gone while its pointer
  // is still here.
  std::vector<irr::gui::IGUIElement*> changed;
  std::function<void()> answer;
};

// An element that a tap switches on and off. It counts how often it's laid out.
class Row : public EmptyGUIElement {
 public:
  Row(irr::gui::IGUIEnvironment* environment, float space)
      : EmptyGUIElement(environment, space, 1, space, 1, false, true, 0) {}

  void updateAbsolutePosition() override {
    ++layouts;
    EmptyGUIElement::updateAbsolutePosition();
  }

  int layouts = 0;
};

// A container of Rows with a clock that stands still until a test moves it, so that coasting
// doesn't depend on the speed of the machine.
class List : public AggregateGUIElement {
 public:
  List(irr::gui::IGUIElement* parent, irr::gui::IGUIEnvironment* environment, const recti& place, bool alongX,
       bool scrollable, const std::vector<float>& spaces)
      : AggregateGUIElement(environment, 1, 1, 1, 1, false, alongX, scrollable, {}, {}, false, -1, nullptr,
                            parent, place) {
    for (const float space : spaces) addSubElement(adopt(new Row(environment, space)));
  }

  // The cast isn't checked: the index must be that of a Row, not of another element that a test
  // has added.
  Row& row(int index) { return static_cast<Row&>(*getSubElement(index)); }
  // 0 at the beginning of the content and negative once it's scrolled. The list needs at least one
  // element.
  int top() const { return getSubElement(0)->getRelativePosition().UpperLeftCorner.Y; }

  double now = 100;

 protected:
  double getTime() const override { return now; }
};

class AggregateGUIElementTest : public testing::Test {
 protected:
  // Drawn once, so that the rows have their places before a finger looks for them.
  engine::Ref<List> addList(const recti& place, bool alongX, bool scrollable,
                            const std::vector<float>& spaces) {
    auto list = adopt(new List(surroundings.get(), environment, place, alongX, scrollable, spaces));
    environment->drawAll();
    return list;
  }
  // Ten rows of 50 pixels in a view of 200: 300 don't fit.
  engine::Ref<List> addLongList() {
    return addList(recti(0, 0, 201, 201), false, true, std::vector<float>(10, 0.25f));
  }
  void drawFrame(List& list, double seconds = 0.05) {
    // The clock goes first, so that the frame sees the time that has passed.
    list.now += seconds;
    environment->drawAll();
  }
  // Drags the list up at 400 pixels a second, and lets go of it after 40 pixels.
  void push(List& list) {
    finger.press(100, 150);
    for (const int y : {130, 110}) {
      finger.move(100, y);
      drawFrame(list);
    }
    // No time passes after the last frame, so the list is let go at its full speed.
    finger.lift();
  }

  // Declared first, because the members below are made from it, and therefore destroyed last.
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  irr::gui::IGUIEnvironment* environment = device->getGUIEnvironment();
  engine::Ref<Surroundings> surroundings = adopt(new Surroundings(environment));
  Finger finger{device.get()};
};

TEST_F(AggregateGUIElementTest, SharesItsLength) {
  const struct {
    const char* what;
    bool alongX, scrollable;
    std::vector<float> spaces;
    // One more than there are spaces: element i reaches from border i to border i + 1. A row
    // shares 400 as 100, 100 and 200 for 1, 1 and 2. In a scrollable column a space is a part of
    // the view instead, 0.5 * 200 = 100, whatever the others take.
    std::vector<int> borders;
  } cases[] = {
      {"a row is filled in the ratio of the spaces", true, false, {1, 1, 2}, {0, 100, 200, 400}},
      {"a scrollable column goes on beyond its view", false, true, {0.5, 0.5, 0.5}, {0, 100, 200, 300}},
      {"a scrollable column isn't stretched", false, true, {0.25, 0.5}, {0, 50, 150}},
      {"nothing to share", true, false, {0, 0}, {0, 0, 0}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    const recti place = c.alongX ? recti(0, 0, 401, 61) : recti(0, 0, 61, 201);
    const auto list = addList(place, c.alongX, c.scrollable, c.spaces);
    for (unsigned i = 0; i < c.spaces.size(); ++i) {
      const int from = c.borders[i], to = c.borders[i + 1];
      // An empty element keeps the engine's smallest side of 1.
      const int end = std::max(to, from + 1);
      EXPECT_EQ(list->row(i).getRelativePosition(),
                c.alongX ? recti(from, 0, end, 60) : recti(0, from, 60, end));
    }
  }
}

TEST_F(AggregateGUIElementTest, KeepsAnElementsShape) {
  const auto list = addList(recti(0, 0, 301, 101), true, false, {2});
  list->addSubElement(adopt(new EmptyGUIElement(environment, 1, 2, 1, 2, true, false, 0)));
  environment->drawAll();
  // The width of 300 is shared 2 to 1, which leaves 100 for this element. Its shape then allows a
  // height of 50, in the middle of the 100 there are.
  EXPECT_EQ(list->getSubElement(1)->getRelativePosition(), recti(200, 25, 300, 75));
}

TEST_F(AggregateGUIElementTest, FollowsTheFingerAndCoasts) {
  const auto list = addLongList();
  const auto bar = adopt(new ScrollBar(environment, 1, false, -1));
  list->linkToScrollBar(bar.get());

  push(*list);
  EXPECT_EQ(list->top(), -40);
  // The bar's position is the part of the 300 hidden pixels that has been scrolled.
  EXPECT_FLOAT_EQ(bar->getPos(), 40.0f / 300);

  // 400 pixels a second times the cube of the rest of the second: 17.1 and 14.6 pixels in 50 ms each.
  drawFrame(*list);
  EXPECT_EQ(list->top(), -57);
  drawFrame(*list);
  EXPECT_EQ(list->top(), -72);

  // With the two frames above, these fill the second that coasting lasts. All 20 steps add up to
  // about 90 pixels, which lead from -40 to -130.
  for (int i = 0; i < 18; ++i) drawFrame(*list);
  const int end = list->top();
  EXPECT_NEAR(end, -130, 10);
  EXPECT_FLOAT_EQ(bar->getPos(), end / -300.0f);
  // The second is over, so another frame must not move the list.
  drawFrame(*list);
  EXPECT_EQ(list->top(), end);
}

TEST_F(AggregateGUIElementTest, StopsAtBothEnds) {
  const auto list = addLongList();
  finger.press(100, 10);
  // Dragging down at the beginning would pull the first row away from the view's upper end.
  finger.move(100, 190);
  drawFrame(*list);
  EXPECT_EQ(list->top(), 0);
  finger.lift();

  // 0.85 * 300 is 255, and the push makes it 295. The next step of 17 pixels would lead beyond the
  // end at 300.
  list->setScrollPosition(0.85f, false);
  drawFrame(*list);
  push(*list);
  for (int i = 0; i < 3; ++i) drawFrame(*list);
  EXPECT_EQ(list->top(), -300);
  EXPECT_EQ(list->getScrollPosition(), 1);
  // The list rests again, so a tap chooses an entry.
  finger.tap(100, 180);
  // (180 + 300) / 50 gives row 9.
  EXPECT_TRUE(list->row(9).isActive());
}

TEST_F(AggregateGUIElementTest, TellsTapsFromPushes) {
  const auto list = addLongList();
  push(*list);
  // The finger was lifted above a row, but after a drag that's no choice.
  EXPECT_EQ(list->getSingleSelected(), -1);

  drawFrame(*list);
  const int top = list->top();
  finger.tap(100, 100);
  drawFrame(*list);
  EXPECT_EQ(list->getSingleSelected(), -1) << "the tap that stops the list selected something";
  EXPECT_EQ(list->top(), top) << "the tap didn't stop the list";

  finger.tap(100, 100);
  // One frame of coasting has brought top to -57, so the finger is at 157 in the content, in row
  // 3.
  EXPECT_EQ(list->getSingleSelected(), (100 - top) / 50);
}

TEST_F(AggregateGUIElementTest, TheTapThatStopsItChangesNothing) {
  const auto list = addLongList();
  const auto box =
      adopt(new BeautifulCheckBox(L"", 0xFFFFFFFF, 0, nullptr, false, true, environment, 0.25f, -1, 1));
  list->addSubElement(box);
  // With the box, 350 pixels don't fit. 0.75 of them put the box at about 237, below the view; the
  // push and a frame of coasting bring it up to about 180, where it can be tapped.
  list->setScrollPosition(0.75f, false);
  drawFrame(*list);
  push(*list);
  drawFrame(*list);
  const int top = box->getAbsolutePosition().UpperLeftCorner.Y;
  // The first tap just stops the list, and the second, at the same place, checks the box.
  for (const bool counts : {false, true}) {
    finger.tap(100, top + 5);
    EXPECT_EQ(box->isChecked(), counts);
  }
}

TEST_F(AggregateGUIElementTest, QuickTapsAllCount) {
  for (const bool scrollable : {false, true}) {
    const auto list = addList(recti(0, 0, 201, 201), false, scrollable, std::vector<float>(4, 0.5f));
    // No frame is drawn between the three taps, and each must still switch the row. Rows are 50 or
    // 100 pixels high here, so 10 is in the first one either way.
    finger.tap(100, 10);
    EXPECT_TRUE(list->row(0).isActive());
    finger.tap(100, 10);
    EXPECT_FALSE(list->row(0).isActive());
    finger.tap(100, 10);
    EXPECT_TRUE(list->row(0).isActive());
    // The parent holds a reference too, so the list would otherwise remain there during the next
    // pass.
    list->remove();
  }
}

TEST_F(AggregateGUIElementTest, SelectsOneOrMany) {
  for (const bool many : {false, true}) {
    const auto list = addList(recti(0, 0, 401, 101), true, false, {1, 1});
    list->setMultiSelectable(many);
    // Surroundings serve both passes, and the first one's changes would be counted again.
    surroundings->changed.clear();

    finger.tap(100, 50);
    finger.tap(300, 50);
    EXPECT_EQ(list->row(0).isActive(), many);
    EXPECT_TRUE(list->row(1).isActive());
    // Two reports in both modes: when one choice replaces another, the row that loses its
    // selection isn't reported.
    EXPECT_EQ(surroundings->changed, (std::vector<irr::gui::IGUIElement*>{&list->row(0), &list->row(1)}));
    list->remove();
  }
}

TEST_F(AggregateGUIElementTest, ShowsOtherElementsWhileActive) {
  const auto list = addList(recti(0, 0, 401, 101), true, false, {1});
  list->setActive(true);
  EXPECT_TRUE(list->row(0).isVisible()) << "it has nothing else to show";
  list->setActive(false);

  const auto other = adopt(new Row(environment, 1));
  // From now on there's something to show in the active state, and the two groups take turns.
  list->addActivatedSubElement(other);
  for (const bool active : {true, false}) {
    list->setActive(active);
    EXPECT_EQ(list->row(0).isVisible(), !active);
    EXPECT_EQ(other->isVisible(), active);
  }
}

TEST_F(AggregateGUIElementTest, WheelMovesAQuarterOfTheView) {
  const auto list = addLongList();
  finger.turnWheel(100, 100, -1);
  drawFrame(*list);
  // 300 pixels in 6 steps, and one pixel more.
  EXPECT_EQ(list->top(), -51);
  finger.turnWheel(100, 100, 2);
  drawFrame(*list);
  // Two steps back would be about 100 pixels, but there are just 51 to go.
  EXPECT_EQ(list->top(), 0);
}

TEST_F(AggregateGUIElementTest, PositionSurvivesChangesOfTheContent) {
  const auto list = adopt(new List(surroundings.get(), environment, recti(0, 0, 201, 201), false, true, {}));
  // There's nothing to scroll yet, so the list has to remember the 0.5 until ten rows leave 300
  // pixels hidden.
  list->setScrollPosition(0.5f, false);
  for (int i = 0; i < 10; ++i) list->addSubElement(adopt(new Row(environment, 0.25f)));
  environment->drawAll();
  EXPECT_EQ(list->top(), -150) << "a position set before the rows came";

  // Taken from the end, so that the remaining indices stay valid. Six rows are 300 pixels long and
  // 100 of them don't fit, so -150 would leave a gap below the last row.
  for (int i = 0; i < 4; ++i) list->removeSubElement(9 - i);
  environment->drawAll();
  EXPECT_EQ(list->top(), -100) << "the end must not lie above the view's";
}

TEST_F(AggregateGUIElementTest, RowsOutOfViewCantBeHit) {
  const auto list = addList(recti(0, 100, 201, 301), false, true, std::vector<float>(10, 0.25f));
  list->setScrollPosition(0.5f, false);
  environment->drawAll();
  // Three rows lie above the view, of which the second ends here.
  finger.tap(100, 50);
  // The list itself begins at 100. A row that is scrolled out must not catch a tap meant for what
  // lies above the list.
  EXPECT_EQ(list->getSingleSelected(), -1);
  finger.tap(100, 301);
  // The list's lower border still belongs to it: 301 - 100 + 150 = 351 is in row 7, which begins
  // at 350.
  EXPECT_EQ(list->getSingleSelected(), 7);
}

TEST_F(AggregateGUIElementTest, RowsComeBackIntoView) {
  const auto list = addLongList();
  const auto row =
      adopt(new AggregateGUIElement(environment, 0.25f, 1, 0.25f, 1, false, true, false, {}, {}, false, -1));
  // An element two levels below the list, so the row between them has to pass on every change of
  // place.
  const auto cell = adopt(new Row(environment, 1));
  list->addSubElement(row);
  drawFrame(*list);
  row->addSubElement(cell);  // out of view
  finger.tap(0, 0);
  // A cell that hasn't been laid out in view must not be found in the screen's corner.
  EXPECT_FALSE(cell->isActive());

  // Into view, out of it and in again, because the second return must work like the first.
  for (const float position : {1, 0, 1}) {
    list->setScrollPosition(position, false);
    drawFrame(*list);
  }
  // The list is scrolled by 350, which puts the row at 150. The row is 200 by 50 and, like the
  // list, keeps one pixel for itself, so the cell ends at 199.
  EXPECT_EQ(cell->getAbsolutePosition(), recti(0, 150, 199, 199));
  finger.tap(100, 180);
  EXPECT_TRUE(cell->isActive());
}

TEST_F(AggregateGUIElementTest, LaysOutOnlyWhatChanged) {
  const auto list = addLongList();
  // Counts how often the first row is laid out during one frame. Calls made before the frame, such
  // as by moves of the finger, are left out.
  const auto layoutsOfFrame = [&] {
    const int before = list->row(0).layouts;
    drawFrame(*list);
    return list->row(0).layouts - before;
  };
  EXPECT_EQ(layoutsOfFrame(), 0);
  finger.press(100, 150);
  for (const int y : {140, 130, 110}) finger.move(100, y);
  // Three moves since the last frame, but the rows are laid out once, for the final place.
  EXPECT_EQ(layoutsOfFrame(), 1);
  finger.lift();
  EXPECT_EQ(layoutsOfFrame(), 1) << "coasting";
  // Two seconds are longer than any coasting. This frame may still move the list to its end, so it
  // isn't counted.
  drawFrame(*list, 2);
  EXPECT_EQ(layoutsOfFrame(), 0);
}

// Dialogs close themselves when an element is tapped.
TEST_F(AggregateGUIElementTest, LivesUntilItsEventHasBeenHandled) {
  struct Mortal : Row {
    Mortal(irr::gui::IGUIEnvironment* environment, bool& isAlive) : Row(environment, 1), isAlive(isAlive) {}
    ~Mortal() override { isAlive = false; }
    // The base class reports the tap, and by the time it returns, the answer below has let go of
    // the list. The element must still exist then, as its own code is running.
    bool handleEvent(const irr::SEvent& event) override {
      const bool result = Row::handleEvent(event);
      EXPECT_TRUE(isAlive);
      return result;
    }
    // Refers to a variable of the test, which can still be read when the element is gone.
    bool& isAlive;
  };
  bool isAlive = true;
  auto list = addList(recti(0, 0, 201, 201), false, false, {});
  list->addSubElement(adopt(new Mortal(environment, isAlive)));
  environment->drawAll();
  // Gives up the parent's reference and the test's. What's left is whatever the list keeps for the
  // time of the event.
  surroundings->answer = [&] {
    surroundings->removeChild(list.get());
    list = {};
    // The engine's own references go when something else gets the focus and the pointer.
    environment->setFocus(nullptr);
    finger.move(500, 400);
  };
  finger.tap(100, 100);
  EXPECT_EQ(surroundings->changed.size(), 1u);
  // Staying alive must not become a leak: by the end of the next frame the element is destroyed.
  environment->drawAll();
  EXPECT_FALSE(isAlive);
}

}  // namespace
