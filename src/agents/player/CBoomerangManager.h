#pragma once
#include "agents/summons/EBoomerangType.h"
#include "engine/CExtendedBehaviour.h"

class CBoomerang;
class CPlayer;
enum class EPoolOthers : int32_t;

// Scythes that circle round the hero while he fights, and hide with him between the fights.
class CBoomerangManager final : public CExtendedBehaviour {
    DESCRIBED(CBoomerangManager)

public:
    static constexpr int BUFFER_SIZE = 8;
    static constexpr float ROTATION_SPEED = 200; // degrees a second
    static constexpr float DISTANCE_OFFSET = 7;

    void Init(CPlayer& hero);
    void AddBoomerang(EBoomerangType type); // a pair
    void FireBoomerangs();                  // out, where there are enemies
    void ReleaseBoomerangs();               // and home
    static EPoolOthers GetBoomerangPoolId(EBoomerangType type);

protected:
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    void SendTo(float distance, uint32_t sound);

    std::vector<Ref<CBoomerang>> boomerangs;
    Quat rotation;
    Ref<CPlayer> player;
};
