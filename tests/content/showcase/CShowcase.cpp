/*
 * Drives a small scene from three UI handlers: a button that calls or removes a second walker, a
 * slider for the walking speed and a button that slides a panel. The slider's last value is kept,
 * so a walker that is called later gets it too.
 */
#include "tests/content/showcase/CShowcase.h"
#include "platform/animation/Tweens.h"
#include "platform/ui/RectTransform.h"
#include "tests/content/showcase/CWalker.h"

DESCRIBE(CShowcase, Component)
    FIELDS(first, guest, door, panel, panelIn, panelOut)
    HANDLERS(button_Call, slider_Speed, button_Panel)
END

void CShowcase::button_Call() {
    // The field isn't cleared here; the toggle relies on the reference testing false once its
    // object is destroyed.
    if (second)
        return Destroy(&second->GetObject());
    SceneObject* called = Instantiate(guest);
    if (!called)
        return;
    called->GetTransform().SetPosition(door);
    second = called->Get<CWalker>();
    second->SetSpeed(speed);
}

void CShowcase::slider_Speed(float newSpeed) {
    speed = newSpeed;
    if (first)
        first->SetSpeed(speed);
    if (second)
        second->SetSpeed(speed);
}

void CShowcase::button_Panel() {
    isPanelIn = !isPanelIn;
    // Ends a slide that is still under way, or two tweens would write the same position.
    Tweens::Kill(panel.Get());
    auto get = [this] { return panel->AnchoredPosition(); };
    auto set = [this](Vec2 position) { panel->SetAnchoredPosition(position); };
    Tweens::To(panel.Get(), get, set, isPanelIn ? panelIn : panelOut, 0.35f).Ease(EaseKind::OutCubic).RealTime();
}
