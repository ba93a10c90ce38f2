#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/Engine.h"
#include "panels/IPanel.h"

class IPanelContext;

// An attitude indicator and a compass over everything else, so that the pilot keeps them in sight while a
// dialog or the manual covers the panels. A tap on one of them moves both into the lower right corner, and
// back.
class InstrumentOverlays : private irr::IEventReceiver {
 public:
  explicit InstrumentOverlays(IPanelContext* context) : context(context) {}
  ~InstrumentOverlays() override;
  InstrumentOverlays(const InstrumentOverlays&) = delete;
  InstrumentOverlays& operator=(const InstrumentOverlays&) = delete;

  // A dialog switches the overlays on when it opens, and off when it closes. With a null `place` the overlay
  // keeps its last place.
  void setAttitudeIndicatorOverlay(bool enabled, const irr::core::recti* place);
  void setCompassOverlay(bool enabled, const irr::core::recti* place);
  // While the manual is visible both overlays are shown, at places of their own.
  void setManualVisible(bool visible);
  // Moves both overlays into the corner, where they are small and hide nothing, or back, as a tap does. Gives
  // whether they were in the corner before.
  bool setMovedAway(bool movedAway) { return std::exchange(isMovedAway, movedAway); }
  // Switches both overlays off.
  void OnScreenChanged();

  // The places of those that are shown.
  std::vector<irr::core::recti> listPlaces() const;
  void render();

 private:
  struct Overlay {
    const int position;  // counted from the right where both stand side by side
    irr::core::recti place{};
    bool isEnabled = false;
    std::unique_ptr<IPanel> dial{};  // from the first time that it is shown
  };

  void set(Overlay& overlay, bool enabled, const irr::core::recti* place);
  template <class Dial>
  void render(Overlay& overlay);
  bool isShown(const Overlay& overlay) const { return overlay.isEnabled || isManualVisible; }
  irr::core::recti getPlace(const Overlay& overlay) const;
  bool isHit(const irr::core::vector2di& point) const;
  void listenWhileShown();
  bool OnEvent(const irr::SEvent& event) override;

  IPanelContext* context;
  Overlay attitude{.position = 0, .place = {0, 0, 100, 100}}, compass{.position = 1};
  bool isManualVisible = false;
  bool isMovedAway = false;
  bool isPressed = false;
  bool isListening = false;
};
