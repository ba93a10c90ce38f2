#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "map2d/controls/FreeView.h"
#include "map2d/gestures/MapGestures.h"

class CreateWindow;
class DirectToList;
class OptionsWindow;
struct MapSettings;

// All by which the pilot works a map: gestures, the buttons of the free map, and the windows that they open.
class MapControls {
 public:
  // Called with the settings that the pilot has confirmed, for this map or for all.
  using TakeOver = std::function<void(const MapSettings&, bool forAllMaps)>;

  MapControls(IPlanningContext& context, const IPanel& panel, MapView& view, TakeOver takeOver);
  ~MapControls();

  // False when the event has been used up.
  bool processEvent(const irr::SEvent& event, const MapFrame& frame);
  // Called once a frame, before drawing: moves the view on.
  void update(const MapFrame& frame);

  // Lets the map follow the aircraft again, and removes the buttons and the options window.
  void hide();
  // Closes the windows that `hide` leaves open.
  void closeWindows();
  void renewSelection();
  // Must be called when the chart's indices may mean other elements than before.
  void forgetElements();

  bool isZooming() const { return gestures.isZooming(); }
  const IProcedure* getDraggedEnd() const { return gestures.getDraggedEnd(); }

  void drawSelected(const MapFrame& frame);
  void draw(const MapFrame& frame);

 private:
  void processMouse(const irr::SEvent::SMouseInput& mouse, const MapFrame& frame);
  bool processWindowEvent(const irr::SEvent& event);
  void onButton(MapButtons::Button button, const MapFrame& frame);
  void open(MapButtons::Button button, const MapFrame& frame);
  void askForDirect(const ChartPosition& position);
  void follow();

  IPlanningContext& context;
  MapView& view;
  TakeOver takeOver;
  MapGestures gestures;
  std::optional<FreeView> freeView;
  std::unique_ptr<OptionsWindow> optionsWindow;
  std::unique_ptr<CreateWindow> createWindow;
  std::unique_ptr<DirectToList> directToList;
};
