#include "sensors/setup/ProfilePage.h"

#include <algorithm>
#include <cmath>

#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/ScreenParameters.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "gui/elements/widgets/BeautifulGUIImage.h"
#include "gui/elements/widgets/BeautifulGUIText.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "gui/skin/Skin.h"
#include "gui/skin/StandardExtensions.h"
#include "gui/text/WordWrap.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/PlainWindow.h"
#include "sensors/setup/ProfileGrid.h"

using engine::adopt;
using irr::core::recti;
using irr::gui::IGUIElement;

namespace {

const wchar_t* const help =
    L"Here you can select the most common sensor configuration profiles.\nIn case you need a more "
    L"sophisticated configuration (e.g. combinations of multiple sensor data sources, more configuration "
    L"parameters, etc..) please select \"Custom\" and set up your configuration in the Advanced Sensor "
    L"Setup.";

double getMeanSide(ICommonAppContext& context) {
  return calculateMeanSide(context.getIrrlichtDevice()->getVideoDriver()->getScreenSize());
}

engine::Ref<IAggregatableGUIElement> createGap(irr::gui::IGUIEnvironment* gui, float space) {
  return adopt(new EmptyGUIElement(gui, space, 1, space, 1, false, false, noPane));
}

}  // namespace

ProfilePage::ProfilePage(ICommonAppContext& context, const SetupProfiles& profiles, bool hasLastSettings)
    : context(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      margin(int(std::lround(0.01 * getMeanSide(context)))),
      window(gui, addPlainWindow(gui, getScreenArea(context), true)) {
  addHeaderAndButtons(hasLastSettings);
  addTiles(profiles);
  gui->setFocus(window.get());
  if (lastSettingsButton) gui->setFocus(lastSettingsButton);  // the Enter key will do
}

// ---- building ----

void ProfilePage::addHeaderAndButtons(bool hasLastSettings) {
  const auto [width, height] = getScreenArea(context).getSize();
  const int buttonHeight = context.getRecommendedButtonHeight(), bottom = height - margin;
  gui->addStaticText(L"Please select your sensor configuration profile:",
                     recti(margin, margin, width - margin, margin + buttonHeight), false, false, window.get())
      ->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);

  const auto addButton = [&](int left, int right, const wchar_t* caption, const char* style) {
    return gui->addButton(recti(left, bottom - buttonHeight, right, bottom), window.get(),
                          context.getSkin().getButtonStyle(style), caption);
  };
  if (hasLastSettings)
    lastSettingsButton = addButton(width / 10, width / 2, L"Use Last Settings", "greenNormal");
  helpButton = addButton(hasLastSettings ? 3 * width / 5 : width / 10, 9 * width / 10, L"Help", "stdNormal");
}

void ProfilePage::addTiles(const SetupProfiles& profiles) {
  const recti screen = getScreenArea(context);
  const int edge = 2 * margin + context.getRecommendedButtonHeight();
  const recti area(margin, edge, screen.getWidth() - margin, screen.getHeight() - edge);
  const ProfileGrid grid(area, getMeanSide(context), int(profiles.size()));

  const auto column = adopt(new AggregateGUIElement(gui, 1, 1, 1, 1, false, false, true, {}, {}, false,
                                                    noPane, nullptr, window.get(), grid.place));
  const float length = float(grid.place.getHeight());
  column->addSubElement(createGap(gui, grid.gap / length));
  for (auto first = profiles.begin(); first != profiles.end();) {
    const auto end = first + std::min<std::ptrdiff_t>(grid.columns, profiles.end() - first);
    column->addSubElement(createRow({first, end}, grid));
    column->addSubElement(createGap(gui, grid.gap / length));
    first = end;
  }
  if (!grid.isScrolled) return;
  const recti bar(area.LowerRightCorner.X - 2 * margin, area.UpperLeftCorner.Y, area.LowerRightCorner.X,
                  area.LowerRightCorner.Y);
  adopt(new ScrollBar(gui, 1, false, darkScrollBar, nullptr, window.get(), bar))
      ->linkToScrollable(column.get());
}

ProfilePage::Element ProfilePage::createRow(std::span<const std::unique_ptr<ISetupProfile>> profiles,
                                            const ProfileGrid& grid) {
  const float height = float(grid.tile) / float(grid.place.getHeight());
  const auto row =
      adopt(new AggregateGUIElement(gui, height, 1, height, 1, false, true, false, {}, {}, false, noPane));
  row->addSubElement(createGap(gui, grid.gap));
  for (int i = 0; i < grid.columns; ++i) {
    row->addSubElement(i < std::ssize(profiles) ? createTile(profiles[i].get(), grid.tile)
                                                : createGap(gui, grid.tile));
    row->addSubElement(createGap(gui, grid.gap));
  }
  return row;
}

// What is tapped to choose the profile, and below it the button for its description.
ProfilePage::Element ProfilePage::createTile(ISetupProfile* profile, int side) {
  const Skin& skin = context.getSkin();
  const irr::s32 style = skin.getButtonStyle("stdNormal");
  const float detailsHeight = context.getRecommendedButtonHeight();
  constexpr float nameScale = 0.8f;  // so that the long names leave room for their icons
  const auto createText = [&](const std::wstring& text, float space, float scale) {
    return adopt(new BeautifulGUIText(text.c_str(), skin.getColor(irr::gui::EGDC_BUTTON_TEXT), 0, nullptr,
                                      true, true, gui, space, noPane, scale));
  };
  irr::video::ITexture* icon = profile->getIcon();
  if (!icon) icon = getPictureTexture(context, "media/gear.png");
  const std::wstring name = makeWordWrappedText(profile->getName(), irr::u32((side - 2 * margin) / nameScale),
                                                skin.getFont(), true, true);
  // Heights in lines of text of the usual size. A long name takes its room from the icon.
  constexpr float rimSpace = 0.4f, sharedSpace = 6, leastNameSpace = 2.2f, mostNameSpace = 4.9f;
  const float lineHeight = (float(side) - detailsHeight) / (rimSpace + sharedSpace);
  const float nameHeight = nameScale * float(skin.getFont()->getDimension(name.c_str()).Height);
  const float nameSpace =
      std::clamp(std::max(float(std::ranges::count(name, L'\n')) + 1.2f, nameHeight / lineHeight + 0.1f),
                 leastNameSpace, mostNameSpace);
  const float iconSpace = sharedSpace - nameSpace;
  const auto picture = adopt(new BeautifulGUIImage(context.getDrawer(), icon, gui, iconSpace, true, noPane,
                                                   irr::video::SColor(0xFFFFFFFF)));

  const auto choose = adopt(new BeautifulGUIButton(
      gui, side - detailsHeight, 1, false, false, false,
      {createGap(gui, rimSpace), picture, createText(name, nameSpace, nameScale)}, {}, style));
  const auto details = adopt(new BeautifulGUIButton(gui, detailsHeight, 1, false, true, false,
                                                    {createText(L"More Details", 1, 1)}, {}, style));
  tiles.push_back({choose.get(), details.get(), profile});
  return adopt(new AggregateGUIElement(gui, side, 1, side, 1, false, false, false,
                                       {choose, createGap(gui, margin / 2), details}, {}, false, noPane));
}

// ---- input ----

ProfilePage::Answer ProfilePage::ask() {
  const ModalLoop::End end = ModalLoop(&context, ModalLoop::ALLOW_RESIZE).run(*this);
  return {end, chosen};
}

void ProfilePage::processEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_GUI_EVENT) return;
  const irr::SEvent::SGUIEvent& notice = event.GUIEvent;
  if (notice.EventType == irr::gui::EGET_BUTTON_CLICKED) processClick(notice.Caller);
  const bool isNo = notice.EventType == irr::gui::EGET_MESSAGEBOX_NO;
  if ((!isNo && notice.EventType != irr::gui::EGET_MESSAGEBOX_YES) || notice.Caller != description.box)
    return;
  if (isNo) context.gotoURL(description.profile->getWebsiteURL());
  description = {};
}

void ProfilePage::processClick(const IGUIElement* button) {
  if (button == helpButton) new MessageBox(context.getIrrlichtDevice(), help);
  if (button == lastSettingsButton) window->setVisible(false);
  for (const Tile& tile : tiles) {
    if (button == tile.details) showDescription(*tile.profile);
    if (button != tile.choose) continue;
    chosen = tile.profile;
    window->setVisible(false);
  }
}

void ProfilePage::showDescription(const ISetupProfile& profile) {
  if (!profile.hasWebsite()) {
    new MessageBox(context.getIrrlichtDevice(), profile.getDescription());
    return;
  }
  constexpr float shareOfScreen = 0.75f;
  const std::wstring website = profile.getWebsiteButtonLabel();
  description = {new MessageBox(context.getIrrlichtDevice(), profile.getDescription(), shareOfScreen,
                                shareOfScreen, L"Ok", website.c_str()),
                 &profile};
}
