#pragma once
#include "agents/summons/CExorcismDemon.h"
#include <array>
#include <optional>

class CPlayer;
class CRoomControllerBase;
class Light;

// Calls small demons round the hero while he fights, and keeps the time of their boons.
class CExorcismController final : public CExtendedBehaviour {
    DESCRIBED(CExorcismController)

public:
    static constexpr float DEMON_SPAWN_OFFSET = 2;

    void Init(CPlayer& newOwner); // works in runs that begin with the gift
    bool IsDemonAbilityActive(EDemonType demon) const { return BoonOf(demon) > 0; }
    void ActivateDemonAbility(EDemonType demon);
    void OnDemonRelease(CExorcismDemon& demon);

protected:
    void OnUpdate() override;

private:
    void SpawnDemon();
    std::optional<Vec3> GetSpawnPosition();
    static EDemonType GetRandomDemonType();
    Routine DoDemonImmortality();
    void OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted);
    void ShowBoons();
    const float& BoonOf(EDemonType demon) const { return demonAbilityDb[static_cast<size_t>(demon)]; }

    // authored: a light at his feet for each kind, red first
    std::vector<Ref<Light>> boonLights;

    Ref<CPlayer> owner;
    float tick = 0;
    RoutineHandle demonImmortalityTimer;
    std::array<float, 4> demonAbilityDb{};   // seconds that each boon still lasts
    std::vector<Ref<CExorcismDemon>> demons; // who floats about
};
