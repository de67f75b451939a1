#include "ui/widgets/CUiButtonInteractable.h"
#include "platform/ui/Button.h"
#include "platform/ui/Graphic.h"
#include <limits>

DESCRIBE(CUiButtonInteractable, Component)
    FIELDS(dissabledColorMod, dissabledAlphaMod, affectButtonInteractibility)
    HANDLERS(TEST)
END

void CUiButtonInteractable::TryInit() {
    if (isInited)
        return;
    isInited = true;
    for (Graphic* graphic : AllInChildren<Graphic>())
        uiElements.push_back(graphic);
    button = Get<Button>();
}

void CUiButtonInteractable::SetInteractable(bool state) {
    if (state == isInteractable)
        return;
    TryInit();
    if (affectButtonInteractibility && button)
        button->SetInteractable(state);
    auto factor = [state](float mod) { return state ? 1 / std::max(mod, std::numeric_limits<float>::min()) : mod; };
    float light = factor(dissabledColorMod), alpha = factor(dissabledAlphaMod);
    for (const Ref<Graphic>& graphic : uiElements)
        if (graphic) {
            Color color = graphic->GetColor();
            graphic->SetColor({color.r * light, color.g * light, color.b * light, Clamp01(color.a * alpha)});
        }
    isInteractable = state;
}
