/*
 * Runs a repeating show around one enemy. OnUpdate moves the hero and applies the effects at fixed
 * times after the enemy was found; once the enemy is gone or inactive, FindEnemy gets the next one
 * and restarts the sequence. OnLateUpdate places the camera.
 */
#include "tests/content/enemies/CCloseUp.h"
#include "agents/actions/CAgentActionPain.h"
#include "agents/effects/CDebuffsController.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/Battle.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "tests/content/enemies/CHeroStandIn.h"

DESCRIBE(CCloseUp, CExtendedBehaviour)
    FIELDS(distance, fight, hero)
END

void CCloseUp::OnUpdate() {
    const float now = Time::SinceLevelLoad();
    // Speed 2.5 at 0.8 radians per second gives a circle with a radius of 2.5 / 0.8, about 3.1,
    // and 7.9 seconds per round.
    if (hero)
        hero->velocity = Vec3{std::cos(now * 0.8f), 0, std::sin(now * 0.8f)} * 2.5f;
    if (!enemy || !enemy->GetObject().IsActive())
        return FindEnemy();
    // True once per effect: done must equal its number and is then raised, which also keeps the
    // order. With fight at 6, the effects come after 6, 6.4, 7 and 9.4 seconds. A new effect needs
    // the next number without a gap.
    auto isDue = [&](int effect, float seconds) {
        const bool is = done == effect && now > spawnedAt + fight + seconds;
        done += is;
        return is;
    };
    if (isDue(0, 0)) {
        enemy->AgentActionHandler.AddAndFinish(CAgentActionPain::Get(enemy.Get(), 1, false));
        enemy->Motor->AddForce({0, 0, 8});
        enemy->Lean({0, 0, 1});
    }
    if (isDue(1, 0.4f))
        enemy->AddDebuff(EDebuffType::Blaze);
    if (isDue(2, 1))
        enemy->SetFreeze(1.6f, false);
    if (isDue(3, 3.4f))
        enemy->SetHealth(0, true, false);
}

void CCloseUp::FindEnemy() {
    CEnemyManager& manager = *CurrentBattle::Enemies();
    // kind is remembered from the last enemy, so the same kind returns. Until a first enemy has
    // appeared by other means, nothing is spawned here.
    if (manager.enemies.empty() && kind != EAiId{})
        manager.SpawnAi(kind, {0, 0, 24}, LookRotation({0, 0, -1}), 0);
    enemy = manager.enemies.empty() ? nullptr : manager.enemies.front().Get();
    if (!enemy)
        return;
    kind = enemy->AiId();
    spawnedAt = Time::SinceLevelLoad();
    done = 0;
}

void CCloseUp::OnLateUpdate() {
    // Moves the camera back along its own view and keeps its rotation, so that a point 1.2 above
    // the enemy's position stays in the centre.
    if (enemy)
        GetTransform().SetPosition(enemy->GetTransform().Position() + Vec3{0, 1.2f, 0} -
                                   GetTransform().Forward() * distance);
}
