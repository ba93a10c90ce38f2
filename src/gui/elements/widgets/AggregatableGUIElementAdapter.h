#pragma once

#include "engine/Ref.h"
#include "gui/elements/base/IAggregatableGUIElement.h"

// Puts an element of the engine's own kinds into a row or column: the element always covers the adapter.
class AggregatableGUIElementAdapter : public IAggregatableGUIElement {
 public:
  // The element, which may be null, leaves its old place.
  AggregatableGUIElementAdapter(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace,
                                irr::f32 aspectRatio, bool maintainAspectRatio,
                                irr::gui::IGUIElement* element, bool activatable, irr::s32 id,
                                void* data = nullptr, irr::gui::IGUIElement* parent = nullptr,
                                const irr::core::recti& rectangle = {});

  void updateAbsolutePosition() override;
};

// Engine elements in adapters, made in one step. The id is the engine element's: a button's style, an edit
// box's kind of text.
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

// The element in an adapter. Null when there is none.
irr::gui::IGUIElement* getFirstGUIElementChild(irr::gui::IGUIElement* element);
