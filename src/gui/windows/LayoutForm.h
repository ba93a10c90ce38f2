#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/Engine.h"
#include "gui/windows/ExtendedGUIElement.h"

class IniFile;
struct LayoutEntry;

// The elements of a window as a layout describes them. A layout is an ini text:
//   EleCount = 1             the number of elements
//   Ratio = 1.7778           the whole design's width by its height
//   [E0]                     the first element
//   Type = CheckBox          or Button, Text, EditBox, ComboBox, ListBox, VerticalScrollBar,
//                            HorizontalScrollBar, SpecialRectangle
//   Id = serial              its name for getElement
//   Rect = 0.1,0.1,0.5,0.2   left, top, right and bottom as shares of the area
//   Text = Use Serial Port
//   HAlign = Left            or Center, else right; VAlign: Top or Center, else bottom
//   Default = 1              checked, or the text of an edit box
//   EditType = INT_EDIT      what is written into an edit box, so that the fitting keys appear
//   VisibilityDomain = 0     the element's group
//   Hides = 1                the group that a check box shows while it is checked
//   Switches = 2             the group that it enables meanwhile
//   ExclusiveCounterParts = network,file   the check boxes that it unchecks
//
// The owner must pass the GUI events of its window to Update. The destructor takes the elements off the
// window.
class LayoutForm {
 public:
  // The area is counted from the parent's corner. Without a parent the elements lie on the screen itself.
  // With `keepAspect` each element keeps the shape that it has in the design.
  LayoutForm(irr::gui::IGUIEnvironment* environment, IniFile* layout, const irr::core::recti& area,
             irr::gui::IGUIElement* parent, bool keepAspect);
  ~LayoutForm();
  LayoutForm(const LayoutForm&) = delete;
  LayoutForm& operator=(const LayoutForm&) = delete;

  // Shows, hides and switches what the check boxes control.
  void Update(const irr::SEvent::SGUIEvent& event);

  // Null when no element has that name, the last one when several have.
  irr::gui::IGUIElement* getElement(const std::string& id) const;
  // A place that the layout keeps free for its owner; empty when there is none of that name.
  irr::core::recti getSpecialRectangle(const std::string& id) const;
  const std::map<std::string, irr::core::recti>& getAllSpecialRectangles() const { return specialRectangles; }

  // Gives the elements the texts that the current language has for that layout.
  void applyLabels(const std::string& layoutName);
  // Gives check boxes and edit boxes their default values. What a check box shows or enables isn't updated.
  void setDefaults();
  void setVisible(bool visible);

 private:
  // Null for an unknown type.
  std::unique_ptr<ExtendedGUIElement> createElement(const LayoutEntry& entry, const irr::core::recti& place);
  irr::gui::IGUIElement* addPlainElement(const LayoutEntry& entry, const irr::core::recti& place);
  irr::gui::IGUIElement* addText(const LayoutEntry& entry, const irr::core::recti& place);
  irr::gui::IGUIElement* addList(const irr::core::recti& place);
  irr::gui::IGUIElement* addComboBox(const irr::core::recti& place);
  std::unique_ptr<ExtendedGUIElement> createCheckBox(const LayoutEntry& entry, const irr::core::recti& place);
  std::unique_ptr<ExtendedGUIElement> createEditBox(const LayoutEntry& entry, const irr::core::recti& place);

  irr::gui::IGUIEnvironment* environment;
  irr::gui::IGUIElement* parent;
  LayoutElements elements;
  std::map<std::string, irr::core::recti> specialRectangles;
};
