/*
 * Lays out a page of standard elements in the skin, at two screen sizes, and draws one frame of
 * each. Positions are multiples of the skin's button width w and height h, so the page follows the
 * size of the screen. The test has no expectations of its own.
 */
#include "support/Devices.h"
#include "support/Pictures.h"
#include "support/TestGui.h"
using irr::core::recti;
TEST(Try, All) {
  for (auto s : {irr::core::dimension2du(1280, 720), irr::core::dimension2du(800, 480)}) {
    auto device = createWindowDevice(s.Width, s.Height);
    TestGui gui(device.get());
    auto& env = gui.getEnvironment();
    auto& skin = gui.getSkin();
    // The sizes are set before any element exists, since some elements, such as windows and list
    // boxes, read them when they are created.
    skin.setSize(irr::gui::EGDS_TEXT_DISTANCE_X, 7);
    skin.setSize(irr::gui::EGDS_WINDOW_BUTTON_WIDTH, skin.getSize(irr::gui::EGDS_BUTTON_HEIGHT));
    skin.setSize(irr::gui::EGDS_SCROLLBAR_SIZE, skin.getSize(irr::gui::EGDS_CHECK_BOX_WIDTH));
    skin.setColor(irr::gui::EGDC_WINDOW_SYMBOL, 0xFFFFFFFF);
    env.addStaticText(L"Hxx", recti(0, 0, 100, 50), false);
    env.addStaticText(L"Hxx", recti(0, 50, 100, 100), true);
    const int w = skin.getSize(irr::gui::EGDS_BUTTON_WIDTH), h = skin.getSize(irr::gui::EGDS_BUTTON_HEIGHT);
    const char* names[] = {"stdNormal", "greenNormal", "redNormal", "blueNormal", "blueVis", "procNormal"};
    const wchar_t* texts[] = {L"Info", L"Ok", L"Cancel", L"On", L"+", L""};
    for (int i = 0; i < 6; ++i)
      for (int state = 0; state < 3; ++state) {
        // The product is cut to whole pixels: with h = 40 the second row starts at 36 + 49.6, so
        // at 85.
        const int x = s.Width / 4 + state * (w * 1.1), y = h * 0.9 + i * h * 1.24;
        auto* b = env.addButton(recti(x, y, x + w, y + h), nullptr, skin.getButtonStyle(names[i]), texts[i]);
        // The columns show a button as it is, pressed and disabled.
        b->setPressed(state == 1);
        b->setEnabled(state != 2);
      }
    // The line after the six rows of buttons, by the same formula with i = 6.
    int y = h * 0.9 + 6 * h * 1.24;
    env.addCheckBox(true, recti(s.Width / 4, y, s.Width / 4 + 1.5 * w, y + h), nullptr, -1, L"Airspaces");
    env.addCheckBox(false, recti(s.Width / 4 + 1.5 * w, y, s.Width / 4 + 3 * w, y + h), nullptr, -1, L"Marks");
    env.addEditBox(L"4000", recti(s.Width / 4 + 3 * w, y, s.Width / 4 + 4 * w, y + h), true);
    auto* e = env.addEditBox(L"118.3", recti(s.Width / 4 + 4.2 * w, y, s.Width / 4 + 5.2 * w, y + h), true);
    // One of the two edit boxes gets the focus, so that both looks are in the picture.
    env.setFocus(e);
    y += 1.3 * h;
    auto* c = env.addComboBox(recti(s.Width / 4, y, s.Width / 4 + 2 * w, y + h));
    c->addItem(L"Generic");
    // Seven items of height h do not fit into 3 h, so the list needs its scroll bar.
    auto* l = env.addListBox(recti(s.Width / 4 + 3 * w, y, s.Width / 4 + 5 * w, y + 3 * h), nullptr, -1, true);
    for (auto* t : {L"Generic", L"Garmin", L"Flarm", L"Other", L"More", L"And more", L"Last"}) l->addItem(t);
    l->setItemHeight(h);
    l->setSelected(1);
    auto* win = env.addWindow(recti(20, 124, 20 + 2 * w, 124 + 9 * h), false, L"Setup");
    win->setDrawTitlebar(false);
    win->getCloseButton()->setVisible(false);
    // Places are relative to the window. The last button ends at 2.6 h + 6 h = 8.6 h, within the
    // window's 9 h.
    for (int i = 0; i < 6; ++i)
      env.addButton(recti(10, 1.6 * h + i * 1.2 * h, 2 * w - 10, 2.6 * h + i * 1.2 * h), win, -1, L"Panel pages");
    auto* titled = env.addWindow(recti(s.Width / 4 + 4 * w, 2*h, s.Width / 4 + 5.5 * w, 6 * h), false, L"Titled");
    (void)titled;
    drawFrame(device.get(), skin.getColor("bg"), [&] { env.drawAll(); });
  }
}
