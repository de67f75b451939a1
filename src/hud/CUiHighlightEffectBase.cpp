/*
 * Runs one effect from Play until its time is over. Play stores the target, shows the object and
 * places it; OnLateUpdate then keeps it at the target, and after the duration hides it and hands
 * it to the callback from Init. That callback is called without a check, so Init has to come
 * before a played effect ends.
 */
#include "hud/CUiHighlightEffectBase.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/ClampToScreen.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/device/Screen.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Text.h"
#include "services/CSoundEngine.h"

DESCRIBE(CUiHighlightEffectBase, CExtendedBehaviourBase)
    FIELDS(id, duration, text, rays)
    ATTRIBUTES(NEEDED(text))
END

void CUiHighlightEffectBase::Init(Delegate<CUiHighlightEffectBase&> whenComplete) {
    onComplete = std::move(whenComplete);
}

void CUiHighlightEffectBase::Play(CAgent* target, std::string_view newText, EHighlightPosition newPosition,
                                  uint32_t soundId) {
    CPlayer* player = Game().PlayerReference().Player.Get();
    // The sound comes from the hero even if the target is another fighter; without a hero it is
    // skipped.
    if (soundId != 0 && player)
        CSoundEngine::PlaySound(soundId, &player->GetObject());
    position = newPosition;
    targetAgent = target;
    startTime = Time::SinceLevelLoad();
    GetObject().SetActive(false); // restarts its animation if it is visible
    GetObject().SetActive(true);
    if (!newText.empty())
        text->SetText(newText);
    if (auto* animation = InChildren<ClipPlayer>())
        animation->Apply(); // the animations of this frame may be over
    Follow();
}

const CAgent* CUiHighlightEffectBase::Target() const { return targetAgent.Get(); }

void CUiHighlightEffectBase::OnLateUpdate() {
    if (Time::SinceLevelLoad() <= startTime + duration)
        return Follow();
    // Cleared before the callback, which may play this same effect again at once: clearing later
    // would erase the new target.
    targetAgent = nullptr;
    GetObject().SetActive(false);
    onComplete(*this);
}

void CUiHighlightEffectBase::Follow() {
    // Without a target the effect stays where it is, but still ends on time.
    if (!targetAgent)
        return;
    Vec3 center = targetAgent->CenterPoint();
    if (position == EHighlightPosition::Right)
        center.x += 1;
    const Vec3 seen = CurrentBattle::OnScreen(center);
    constexpr float upperEdge = 180; // in canvas units: above is the room number
    // With a screen height of 1920 and a scale of 2, the limit is 1920 - 360 = 1560 pixels.
    const float highest = static_cast<float>(Screen::Current().height) - upperEdge * Canvas::Of(*this)->ScaleFactor();
    // The limit applies to the text, but the root is what moves: text 100 above the root keeps the
    // root at 1460 or lower.
    const float textHeight = text->Position().y - Position().y;
    constexpr float narrowest = 360, iconAndMargin = 100; // in canvas units
    const float width = std::max(narrowest, text->PreferredWidth() + iconAndMargin);
    GetTransform().SetPosition({ClampToScreen(*this, seen.x, width), std::min(seen.y, highest - textHeight), 0});
    if (rays)
        rays->SetPosition({seen.x, seen.y, 0});
}
