#pragma once
#include "data/ids/EChampionId.h"
#include "data/ids/EEquipVisual.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"

class BuildContext;
class Clip;
class Sprite;

// A champion's look and stats. His price is in CConfigStaticChampion.
class CConfigChampion final : public Record {
    DESCRIBED(CConfigChampion)

public:
    // Head and headgear are always shown, the others only where he wears no armour.
    struct SDefaultVisuals {
        DESCRIBED(SDefaultVisuals)
        EEquipVisual Headgear = EEquipVisual::None;
        EEquipVisual Head = EEquipVisual::None;
        EEquipVisual Torso = EEquipVisual::None;
        EEquipVisual Legs = EEquipVisual::None;
        EEquipVisual BootL = EEquipVisual::None;
        EEquipVisual BootR = EEquipVisual::None;
    };

    void OnBuild(BuildContext& context);
    // Levels from 0 to 80.
    float GetHPByLevel(int level) const;
    float GetDamageByLevel(int level) const;

    EChampionId Id = EChampionId::None;
    Ref<Sprite> Portrait;
    Ref<Sprite> PremiumBanner;
    Ref<Clip> PremiumAnimation;
    SDefaultVisuals DefaultVisuals;
    SBundleLink IngameTemplate;
    float BaseMoveSpeed = 0;
    float BaseHealth = 0;
    float HealthIncreaseByLevel = 0;
    float BaseDamage = 0;
    float DamageIncreaseByLevel = 0;
    float BaseCriticalChance = 0;
    float BaseDodgeChance = 0;
};
