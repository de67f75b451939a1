/*
 * Gives the whole program read access to the balancing tables through static functions. The header
 * only declares the table classes, and the object that holds them is defined in the source file. A
 * caller therefore includes this header and that of the table it wants to read.
 */
#pragma once

// Declarations are enough for returning references, and they spare the users of this header from
// being recompiled when a table they don't use changes.
class CAdsController;
class CConfigStaticArena;
class CConfigStaticAvatars;
class CConfigStaticBasicValues;
class CConfigStaticBattlePass;
class CConfigStaticBoosters;
class CConfigStaticChampion;
class CConfigStaticChapter;
class CConfigStaticDailyDeals;
class CConfigStaticDailyRewards;
class CConfigStaticEquipment;
class CConfigStaticItem;
class CConfigStaticLuckyWheel;
class CConfigStaticPerks;
class CConfigStaticProfile;
class CConfigStaticQuests;
class CConfigStaticRewards;
class CConfigStaticSkills;
class CConfigStaticStoreSortiment;
class CConfigStaticTreasureJourney;

// The balancing tables, which are the same on the game server. They are created at the first access; after that, any
// thread may read them.
class CConfigGameValues {
public:
    static void Init(); // creates the tables now, to avoid a delay later

    // The tables live until the program's static objects are destroyed, so a caller may keep the
    // reference until then.
    static const CConfigStaticBasicValues& basicValues();
    static const CConfigStaticSkills& skills();
    static const CConfigStaticPerks& perks();
    static const CConfigStaticStoreSortiment& store();
    static const CConfigStaticQuests& quests();
    static const CConfigStaticEquipment& equipment();
    static const CConfigStaticChapter& chapters();
    static const CConfigStaticItem& items();
    static const CConfigStaticRewards& rewards();
    static const CConfigStaticDailyDeals& dailyDeals();
    static const CConfigStaticProfile& Profile();
    static const CConfigStaticChampion& champions();
    static const CConfigStaticLuckyWheel& luckyWheel();
    static const CConfigStaticDailyRewards& dailyRewards();
    static const CConfigStaticBattlePass& battlePass();
    static const CConfigStaticArena& arena();
    static const CAdsController& ads();
    static const CConfigStaticAvatars& avatars();
    static const CConfigStaticBoosters& boosters();
    static const CConfigStaticTreasureJourney& treasureJourney();

private:
    // Defined in the source file, because its members need the complete table classes.
    struct STables;
    static const STables& Tables();
};
