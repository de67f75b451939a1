#include "ai/CAgentEnemyDiver.h"
#include "agents/effects/Effects.h"
#include "ai/CEnemyCollider.h"
#include "ai/Sounds.h"
#include "battle/CParticleSystem.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAgentEnemyDiver, CAgentEnemy)
    FIELDS(digParticleSystem)
END

void CAgentEnemyDiver::Init() {
    CAgentEnemy::Init();
    if (digParticleSystem)
        digParticleSystem->Init();
}

void CAgentEnemyDiver::OnEnemyDive() {
    ShowHealthBar(false);
    SetImmortal(true, immortalLock);
    enemyCollider->SetInRoom(false);
    CSoundEngine::PlaySound(Sounds::dive, &GetObject());
}

void CAgentEnemyDiver::OnEnemyEmerge() {
    ShowHealthBar(true);
    SetImmortal(false, immortalLock);
    enemyCollider->SetInRoom(true);
    CSoundEngine::PlaySound(Sounds::emerge, &GetObject());
}

void CAgentEnemyDiver::PlayDigParticleSystem() {
    if (digParticleSystem)
        digParticleSystem->Play();
}
void CAgentEnemyDiver::PlayCrackParticleSystem() {
    Effects::Place(EParticleId::GroundCrackDiver, Position(), {0, 0, 1});
}
