#pragma once
#include "data/ids/ESerializedBossShowroomSound.h"
#include "engine/CExtendedBehaviour.h"
#include "services/ESerializedSound.h"

enum class EAiId : int32_t;
enum class EChapterId : int32_t;
enum class EItemId : int32_t;

// Plays all sounds of the game. Events, switches and states are identified by numbers; 0 does nothing.
class CSoundEngine {
public:
    static void Init();
    static void PlaySound(uint32_t soundId, SceneObject* source);
    static void SetSwitch(uint32_t groupId, uint32_t state, SceneObject* source);
    static void SetState(uint32_t valueId, uint32_t value);
    static void SetRTPCValue(uint32_t valueId, float value);

    // The sound ids of game objects.
    static uint32_t GetSerializedSound(ESerializedSound soundId);
    static uint32_t GetSerializedBossShowroomSound(ESerializedBossShowroomSound sound);
    static uint32_t GetEnemySwitchId(EAiId id);
    static uint32_t GetPlayerWeaponSwitchId(EItemId id);
    static uint32_t GetChapterStateId(EChapterId id);
};

// Marks an object that may move while it plays a sound. Currently not used.
class CAllowDynamicSound final : public CExtendedBehaviour {
    DESCRIBED(CAllowDynamicSound)
};
