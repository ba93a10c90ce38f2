#pragma once

#include "engine/Ref.h"
#include "gui/elements/base/IAggregatableGUIElement.h"

// Lets a row or column hold one of the engine's own elements, such as an edit box. The element always fills
// the adapter.
class AggregatableGUIElementAdapter : public IAggregatableGUIElement {
 public:
  // The element, which may be null, becomes the adapter's child and leaves its old parent.
  AggregatableGUIElementAdapter(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace,
                                irr::f32 aspectRatio, bool maintainAspectRatio,
                                irr::gui::IGUIElement* element, bool activatable, irr::s32 id,
                                void* data = nullptr, irr::gui::IGUIElement* parent = nullptr,
                                const irr::core::recti& rectangle = {});

  void updateAbsolutePosition() override;
};

// These make an engine element and its adapter in one step. The id is that of the engine element: a button's
// style, or an edit box's EditType.
using Adapter = engine::Ref<AggregatableGUIElementAdapter>;
Adapter addAggregatableStaticText(irr::gui::IGUIEnvironment* environment, const wchar_t* text,
                                  irr::gui::EGUI_ALIGNMENT alignX, irr::gui::EGUI_ALIGNMENT alignY,
                                  irr::f32 recommendedSpace);
Adapter addAggregatableButton(irr::gui::IGUIEnvironment* environment, const wchar_t* text,
                              irr::f32 recommendedSpace, irr::s32 id);
Adapter addAggregatableEditBox(irr::gui::IGUIEnvironment* environment, const wchar_t* text,
                               irr::f32 recommendedSpace, bool border, irr::s32 id);
Adapter addAggregatableCheckBox(irr::gui::IGUIEnvironment* environment, const wchar_t* text, bool checked,
                                irr::f32 recommendedSpace, irr::s32 id);
Adapter addAggregatableComboBox(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace,
                                irr::s32 id);

// The element in an adapter; null when there is none.
irr::gui::IGUIElement* getFirstGUIElementChild(irr::gui::IGUIElement* element);
