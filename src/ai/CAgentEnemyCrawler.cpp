/*
 * Delays an enemy's entry into the fight: ActivateAi hides and protects it, then starts DigOut,
 * which shows the body, enters the first state and finally makes it vulnerable.
 */
#include "ai/CAgentEnemyCrawler.h"
#include "ai/AiSounds.h"
#include "ai/CEnemyCollider.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Hash.h"
#include "platform/render/Particles.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAgentEnemyCrawler, CAgentEnemy)
    FIELDS(groundCrack, crawlerDig)
    ATTRIBUTES(NEEDED(groundCrack, crawlerDig))
END

void CAgentEnemyCrawler::Init() {
    CAgentEnemy::Init();
    anim = InChildren<Animator>(true);
}

void CAgentEnemyCrawler::ActivateAi(float delay) {
    if (anim)
        anim->GetObject().SetActive(false);
    enemyCollider->SetInRoom(false);
    SetImmortal(true, immortalLock);
    StartRoutine(DigOut(delay));
}

Routine CAgentEnemyCrawler::DigOut(float delay) {
    // With a delay of 2, the crack appears after 2 seconds and the body after 2.5.
    co_await Seconds(delay);
    groundCrack->Play();
    co_await Seconds(0.5f);
    if (anim)
        anim->GetObject().SetActive(true);
    EnterInitialState();
    if (anim)
        anim->Play(Hash("Emerge"));
    crawlerDig->Play();
    CSoundEngine::PlaySound(AiSounds::emerge, &GetObject());
    // If it died during the waits, the corpse must not get a health bar or return to the room.
    if (IsDead())
        co_return;
    ShowHealthBar(true);
    SetImmortal(false, immortalLock);
    enemyCollider->SetInRoom(true);
}
