/*
 * Waits at its place until the hero's centre comes within the radius or ten seconds have passed. A
 * touch activates the ability of the demon's type; both endings inform the controller and then
 * call Release. That hides the model, plays the closing effect and returns the object to the pool
 * after the fade.
 */
#include "agents/summons/CExorcismDemon.h"
#include "agents/player/CExorcismController.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/player/HeroSounds.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CParticleSystem.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExorcismDemon, CExtendedBehaviour)
    FIELDS(type, radius, spawnParticleSystem, releaseParticleSystem)
    ATTRIBUTES(NEEDED(spawnParticleSystem, releaseParticleSystem))
    HANDLERS(Release)
END

constexpr float lifetime = 10, fadeDuration = 3;

void CExorcismDemon::OnPoolInit() {
    meshRenderer = Get<Renderer>();
    for (CParticleSystem* effect : {spawnParticleSystem.Get(), releaseParticleSystem.Get()})
        if (effect)
            effect->Init();
}

void CExorcismDemon::Init(Vec3 position, CExorcismController& newController) {
    GetTransform().SetPosition(position);
    controller = &newController;
    player = Game().PlayerReference().Player;
    meshRenderer->SetEnabled(true);
    spawnParticleSystem->Play();
    activeTime = 0;
    isActive = true;
}

void CExorcismDemon::OnUpdate() {
    // During the fade the object still gets updates; without this test it could be caught or
    // released again.
    if (!isActive || !player)
        return;
    // Tested before the timer, so a touch in the very frame in which the time runs out still
    // counts.
    if (Distance(player->CenterPoint(), Position()) < radius)
        return OnPlayerCollision();
    activeTime += Time::Delta();
    if (activeTime <= lifetime)
        return;
    if (controller)
        controller->OnDemonRelease(*this);
    Release();
}

void CExorcismDemon::OnLateUpdate() {
    rotation = rotation * AngleAxis(ROTATION_SPEED * Time::Delta(), {0, 1, 0});
    GetTransform().SetRotation(rotation);
}

void CExorcismDemon::OnPlayerCollision() {
    if (controller) {
        controller->ActivateDemonAbility(type);
        // Told before Release, while the demon is still active.
        controller->OnDemonRelease(*this);
    }
    Release();
    CSoundEngine::PlaySound(HeroSounds::demonCaught, &GetObject());
}

void CExorcismDemon::Release() {
    // Cleared at once, not after the fade, because OnUpdate relies on it to stop.
    isActive = false;
    StartRoutine(ReturnToPool());
}

Routine CExorcismDemon::ReturnToPool() {
    releaseParticleSystem->Play();
    // Only the model vanishes now. The object stays for three more seconds so that the release
    // effect can play out.
    meshRenderer->SetEnabled(false);
    co_await Seconds(fadeDuration);
    // The pools may have gone during the wait, for example when the battle ended.
    if (CPoolHolder* pools = CPoolHolder::Current())
        pools->others.Return(&GetObject());
}
