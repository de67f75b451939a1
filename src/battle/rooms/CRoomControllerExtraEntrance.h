#pragma once
#include "battle/rooms/CRoomControllerFight.h"

class CRoomPointExtraEntrance;
enum class EAbilityId : int32_t;

// A fight with two exits: the normal one, and a blue door to an ability.
class CRoomControllerExtraEntrance final : public CRoomControllerFight {
    DESCRIBED(CRoomControllerExtraEntrance)

public:
    ERoomType RoomType() const override { return ERoomType::ExtraEntrance; }
    void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) override;
    const std::set<EAbilityId>* GetAbilitiesExcludedForGenerationInThisRoom() const override { return &excluded; }

protected:
    void OnUpdate() override;

private:
    Ref<CRoomPointExtraEntrance> extraRoomEntrance; // authored
    std::set<EAbilityId> excluded;                  // the ability behind the blue door
};
