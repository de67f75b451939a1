#pragma once
#include "platform/scene/Component.h"

class Image;
class Sprite;

// A box to tick.
class CUiCheckbox : public Component {
    DESCRIBED(CUiCheckbox)

public:
    bool IsSelected() const { return isSelected; }
    void SetIsSelected(bool state) { isSelected = state; }
    void SetState(bool state); // tells the listeners in any case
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
