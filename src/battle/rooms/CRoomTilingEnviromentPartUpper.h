#pragma once
#include "battle/rooms/CRoomTilingEnviromentPartBase.h"
#include "battle/rooms/ETilableUpperPartType.h"
#include "services/ESerializedSound.h"

class Animator;
class Collider;

// The far end of a room, with the door that opens when the room is completed.
class CRoomTilingEnviromentPartUpper final : public CRoomTilingEnviromentPartBase {
    DESCRIBED(CRoomTilingEnviromentPartUpper)

public:
    void Init();
    void PlayExitOpenAnim();
    void ResetInter(); // closes the door without an animation
    ETilableUpperPartType PartType() const { return partType; }
    // Called by CRoomBorderBuilder.
    void Compose(ETilableUpperPartType type, std::vector<Ref<Animator>> doors, ESerializedSound sound);

private:
    // authored
    ETilableUpperPartType partType = ETilableUpperPartType::Standard;
    std::vector<Ref<Animator>> roomExitOpenAnim;
    std::vector<Ref<Collider>> doorCollider;
    ESerializedSound exitOpenSound = ESerializedSound::BarnDoorOpen;
};
