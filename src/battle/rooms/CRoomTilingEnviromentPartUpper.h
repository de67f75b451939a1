#pragma once
#include "battle/rooms/CRoomTilingEnviromentPartBase.h"
#include "battle/rooms/ETilableUpperPartType.h"
#include "services/ESerializedSound.h"

class Animator;
class Collider;

// The far end of a room, with the door that opens when the room is done.
class CRoomTilingEnviromentPartUpper final : public CRoomTilingEnviromentPartBase {
    DESCRIBED(CRoomTilingEnviromentPartUpper)

public:
    void Init();
    void PlayExitOpenAnim();
    void ResetInter(); // shut, at once
    ETilableUpperPartType PartType() const { return partType; }
    // For the kit that builds it.
    void Compose(ETilableUpperPartType type, std::vector<Ref<Animator>> doors, ESerializedSound sound);

private:
    // authored
    ETilableUpperPartType partType = ETilableUpperPartType::Standard;
    std::vector<Ref<Animator>> roomExitOpenAnim;
    std::vector<Ref<Collider>> doorCollider;
    ESerializedSound exitOpenSound = ESerializedSound::BarnDoorOpen;
};
