/*
 * Shows the health of one target and moves along with it. Enable binds the bar to a target and
 * subscribes SetValue to its health; after that CustomUpdate has to be called regularly for
 * position, fade and trail. Disable just sets the goal of the fade, so target and subscription
 * last until CustomUpdate finds the bar invisible and releases them.
 */
#include "hud/CUiHealthBar.h"
#include "battle/Battle.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/ClampToScreen.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiHealthBar, CExtendedBehaviour)
    FIELDS(id, label, topImage, bottomImage, canvasGroup, fadeSpeed, valueChangeSpeed)
    ATTRIBUTES(NEEDED(topImage, canvasGroup))
END

constexpr float hiddenAlpha = 0.01f;  // alpha below which a bar counts as hidden
constexpr float minDistance = 0.002f; // distance at which the trail stops moving

// Lerp alone would come ever closer without arriving. With a fadeSpeed of 8 and a dt of 0.05 the
// share is 0.4, so a fading alpha goes from 1 to 0.6 and then 0.36.
static float MoveSmoothly(float now, float goal, float share) {
    return std::abs(goal - now) < minDistance ? goal : Lerp(now, goal, share);
}

void CUiHealthBar::Init() { canvasGroup->SetAlpha(0); }

void CUiHealthBar::Enable(IHealthBarTarget& target) {
    // Enabling the same target again must not subscribe twice; it just refreshes the bar.
    if (!(owner == &target)) {
        Release();
        owner = &target;
        target.OnHealthPercentageChange().Add(Bind<&CUiHealthBar::SetValue>(this));
    }
    targetAlpha = 1;
    if (label) {
        const std::string key = target.HealthBarLabel();
        label->SetText(key.empty() ? key : CTranslation::Instance()->GetText(key));
    }
    // Sets the trail as well; a reused bar would otherwise trail from the last fighter's health.
    SetValueRaw(target.CurrentHealthPercentage());
    SetActive(true);
    minVisibleTime = Time::SinceLevelLoad() + MIN_VISIBLE_TIME;
    Follow();
}

void CUiHealthBar::Disable() { targetAlpha = 0; }

void CUiHealthBar::Release() {
    if (owner)
        owner->OnHealthPercentageChange().Remove(Bind<&CUiHealthBar::SetValue>(this));
    owner = nullptr;
}

void CUiHealthBar::OnDestroy() { Release(); }

void CUiHealthBar::SetValue(float fraction) { topImage->SetFill(fraction); }

void CUiHealthBar::SetValueRaw(float fraction) {
    topImage->SetFill(fraction);
    if (bottomImage)
        bottomImage->SetFill(fraction);
}

void CUiHealthBar::SetActive(bool state) { GetObject().SetActive(state); }

void CUiHealthBar::Follow() {
    Vec3 screenPosition = CurrentBattle::OnScreen(owner->HealthbarPos() + Vec3{0, 0.5f, 0});
    SetActive(screenPosition.z > 0);
    if (id == EHealthBar::Player)
        screenPosition.x = ClampToScreen(*this, screenPosition.x, 148);
    GetTransform().SetPosition({screenPosition.x, screenPosition.y, 0});
}

bool CUiHealthBar::CustomUpdate(float dt) {
    float alpha = canvasGroup->Alpha();
    // The goal is tested too, because a new bar starts with alpha 0 and would be released at once.
    if (!owner || (targetAlpha <= 0 && alpha < hiddenAlpha)) {
        Release();
        SetActive(false);
        return false;
    }
    Follow();
    float goal = Time::SinceLevelLoad() < minVisibleTime ? 1 : targetAlpha;
    canvasGroup->SetAlpha(MoveSmoothly(alpha, goal, fadeSpeed * dt));
    if (bottomImage)
        bottomImage->SetFill(MoveSmoothly(bottomImage->Fill(), topImage->Fill(), valueChangeSpeed * dt));
    return true;
}
