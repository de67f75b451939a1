/*
 * Heals the hero a little after certain completed rooms. Init subscribes to the level's event;
 * each completion then checks the ability and the round, and starts a routine that heals after a
 * delay.
 */
#include "agents/player/CDarkNunHealingAbility.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/ids/EAbilityId.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CDarkNunHealingAbility, CExtendedBehaviour)
END

constexpr int everyRound = 6;
constexpr float healedShare = 0.1f, prayerSeconds = 1.8f;

void CDarkNunHealingAbility::Init() {
    Level().OnRoomCompletedEvent += Bind<&CDarkNunHealingAbility::OnRoomCompleted>(this);
}

bool CDarkNunHealingAbility::DoDarkNunHealInCurrentRound() {
    const CGameController& game = Game();
    const CPlayer* hero = game.PlayerReference().Player.Get();
    // Adding 1 makes the first match round 5, then 11 and 17.
    return hero && hero->HaveAbility(EAbilityId::DarkNunHealing) &&
           (game.PlayerInfo->CurrentRound() + 1) % everyRound == 0;
}

void CDarkNunHealingAbility::OnRoomCompleted(CRoomControllerBase*, bool) {
    if (DoDarkNunHealInCurrentRound())
        StartRoutine(DoDelayedHeal(prayerSeconds, Floor(healedShare * Run().BaseHealth())));
}

Routine CDarkNunHealingAbility::DoDelayedHeal(float delay, int amount) {
    co_await Seconds(delay);
    // Looked up only after the wait, as the hero may be gone by then.
    if (auto* hero = Get<CPlayer>())
        hero->Heal(amount);
}
