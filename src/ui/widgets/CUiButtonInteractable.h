#pragma once
#include "platform/scene/Component.h"

class Button;
class Graphic;

// Darkens a button with everything on it while it cannot be pressed.
class CUiButtonInteractable final : public Component {
    DESCRIBED(CUiButtonInteractable)

public:
    void SetInteractable(bool state);
    void TryInit();
    void(TEST)() { SetInteractable(!isInteractable); } // in brackets: the test library has a macro of this name

protected:
    void OnStart() override { TryInit(); }

private:
    // authored; factors that stay above 0, or the colours never come back
    float dissabledColorMod = 0.5f;
    float dissabledAlphaMod = 1;
    bool affectButtonInteractibility = true;

    std::vector<Ref<Graphic>> uiElements;
    Ref<Button> button;
    bool isInited = false;
    bool isInteractable = true;
};
