#pragma once
#include "app/settings/EQuality.h"
#include "data/ids/EPerkId.h"
#include "data/ids/ESkillId.h"
#include "engine/CScriptableSingleton.h"
#include <string>
#include <vector>

class COverridePlayerInfoPreset;
enum class EAbilityId : int32_t;

ENUM(EFireockMode, int32_t, None = 0, OnlyAutomatic = 1, All = 2)
ENUM(ESkiptutorial, int32_t, None = 0, SkipIntro = 1, SkipIngame = 2, SkipMenu = 3)

struct SOverrideSkill {
    DESCRIBED(SOverrideSkill)
    ESkillId id = ESkillId::None;
    int level = 0;
};

// Developer switches. They only work in development builds.
class CConfigDebug final : public CScriptableSingleton<CConfigDebug> {
    DESCRIBED(CConfigDebug)

public:
    static constexpr CAssetPathAttribute assetPath{"ConfigDebug"};
    // The authored switches; in other builds all are off.
    static CConfigDebug& Switches();

    int GetOverrideSkillLevel(ESkillId id) const; // -1: not overridden
    bool HaveOverridePerk(EPerkId perk) const;
    void SetRoomToDebug(const Object* room) { roomToDebug = room ? room->Name() : ""; }
    void SetFirghtRoomProgressToDebug(int id) { firghtRoomProgressToDebug = id; }

    bool debugAds = false;
    bool enableLog = false; // logs the loading times
    bool enableDebugConsole = false;
    Ref<COverridePlayerInfoPreset> overridePlayerInfo; // replaces the loadout of the menus
    bool tryUseSaveFile = false;                       // also resumes a saved run in a chapter that was opened directly
    bool likeABoss = false;                            // no damage, super item always ready, air drop in the first room
    EFireockMode disableFire = EFireockMode::None;
    bool useF1AsEscape = false;
    bool blockLevelUpMenu = false;
    ESkiptutorial skipTutorial = ESkiptutorial::None;
    std::string roomToDebug; // all doors lead to this room
    int firghtRoomProgressToDebug = 0;
    int fakeRoom = 0; // first round of a chapter that was opened directly

    // Not used
    bool enableButtonDebugger = false;
    std::vector<SOverrideSkill> overrideSkills;
    std::vector<EPerkId> overridePerks;
    EQuality shaderQuality = EQuality::None;
    float playerSpeedMod = 1;
    EAbilityId abilityToDebug = {};
};
