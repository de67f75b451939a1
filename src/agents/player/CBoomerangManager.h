#pragma once
#include "agents/summons/EBoomerangType.h"
#include "engine/CExtendedBehaviour.h"

class CBoomerang;
class CPlayer;
enum class EPoolOthers : int32_t;

// Boomerangs that circle the hero during fights and are hidden between them.
class CBoomerangManager final : public CExtendedBehaviour {
    DESCRIBED(CBoomerangManager)

public:
    static constexpr int BUFFER_SIZE = 8;
    static constexpr float ROTATION_SPEED = 200; // degrees a second
    static constexpr float DISTANCE_OFFSET = 7;

    void Init(CPlayer& hero);
    void AddBoomerang(EBoomerangType type); // a pair
    void FireBoomerangs();                  // moves them out if there are enemies
    void ReleaseBoomerangs();               // moves them back to the hero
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
