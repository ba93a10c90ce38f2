/*
 * Passes the pilot's playback commands to the SensorManager and shows its state. processEvent and
 * OnScrollBarChanged change the manager, and update reads position, state, speed and loop back
 * from it once a frame, so changes made elsewhere appear as well.
 */
#include "menu/PlaybackWindow.h"

#include <algorithm>

#include "core/text/Strings.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"

PlaybackWindow::PlaybackWindow(Menu& menu)
    : FormWindow(menu, menuPhrase(L"PLAYBACK"), "playback"), sensors(menu.getContext().getSensorManager()) {
  constexpr int framedBar = 10;
  auto* bar =
      new ScrollBar(gui, 1, true, framedBar, nullptr, getWindow(), getForm().getSpecialRectangle("position"));
  bar->drop();  // the window keeps it
  linkToScrollBar(bar);
  // Fills the controls before the first frame. It moves the scroll bar, so the bar has to be
  // linked first.
  update();
}

void PlaybackWindow::update() {
  // Without a seekable sensor the bar rests at 0.
  const ISeekableSensor* replay = sensors.getPrimarySeekableSensor();
  scrollBar->setPos(replay ? replay->getPlayPosition() : 0, false);
  // The button names what a press will do, not the present state.
  showText(getForm().getElement("play"),
           menuPhrase(sensors.getPlaybackState() == SensorManager::PLAYING ? L"PAUSE" : L"PLAY"));
  showText(getForm().getElement("speed"), convertToWString(sensors.getPlaybackSpeed()) + L" \u00D7");
  get<irr::gui::IGUICheckBox>("loop")->setChecked(sensors.getPlaybackLoop());
}

bool PlaybackWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  const bool isPlaying = sensors.getPlaybackState() == SensorManager::PLAYING;
  // The button starts playing from STOPPED as well as from PAUSED.
  if (isClicked("play", event))
    sensors.setPlaybackState(isPlaying ? SensorManager::PAUSED : SensorManager::PLAYING);
  else if (isClicked("stop", event))
    sensors.setPlaybackState(SensorManager::STOPPED);
  else if (isClicked("slower", event))
    changeSpeed(0.5f);
  else if (isClicked("faster", event))
    changeSpeed(2);
  else if (event.EventType == irr::gui::EGET_CHECKBOX_CHANGED && event.Caller == getForm().getElement("loop"))
    sensors.setPlaybackLoop(!sensors.getPlaybackLoop());
  else
    return FormWindow::processEvent(event);
  return false;
}

void PlaybackWindow::changeSpeed(float factor) {
  // Halving 0.5 gives 0.25, and a further press stays there; doubling 64 gives 128, which is cut
  // back to 64.
  constexpr float slowest = 0.25f, fastest = 64;
  sensors.setPlaybackSpeed(std::clamp(sensors.getPlaybackSpeed() * factor, slowest, fastest));
}

// Seeking leaves a playing or paused replay in its state. Without a seekable sensor the new
// position is dropped.
void PlaybackWindow::OnScrollBarChanged(ScrollBar* bar) {
  if (ISeekableSensor* replay = sensors.getPrimarySeekableSensor()) replay->setPlayPosition(bar->getPos());
  // Otherwise a stopped replay would begin at its start.
  if (sensors.getPlaybackState() == SensorManager::STOPPED) sensors.setPlaybackState(SensorManager::PAUSED);
}
