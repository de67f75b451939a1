#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ESerializedBossShowroomSound.h"
#include "engine/CExtendedBehaviour.h"
#include "services/ESerializedSound.h"

enum class EAiId : int32_t;
enum class EItemId : int32_t;

// All sounds of the game, as events, switches and states by their numbers. 0 plays nothing.
class CSoundEngine {
public:
    static void Init();
    static void PlaySound(uint32_t pSoundId, SceneObject* pSource);
    static void SetSwitch(uint32_t pGroupId, uint32_t pState, SceneObject* pSource);
    static void SetState(uint32_t pValueId, uint32_t pValue);
    static void SetRTPCValue(uint32_t pValueId, float pValue);

    // The numbers of what the game names otherwise.
    static uint32_t GetSerializedSound(ESerializedSound pSoundId);
    static uint32_t GetSerializedBossShowroomSound(ESerializedBossShowroomSound pSound);
    static uint32_t GetEnemySwitchId(EAiId pId);
    static uint32_t GetPlayerWeaponSwitchId(EItemId pId);
    static uint32_t GetChapterStateId(EChapterId pId);
};

// A mark for authors, which nothing reads: this object may move while it sounds.
class CAllowDynamicSound final : public CExtendedBehaviour {
    DESCRIBED(CAllowDynamicSound)
};
