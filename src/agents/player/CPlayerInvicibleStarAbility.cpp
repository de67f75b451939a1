/*
 * Alternates between immortality and waiting by comparing two times in OnUpdate. Activate sets
 * both times and starts the routine that announces the end; the immortality lock itself is taken
 * and released in OnUpdate.
 */
#include "agents/player/CPlayerInvicibleStarAbility.h"
#include "agents/player/CPlayer.h"
#include "data/CConfigAbilities.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"

DESCRIBE(CPlayerInvicibleStarAbility, CExtendedBehaviour)
END

constexpr float endingLasts = 0.7f;

void CPlayerInvicibleStarAbility::Init(CPlayer& hero) {
    player = &hero;
    SetEnabled(false);
}

void CPlayerInvicibleStarAbility::Activate() {
    float now = Time::SinceLevelLoad();
    // The interval runs from the start of this activation, not from the end of its immortality.
    nextActivationTime = now + Random::Range(CConfigAbilities::INVICIBILITY_STAR_FREQUENCY_MIN,
                                             CConfigAbilities::INVICIBILITY_STAR_FREQUENCY_MAX);
    immortalityStopTime = now + CConfigAbilities::INVICIBILITY_STAR_DURATION;
    SetEnabled(true);
    // An earlier routine still waiting would announce the end too soon.
    StopRoutine(reviveImmortailityTimer);
    reviveImmortailityTimer = StartRoutine(ShowEnding());
}

Routine CPlayerInvicibleStarAbility::ShowEnding() {
    // A duration of 3 seconds would wait 2.3.
    co_await Seconds(CConfigAbilities::INVICIBILITY_STAR_DURATION - endingLasts);
    player->TryShowImmortalityDisablingGraphics();
}

void CPlayerInvicibleStarAbility::OnUpdate() {
    float now = Time::SinceLevelLoad();
    if (now >= immortalityStopTime) {
        player->SetImmortal(false, immortalityLock);
        // Infinity makes the release happen once for each activation.
        immortalityStopTime = std::numeric_limits<float>::infinity();
    }
    if (now > nextActivationTime) {
        Activate();
        player->SetImmortal(true, immortalityLock);
    }
}
