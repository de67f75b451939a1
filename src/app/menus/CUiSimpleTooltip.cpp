/*
 * Shows a message through one sequence of tweens per tooltip, and hides it by disabling its
 * canvas. Init enters each tooltip in a static list, which lets FadeOutAll reach them without
 * knowing their scenes. Init must come first, because the other methods use the canvas it finds.
 */
#include "app/menus/CUiSimpleTooltip.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include <vector>

DESCRIBE(CUiSimpleTooltip, CExtendedBehaviourBase)
    FIELDS(text, canvasGroup, holder)
    ATTRIBUTES(NEEDED(text, canvasGroup, holder))
END

constexpr float fadeTime = 0.4f, restTime = 2, rise = 50, earlyFadeTime = 0.15f;

static std::vector<Ref<CUiSimpleTooltip>> tooltips; // of all scenes

void CUiSimpleTooltip::Init() {
    // Drops empty references, so that the list does not keep growing with each new scene.
    std::erase_if(tooltips, [](const Ref<CUiSimpleTooltip>& one) { return !one; });
    tooltips.push_back(this);
    canvas = Get<Canvas>();
    SetActive(false);
}

void CUiSimpleTooltip::SetActive(bool state) { canvas->SetEnabled(state); }

void CUiSimpleTooltip::SetTextLocalized(std::string_view contentLangKey) {
    SetText(CTranslation::Instance()->GetText(contentLangKey));
}

void CUiSimpleTooltip::SetText(std::string_view content) {
    // The old sequence must stop first, or its tweens would work against the new ones on the same
    // alpha and position.
    showSequence.Kill();
    SetActive(true);
    text->SetText(content);
    holder->SetLocalPosition({});
    canvasGroup->SetAlpha(0);
    showSequence = Sequence();
    // The fades and the rest take 0.4 + 2 + 0.4 = 2.8 s. The move is inserted at 0 and lasts just
    // as long.
    showSequence.Append(Tweens::Fade(canvasGroup.Get(), 1, fadeTime))
        .Wait(restTime)
        .Append(Tweens::Fade(canvasGroup.Get(), 0, fadeTime))
        .Insert(0, Tweens::Move(holder.Get(), {0, rise, 0}, 2 * fadeTime + restTime));
    HideAtEnd();
}

void CUiSimpleTooltip::FadeOutAll() {
    for (const Ref<CUiSimpleTooltip>& tooltip : tooltips)
        if (tooltip)
            tooltip->FadeOut();
}

void CUiSimpleTooltip::FadeOut() {
    if (!canvas->IsEnabled())
        return;
    showSequence.Kill();
    showSequence = Sequence();
    showSequence.Append(Tweens::Fade(canvasGroup.Get(), 0, earlyFadeTime));
    HideAtEnd();
}

void CUiSimpleTooltip::HideAtEnd() {
    showSequence.RealTime().OnDone(Bind(this, [this] {
        canvasGroup->SetAlpha(0);
        SetActive(false);
    }));
}
