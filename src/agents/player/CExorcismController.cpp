/*
 * Spawns demons near the hero during fights and gives the hero a timed buff for them. OnUpdate
 * makes a spawn attempt at intervals, runs down the time left for each kind and switches the buff
 * lights to match. Blue demons also start a routine that makes the hero immortal. Demons that
 * remain when a room is completed are released.
 */
#include "agents/player/CExorcismController.h"
#include "agents/player/CPlayer.h"
#include "agents/player/HeroSounds.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "data/ids/EAbilityId.h"
#include "platform/navigation/Navigation.h"
#include "platform/render/Light.h"
#include "platform/scene/Time.h"
#include "pools/CPoolHolder.h"
#include "pools/EPoolOthers.h"
#include "run/CRandom.h"
#include "services/CSoundEngine.h"

DESCRIBE(CExorcismController, CExtendedBehaviour)
    FIELDS(buffLights)
END

constexpr float spawnChance = 0.2f, spawnPause = 1;
constexpr float nearest = 2, spread = 8; // distance from the hero
constexpr float boonLasts = 3, boonEnding = 1;
constexpr std::array allKinds{EDemonType::Red, EDemonType::Green, EDemonType::Blue};

void CExorcismController::Init(CPlayer& newOwner) {
    owner = &newOwner;
    SetEnabled(newOwner.HaveAbility(EAbilityId::Exorcism));
    // Without the ability, the component is disabled and doesn't listen to the level either.
    if (IsEnabled())
        Level().OnRoomCompletedEvent += Bind<&CExorcismController::OnRoomCompleted>(this);
}

void CExorcismController::OnUpdate() {
    CRoomControllerBase* room = Level().CurrentRoom.Get();
    // Outside an unfinished fight room nothing advances, neither the spawn timer nor the time left
    // for the buffs.
    if (!room || room->IsCompleted() || !dynamic_cast<CRoomControllerFight*>(room))
        return;
    tick += Time::Delta();
    // One attempt after each second of fighting; with a chance of 0.2, that is about one demon in
    // five seconds.
    if (tick > spawnPause) {
        SpawnDemon();
        tick = 0;
    }
    for (float& timeLeft : demonAbilityDb)
        if (timeLeft > 0)
            timeLeft -= Time::Delta();
    ShowBuffs();
}

void CExorcismController::ShowBuffs() {
    // Lights are matched to kinds by position, so buffLights must be authored in the order red,
    // green, blue.
    for (size_t i = 0; i < buffLights.size() && i < allKinds.size(); i++)
        buffLights[i]->SetEnabled(IsDemonAbilityActive(allKinds[i]));
}

// Uses the run's saved random stream, so a resumed run repeats the same random values.
void CExorcismController::SpawnDemon() {
    // The order of the draws matters for a repeatable run: chance, angle, distance, then kind. A
    // failed step leaves out the later draws.
    if (CRandom::Next(ERandomType::Mission) > spawnChance)
        return;
    std::optional<Vec3> position = GetSpawnPosition();
    if (!position)
        return;
    EDemonType kind = GetRandomDemonType();
    EPoolOthers pool = kind == EDemonType::Red     ? EPoolOthers::RedDemon
                       : kind == EDemonType::Green ? EPoolOthers::GreenDemon
                                                   : EPoolOthers::BlueDemon;
    auto* demon = CPoolHolder::Take<CExorcismDemon>(pool);
    if (!demon)
        return;
    demon->Init(*position, *this);
    demons.push_back(demon);
    CSoundEngine::PlaySound(HeroSounds::demonAppears, &GetObject());
}

std::optional<Vec3> CExorcismController::GetSpawnPosition() {
    float angle = CRandom::Next(ERandomType::Mission) * 360;
    // The result starts at 2, so that a demon doesn't appear right on the hero; a draw of 0.5
    // gives 6.
    float distance = CRandom::Next(ERandomType::Mission) * spread + nearest;
    // If there is no walkable place on one side, the opposite side is tried at the same distance
    // without another draw: 90 degrees, then 270.
    for (float bearing : {angle, angle + 180})
        if (auto found = Navigation::Nearest(owner->CenterPoint() + RotateY({0, 0, 1}, bearing) * distance, nearest))
            return *found + Vec3{0, DEMON_SPAWN_OFFSET, 0};
    return {};
}

EDemonType CExorcismController::GetRandomDemonType() {
    float chance = CRandom::Next(ERandomType::Mission);
    // Blue takes the rest above 0.66 and is thus very slightly more likely than the others.
    return chance < 0.33f ? EDemonType::Red : chance < 0.66f ? EDemonType::Green : EDemonType::Blue;
}

void CExorcismController::ActivateDemonAbility(EDemonType demon) {
    if (demon == EDemonType::Blue && !IsDemonAbilityActive(demon)) {
        StopRoutine(demonImmortalityTimer);
        demonImmortalityTimer = StartRoutine(DoDemonImmortality());
    }
    // The time is set, not added: with 1 second left, another demon of the same kind brings it to
    // 3, not 4.
    demonAbilityDb[static_cast<size_t>(demon)] = boonLasts;
    // Needed here because OnUpdate doesn't refresh the lights outside a fight.
    ShowBuffs();
}

// One routine for both waits, so that a second demon restarts both.
Routine CExorcismController::DoDemonImmortality() {
    // Lives in the coroutine's frame, so it lasts through both waits, 4 seconds in total.
    CBlockers::Hold demonImmortality;
    owner->SetImmortal(true, demonImmortality);
    co_await Seconds(boonLasts);
    // Called with 1 second of immortality left.
    owner->TryShowImmortalityDisablingGraphics();
    co_await Seconds(boonEnding);
    // The other buffs pause between fights, immortality doesn't.
    demonAbilityDb[static_cast<size_t>(EDemonType::Blue)] = 0;
    // The entry may have been cleared between fights, when OnUpdate wouldn't switch off the light.
    ShowBuffs();
}

void CExorcismController::OnDemonRelease(CExorcismDemon& demon) { std::erase(demons, &demon); }

void CExorcismController::OnRoomCompleted(CRoomControllerBase*, bool) {
    for (const Ref<CExorcismDemon>& demon : demons)
        if (demon)
            demon->Release();
    demons.clear();
}
