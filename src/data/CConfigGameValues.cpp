/*
 * Owns the balancing tables as one constant object, which the first call of an accessor or of Init
 * creates as a whole. The accessors only hand out references to its members, so there is one copy
 * of each table for the whole program. A new table needs a member here, an accessor below, and a
 * declaration of both its class and its accessor in the header.
 */
#include "data/CConfigGameValues.h"
#include "data/CAdsController.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticAvatars.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticDailyRewards.h"
#include "data/CConfigStaticEquipment.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticProfile.h"
#include "data/CConfigStaticQuests.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticSkills.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CConfigStaticTreasureJourney.h"

// Constructed from top to bottom. The constructors must not call CConfigGameValues, whose initialisation would wait for
// itself.
struct CConfigGameValues::STables {
    CConfigStaticBattlePass battlePass;
    // Its constructor throws if a league is defined twice, and then the creation of all tables
    // fails.
    CConfigStaticArena arena;
    CConfigStaticBasicValues basicValues;
    CConfigStaticSkills skills;
    CConfigStaticPerks perks;
    CConfigStaticStoreSortiment store;
    CConfigStaticQuests quests;
    CConfigStaticEquipment equipment;
    CConfigStaticChapter chapters;
    CConfigStaticItem items;
    CConfigStaticRewards rewards;
    CConfigStaticDailyDeals dailyDeals;
    CConfigStaticProfile profile;
    CConfigStaticChampion champions;
    CConfigStaticDailyRewards dailyRewards;
    CConfigStaticLuckyWheel luckyWheel;
    CAdsController ads;
    CConfigStaticAvatars avatars;
    CConfigStaticBoosters boosters;
    CConfigStaticTreasureJourney treasureJourney;
};

const CConfigGameValues::STables& CConfigGameValues::Tables() {
    // C++ initialises a local static once, even if several threads arrive together: the others
    // wait until it is complete. If a constructor throws, the next call tries again.
    static const STables tables;
    return tables;
}

// Only the side effect matters; once the tables exist, a further call changes nothing.
void CConfigGameValues::Init() { Tables(); }

const CConfigStaticBasicValues& CConfigGameValues::basicValues() { return Tables().basicValues; }
const CConfigStaticSkills& CConfigGameValues::skills() { return Tables().skills; }
// CAccountRules reads perks in two forms: Value as a whole number, and Share as a fraction.
const CConfigStaticPerks& CConfigGameValues::perks() { return Tables().perks; }
const CConfigStaticStoreSortiment& CConfigGameValues::store() { return Tables().store; }
const CConfigStaticQuests& CConfigGameValues::quests() { return Tables().quests; }
const CConfigStaticEquipment& CConfigGameValues::equipment() { return Tables().equipment; }
// Indexing the chapters gives a pointer that is null for an unknown chapter, so check it if the id
// comes from outside.
const CConfigStaticChapter& CConfigGameValues::chapters() { return Tables().chapters; }
const CConfigStaticItem& CConfigGameValues::items() { return Tables().items; }
const CConfigStaticRewards& CConfigGameValues::rewards() { return Tables().rewards; }
const CConfigStaticDailyDeals& CConfigGameValues::dailyDeals() { return Tables().dailyDeals; }
const CConfigStaticProfile& CConfigGameValues::Profile() { return Tables().profile; }
// Here too, the index operator gives a pointer to check, as CBattleIncome does.
const CConfigStaticChampion& CConfigGameValues::champions() { return Tables().champions; }
const CConfigStaticLuckyWheel& CConfigGameValues::luckyWheel() { return Tables().luckyWheel; }
const CConfigStaticDailyRewards& CConfigGameValues::dailyRewards() { return Tables().dailyRewards; }
// The number of its extraRewards caps CAccountRules::GetExtraRewards.
const CConfigStaticBattlePass& CConfigGameValues::battlePass() { return Tables().battlePass; }
const CConfigStaticArena& CConfigGameValues::arena() { return Tables().arena; }
const CAdsController& CConfigGameValues::ads() { return Tables().ads; }
const CConfigStaticAvatars& CConfigGameValues::avatars() { return Tables().avatars; }
// GetBooster can return null; CAccountRules::GetBoosterShare skips such ids.
const CConfigStaticBoosters& CConfigGameValues::boosters() { return Tables().boosters; }
const CConfigStaticTreasureJourney& CConfigGameValues::treasureJourney() { return Tables().treasureJourney; }
