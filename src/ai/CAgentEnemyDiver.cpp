/*
 * Switches an enemy between surface and underground, with the particles that go with it.
 * OnEnemyDive and OnEnemyEmerge are mirror images and have to be called in pairs.
 */
#include "ai/CAgentEnemyDiver.h"
#include "agents/effects/Effects.h"
#include "ai/AiSounds.h"
#include "ai/CEnemyCollider.h"
#include "battle/CParticleSystem.h"
#include "engine/scene/NeededAttribute.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAgentEnemyDiver, CAgentEnemy)
    FIELDS(digParticleSystem)
    ATTRIBUTES(NEEDED(digParticleSystem))
END

void CAgentEnemyDiver::Init() {
    CAgentEnemy::Init();
    digParticleSystem->Init();
}

void CAgentEnemyDiver::OnEnemyDive() {
    ShowHealthBar(false);
    SetImmortal(true, immortalLock);
    enemyCollider->SetInRoom(false);
    SetActiveDebuffEffects(false); // or they would stay on the ground
    CSoundEngine::PlaySound(AiSounds::dive, &GetObject());
}

// Undoes each step of the dive. Both use the same immortalLock, so this releases the hold that the
// dive took; a step added to one belongs in the other too.
void CAgentEnemyDiver::OnEnemyEmerge() {
    ShowHealthBar(true);
    SetImmortal(false, immortalLock);
    enemyCollider->SetInRoom(true);
    SetActiveDebuffEffects(true);
    CSoundEngine::PlaySound(AiSounds::emerge, &GetObject());
}

void CAgentEnemyDiver::PlayDigParticleSystem() { digParticleSystem->Play(); }
void CAgentEnemyDiver::PlayCrackParticleSystem() {
    Effects::Place(EParticleId::GroundCrackDiver, Position(), {0, 0, 1});
}
