#pragma once
#include "platform/scene/Component.h"

class Image;
class Sprite;

// A checkbox.
class CUiCheckbox : public Component {
    DESCRIBED(CUiCheckbox)

public:
    bool IsSelected() const { return isSelected; }
    void SetIsSelected(bool state) { isSelected = state; }
    void SetState(bool state); // always notifies the listeners
    virtual void Toogle();
    void button_CheckBoxToogle() { Toogle(); }

    Listeners<bool> OnCheckboxToggled;

private:
    // authored
    Ref<Image> indicatorImage;
    Ref<Sprite> selectedIcon;
    Ref<Sprite> nonSelectedIcon;

    bool isSelected = false;
};
