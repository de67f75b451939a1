#pragma once
#include "platform/scene/Component.h"

class Button;
class Graphic;

// Darkens a button with all its elements while it is disabled.
class CUiButtonInteractable final : public Component {
    DESCRIBED(CUiButtonInteractable)

public:
    void SetInteractable(bool state);
    void TryInit();
    void(TEST)() { SetInteractable(!isInteractable); } // in parentheses, because the test library defines a macro TEST

protected:
    void OnStart() override { TryInit(); }

private:
    // authored; the factors must be above 0, or the original colours can't be restored
    float dissabledColorMod = 0.5f;
    float dissabledAlphaMod = 1;
    bool affectButtonInteractibility = true;

    std::vector<Ref<Graphic>> uiElements;
    Ref<Button> button;
    bool isInited = false;
    bool isInteractable = true;
};
