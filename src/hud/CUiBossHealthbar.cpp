/*
 * Adds up the health of the listed bosses and shows the share that is left. AddEnemy subscribes
 * Refresh to a boss, so the red fill changes with his health events while OnLateUpdate moves the
 * pale one after it. At zero health the fade-out clip starts. FadeOut empties the list, and the
 * end of the clip then hides the object because no boss is left.
 */
#include "hud/CUiBossHealthbar.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Clip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CUiBossHealthbar, CExtendedBehaviourBase)
    FIELDS(healthBarFill, healthBarFillBg, animateIn, animateOut, above)
    ATTRIBUTES(NEEDED(healthBarFill, healthBarFillBg))
END

constexpr float bgStep = 0.005f; // per frame

void CUiBossHealthbar::OnCreate() {
    anim = Get<ClipPlayer>();
    if (anim) {
        anim->SetEnabled(false);
        for (const Ref<Clip>& clip : {animateIn, animateOut})
            if (clip)
                anim->Add(clip.Get());
    }
    GetObject().SetActive(false);
}

float CUiBossHealthbar::HealthLeft() const {
    float left = 0;
    for (auto& boss : bosses)
        left += boss->CurrentHp;
    return left;
}

void CUiBossHealthbar::AddEnemy(std::shared_ptr<CActiveEnemy> boss) {
    // Has to be read before the new boss joins the list and adds his health. A second boss
    // therefore doesn't replay the entrance.
    bool wasShown = GetObject().IsActive() && HealthLeft() > 0; // an empty bar is hidden or fades out
    boss->OnHealthChange += Bind<&CUiBossHealthbar::Refresh>(this);
    bosses.push_back(std::move(boss));
    Refresh();
    MoveBelowPanels();
    GetObject().SetActive(true);
    if (!wasShown)
        Play(animateIn);
}

void CUiBossHealthbar::MoveBelowPanels() {
    constexpr float skullHeight = 38; // icon above the bar, with margin
    for (const Ref<RectTransform>& panel : above) {
        if (!panel || !panel->GetObject().IsActive())
            continue;
        RectTransform& bar = *RectTransform::Of(&GetTransform());
        // A panel at y -20 with height 60 gives -20 - 60 - 38 = -118. The minimum below never
        // moves the bar up.
        const float free = panel->AnchoredPosition().y - panel->GetRect().height - skullHeight;
        bar.SetAnchoredPosition(Vec2{bar.AnchoredPosition().x, std::min(bar.AnchoredPosition().y, free)});
    }
}

void CUiBossHealthbar::Refresh() {
    float left = HealthLeft(), whole = 0;
    for (auto& boss : bosses)
        whole += boss->MaxHp;
    healthBarFill->SetFill(whole > 0 ? left / whole : 0);
    if (left <= 0)
        Play(animateOut);
}

void CUiBossHealthbar::OnLateUpdate() {
    float gap = healthBarFill->Fill() - healthBarFillBg->Fill();
    // A drop from 1 to 0.8 takes about 40 frames; the last step lands exactly on the red fill.
    healthBarFillBg->SetFill(std::abs(gap) <= bgStep ? healthBarFill->Fill()
                                                     : healthBarFillBg->Fill() + (gap >= 0 ? bgStep : -bgStep));
}

void CUiBossHealthbar::Play(const Ref<Clip>& clip) {
    if (!anim || !clip || !GetObject().IsActiveInTree())
        return;
    // Otherwise the end of the older routine would disable the player during the new clip.
    StopRoutine(playing);
    playing = StartRoutine(DoPlay(clip));
}
Routine CUiBossHealthbar::DoPlay(Ref<Clip> clip) {
    anim->SetEnabled(true);
    anim->Play(clip->ShortName());
    co_await Seconds(clip->Length());
    co_await NextFrame();
    anim->SetEnabled(false);
    if (bosses.empty())
        GetObject().SetActive(false);
}

// The bosses are shared and may outlive the bar, so their events must let go of it first.
void CUiBossHealthbar::ForgetBosses() {
    for (auto& boss : bosses)
        boss->OnHealthChange -= Bind<&CUiBossHealthbar::Refresh>(this);
    bosses.clear();
}

void CUiBossHealthbar::FadeOut() {
    ForgetBosses();
    Refresh();
    // Without a player or clip no routine runs that could hide the bar later.
    if (!playing.IsRunning())
        GetObject().SetActive(false);
}

void CUiBossHealthbar::Disable() {
    ForgetBosses();
    GetObject().SetActive(false);
}
