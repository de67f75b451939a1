#pragma once
#include "agents/summons/CExorcismDemon.h"
#include <array>
#include <optional>

class CPlayer;
class CRoomControllerBase;
class Light;

// Spawns small demons around the hero during fights, and counts down the buffs they give.
class CExorcismController final : public CExtendedBehaviour {
    DESCRIBED(CExorcismController)

public:
    static constexpr float DEMON_SPAWN_OFFSET = 2;

    void Init(CPlayer& newOwner); // disabled unless the run starts with the ability
    bool IsDemonAbilityActive(EDemonType demon) const { return BuffTimeLeft(demon) > 0; }
    void ActivateDemonAbility(EDemonType demon);
    void OnDemonRelease(CExorcismDemon& demon);

protected:
    void OnUpdate() override;

private:
    void SpawnDemon();
    std::optional<Vec3> GetSpawnPosition(); // random; empty if no floor is near
    static EDemonType GetRandomDemonType();
    Routine DoDemonImmortality();
    void OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted);
    void ShowBuffs();
    const float& BuffTimeLeft(EDemonType demon) const { return demonAbilityDb[static_cast<size_t>(demon)]; }

    // authored: one light at the hero's feet per demon type, red first
    std::vector<Ref<Light>> buffLights;

    Ref<CPlayer> owner;
    float tick = 0;
    RoutineHandle demonImmortalityTimer;
    std::array<float, 4> demonAbilityDb{};   // remaining seconds of each buff
    std::vector<Ref<CExorcismDemon>> demons; // not collected yet
};
