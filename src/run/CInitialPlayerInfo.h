/*
 * Holds the state from which a run begins, as plain data without a link to the run itself. The
 * main type gathers the hero's stats, the equipment and the account's counters, and the small
 * structs are the entries of its lists. Stats are kept as a base and a factor, so that both parts
 * stay available until they are combined. Clone gives an independent copy.
 */
#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EBoosterEffectType.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EEquipVisual.h"
#include "data/ids/EItemSpecialBonus.h"
#include "run/CInventoryPlayerWeapon.h"
#include <memory>
#include <vector>

// Declared without their values to spare this header the includes. The underlying type has to
// match the full definition.
enum class EAbilityId : int32_t;
enum class EAiId : int32_t;
enum class EChapterId : int32_t;
enum class EItemId : int32_t;

// A stat before the run changes it.
struct SPlayerBaseValue {
    DESCRIBED(SPlayerBaseValue)
    float baseValue = 0;
    float modificator = 0;
    // The modificator is a factor, not an addition: 200 with 1.5 gives 300. It starts at 0, so a
    // stat whose factor was never set combines to 0.
    float CombinedValue() const { return baseValue * modificator; }
};

struct CInitialItemBonus {
    DESCRIBED(CInitialItemBonus)
    EItemSpecialBonus type = EItemSpecialBonus::None;
    float value = 0;
};

struct CInitialMinionInfo {
    DESCRIBED(CInitialMinionInfo)
    EAiId id = {};
    // Minions carry the same kind of stats as the hero, but no health.
    SPlayerBaseValue moveSpeed, attackSpeed, damage;
    float critChance = 0;
};

struct SIngameBoosterValue {
    DESCRIBED(SIngameBoosterValue)
    EBoosterEffectType id = EBoosterEffectType::None;
    float value = 0;
};

// The equipment, stats and account data with which a run starts.
class CInitialPlayerInfo {
    DESCRIBED(CInitialPlayerInfo)

public:
    struct SSuperItem {
        DESCRIBED(SSuperItem)
        EItemId id = {};
        int level = 0;
    };
    // The copy constructor copies the lists with their entries, so changing the clone leaves this
    // object as it was.
    std::shared_ptr<CInitialPlayerInfo> Clone() const { return std::make_shared<CInitialPlayerInfo>(*this); }

    EChampionId championId = EChampionId::Champ1YoungPriest;
    SPlayerBaseValue moveSpeed, attackSpeed, health, damage; // attackSpeed: seconds between shots
    EChapterId chapter = {};
    std::vector<CInventoryPlayerWeapon> weapons; // the first one is the current weapon
    float critChance = 0;
    float dodgeChance = 0;
    EArenaEvent arenaEvent = EArenaEvent::Standard;
    int extraLives = 0;
    int heroModeLevel = 0; // 0: a normal run
    int scrapBoost = 0;
    int battleId = 0;
    int serverSeed = 0;
    int gamesPlayedInChapter = 0;
    int totalGamesPlayed = 0;
    SSuperItem superItem;
    std::vector<EAbilityId> abilities;
    std::vector<EEquipVisual> equipVisuals;
    std::vector<CInitialMinionInfo> minions;
    std::vector<CInitialItemBonus> itemBonuses;
    std::vector<SIngameBoosterValue> boosters;
    bool hasBattlePass = false;
};
