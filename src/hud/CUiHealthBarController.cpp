/*
 * Lends pooled bars to targets. SetActive finds the target's bar or takes a free one of its kind,
 * OnLateUpdate updates the bars in use, and a bar whose fade is over returns to the free list of
 * its kind. SetInactive just starts the fade. Init has to come first, since it fills `kinds` from
 * the templates.
 */
#include "hud/CUiHealthBarController.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiHealthBar.h"
#include "hud/CUiXpGainGraphics.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "platform/ui/Canvas.h"

DESCRIBE(CUiHealthBarController, CExtendedBehaviour)
    FIELDS(templates, canvas, xpGainGraphics)
    ATTRIBUTES(NEEDED(canvas))
END

constexpr int preparedHostileBars = 10;

void CUiHealthBarController::Init(CPlayerInfo& playerInfo) {
    if (xpGainGraphics)
        xpGainGraphics->Init(playerInfo);
    for (auto& bar : templates) {
        bar->Init();
        bar->SetActive(false);
        // The template is the original for clones and also the first free bar.
        kinds.Add(bar->Id(), {bar, {bar}});
    }
    activeHealthBars.reserve(4 * preparedHostileBars);

    // The bars are held back here until the end; put back at once, the same one would be taken ten
    // times.
    std::vector<Ref<CUiHealthBar>> prepared;
    for (int i = 0; i < preparedHostileBars; i++)
        if (CUiHealthBar* bar = TakeBar(EHealthBar::Hostile))
            prepared.push_back(bar);
    if (!prepared.empty())
        kinds.At(EHealthBar::Hostile).free = std::move(prepared);
}

CUiHealthBar* CUiHealthBarController::TakeBar(EHealthBar type) {
    SKind* kind = kinds.Find(type);
    if (!kind) {
        Log::Error(Format("There is no health bar {0}", type), this);
        return nullptr;
    }
    if (!kind->free.empty()) {
        CUiHealthBar* bar = kind->free.front().Get();
        kind->free.erase(kind->free.begin());
        return bar;
    }
    CUiHealthBar* bar = Instantiate(kind->original.Get(), kind->original->GetTransform().Parent());
    // The original may be visible at this moment; Init makes its clone start transparent.
    bar->Init();
    return bar;
}

CUiHealthBar* CUiHealthBarController::BarOf(const IHealthBarTarget& target) const {
    for (auto& bar : activeHealthBars)
        if (bar->Owner() == &target)
            return bar.Get();
    return nullptr;
}

void CUiHealthBarController::SetActive(IHealthBarTarget& target) {
    // A bar that is still fading out is found too and fades in again, so the target doesn't get a
    // second one.
    CUiHealthBar* bar = BarOf(target);
    if (!bar && target.HealthBarId() != EHealthBar::None) {
        bar = TakeBar(target.HealthBarId());
        if (bar)
            activeHealthBars.push_back(bar);
    }
    if (bar)
        bar->Enable(target);
}

void CUiHealthBarController::SetInactive(IHealthBarTarget& target) {
    if (CUiHealthBar* bar = BarOf(target))
        bar->Disable();
}

void CUiHealthBarController::SetVisibleAll(bool state) { canvas->SetEnabled(state); }

void CUiHealthBarController::OnLateUpdate() {
    float dt = Time::SmoothDelta();
    // Backwards, so that erasing doesn't shift bars still to be visited.
    for (size_t i = activeHealthBars.size(); i-- > 0;) {
        // A copy, as the entry is erased before the bar goes back to its kind.
        Ref<CUiHealthBar> bar = activeHealthBars[i];
        if (bar->CustomUpdate(dt))
            continue;
        activeHealthBars.erase(activeHealthBars.begin() + static_cast<std::ptrdiff_t>(i));
        kinds.At(bar->Id()).free.push_back(bar);
    }
}
