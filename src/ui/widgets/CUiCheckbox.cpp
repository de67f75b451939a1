#include "ui/widgets/CUiCheckbox.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"

DESCRIBE(CUiCheckbox, Component)
    FIELDS(indicatorImage, selectedIcon, nonSelectedIcon, OnCheckboxToggled)
    ATTRIBUTES(NEEDED(indicatorImage))
    HANDLERS(button_CheckBoxToogle)
END

void CUiCheckbox::SetState(bool state) {
    isSelected = !state;
    Toogle();
}

void CUiCheckbox::Toogle() {
    isSelected = !isSelected;
    indicatorImage->SetSprite(isSelected ? selectedIcon.Get() : nonSelectedIcon.Get());
    OnCheckboxToggled(isSelected);
}
