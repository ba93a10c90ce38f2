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
  // The pilot has confirmed these, for this map or for all.
  using TakeOver = std::function<void(const MapSettings&, bool forAllMaps)>;

  MapControls(IPlanningContext& context, const IPanel& panel, MapView& view, TakeOver takeOver);
  ~MapControls();

  // False when nobody else needs to see the event.
  bool processEvent(const irr::SEvent& event, const MapFrame& frame);
  // Once a frame, before it is drawn: moves the view on.
  void update(const MapFrame& frame);

  // Lets the map go with the aircraft, and puts away the buttons and the options.
  void hide();
  // Also the windows that `hide` leaves open.
  void closeWindows();
  void renewSelection();
  // Indices may mean other elements now.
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
