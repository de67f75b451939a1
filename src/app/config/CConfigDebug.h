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

// Switches for those who build the game. They act in development builds only.
class CConfigDebug final : public CScriptableSingleton<CConfigDebug> {
    DESCRIBED(CConfigDebug)

public:
    static constexpr CAssetPathAttribute assetPath{"ConfigDebug"};
    // The authored switches; everything off where they may not act.
    static CConfigDebug& Switches();

    int GetOverrideSkillLevel(ESkillId id) const; // -1: not overridden
    bool HaveOverridePerk(EPerkId perk) const;
    void SetRoomToDebug(const Object* room) { roomToDebug = room ? room->Name() : ""; }
    void SetFirghtRoomProgressToDebug(int id) { firghtRoomProgressToDebug = id; }

    bool debugAds = false;
    bool enableLog = false; // records points of the loading time
    bool enableDebugConsole = false;
    Ref<COverridePlayerInfoPreset> overridePlayerInfo; // in place of the loadout from the menus
    bool tryUseSaveFile = false;                       // resumes a run also in a chapter that was started directly
    bool likeABoss = false;                            // nothing hurts the hero
    EFireockMode disableFire = EFireockMode::None;
    bool useF1AsEscape = false;
    bool blockLevelUpMenu = false;
    ESkiptutorial skipTutorial = ESkiptutorial::None;
    std::string roomToDebug; // every door leads here
    int firghtRoomProgressToDebug = 0;
    int fakeRoom = 0; // the round at which a chapter that is started directly begins

    // In vain: nothing asks for these
    bool enableButtonDebugger = false;
    std::vector<SOverrideSkill> overrideSkills;
    std::vector<EPerkId> overridePerks;
    EQuality shaderQuality = EQuality::None;
    float playerSpeedMod = 1;
    EAbilityId abilityToDebug = {};
};
