/*
 * Holds the state of one run and lets the battle read and change it. Methods that affect the stats
 * recompute the public values and inform listeners, while the plain counters are changed directly.
 * Ability counts, minions and item bonuses aren't saved, so Init rebuilds them from the loadout
 * and the ability list. The host supplies perks and skill levels, so the stats are complete only
 * once it is set, by the constructor of a battle or by Resume.
 */
#pragma once
#include "net/hits/CEndBattleRequest.h"
#include "platform/core/Delegate.h"
#include "platform/scene/Time.h"
#include "run/CInitialPlayerInfo.h"
#include "run/CMinionInfo.h"
#include "run/CRandom.h"
#include "run/IRunHost.h"
#include "run/ScrapPlan.h"
#include <optional>

enum class EAbilityId : int32_t;
enum class EAiId : int32_t;
enum class EItemId : int32_t;

struct SXpChangeRecord {
    int level;
    int xp; // on this level
    // Part of the way to the next level, from 0 to 1: 30 of 120 gives 0.25. On reaching the
    // highest level it is 1.
    float xpPercentage;
};

// One entry per kind of ability, however many copies are held.
struct CActiveAbilityInfo {
    // Order in which the kinds were first gained, from 0.
    int sortOrder = 0;
    int count = 0;
    EAbilityId id = {};
};

// The state of a run: equipment, abilities, progress and position. The described fields are saved; everything else is
// computed from them.
class CPlayerInfo {
    DESCRIBED(CPlayerInfo)

public:
    // Bonuses bought from the coach.
    struct CAdditionalBonusValue {
        DESCRIBED(CAdditionalBonusValue)
        float damage = 0, attackSpeed = 0, health = 0;
    };

    CPlayerInfo();                                               // for loading a save
    explicit CPlayerInfo(const CInitialPlayerInfo& initialInfo); // before the battle has started
    // The host isn't owned and must outlive this object. It may be null: then perks are missing,
    // skill levels are 0 and the chapter comes from the loadout.
    CPlayerInfo(const CInitialPlayerInfo& initialInfo, IRunHost* host);

    // Loading
    bool RepairAfterLoad();         // false if the run can't be played
    void Resume(IRunHost& newHost); // computes everything that isn't saved
    // Both ways to start a battle call it before Recalculate, which reads the tables filled here.
    void Init();
    void OnLoadFromSave();
    void OnBeforeSave() {}

    // Abilities and stats
    void AddAbility(EAbilityId ability, bool loadedFromSave = false); // `loadedFromSave`: only counts it
    int GetActiveAbilitiesCount(EAbilityId ability) const;
    float AbilityBonus(EAbilityId ability) const; // of all copies
    // `initial` suppresses OnMaxHpChanged, as there is no earlier maximum to compare with.
    void Recalculate(bool initial);
    // Sets the health to the loadout's starting value, whatever it was before, so it suits the
    // start of a battle and not a resumed one.
    void RecalculateHealth();
    float GetSpecialBonuss(EItemSpecialBonus bonus, float standard) const;
    float GetBoosterValue(EBoosterEffectType type) const;
    bool HasMinions() const { return !Minions.IsEmpty(); }
    CMinionInfo* GetMinionInfo(EAiId id) { return Minions.Find(id); }
    // Without a host the level is 0, so bonuses from trained skills drop out of the sums.
    int GetSkillLevel(ESkillId skill) const { return host ? host->GetSkillLevel(skill) : 0; }
    bool HavePerk(EPerkId perk) const { return host && host->HavePerk(perk); }
    float MaxHealth() const;
    float Health() const { return health; }
    void SetHealth(float newHealth);
    // Takes effect at once through MaxHealth, without Recalculate and without OnMaxHpChanged.
    void AddMaxHealthBooster(float value) { maxHealthBoosterValue += value; }
    void AddAdditionalHealthBoost(float value);
    void AddAdditionalAttackSpeedBoost(float value);
    void AddAdditionalDamageBoost(float value);

    // Experience and rewards
    void AddXp(int amount);
    int GetMaxLevel() const;
    // Each new level adds a choice of abilities, which is pending until the player has chosen.
    void AddAbilityChoice() { owedGifts++; }
    // Stops at 0, so a surplus call can't swallow a choice that is gained later.
    void CompleteAbilityChoice() { owedGifts = std::max(owedGifts - 1, 0); }
    int PendingAbilityChoices() const { return owedGifts; }
    // `willBeSendToServer` picks the counter; listeners get the sum of both.
    void AddSoftCurrency(int coins, bool willBeSendToServer);
    int SoftCurrency() const { return softCurrencySyncable + softCurrencyNonSyncable; }
    void AddHardCurrency(int gems) { hardCurrency += gems; }
    void AddScrap(int amount) { scrap += amount; }
    int GetScrapRewardForRoom(int round) const;

    // Counters
    void IncreaseKills() { kills++; }
    void IncreaseBossKills() { bossKills++; }
    void IncreaseEnemyHits() { totalEnemyHits++; }
    void IncreaseRewardedsSeen() { rewardedsSeen++; }
    void IncreaseSuperItemUsesCount() { superItemUsesCount++; }
    void IncreaseDamageDone(float damage) { damageDone += damage; }
    void IncreaseHealthsHealed(float healed) { healthsHealed += healed; }
    void OnCoachAbilityBought() { coachAbilitiesBoughtCount++; }
    void OnReshuffleBought() { boughtReshuffles++; }
    void UseLevelUpReshuffle() { reshaffleLevelUpUsed++; }
    void SetLuckyWheelsSpun(int count) { luckyWheelsSpun = count; }
    void SetTakeDamage() { didTakeDamage = true; }
    // The constructor of a battle turns the second chance on. The flag is saved, so loading a run
    // doesn't give it back.
    void LastChancePerkUsed() { secondChanceActive = false; }

    // Revives, timers, super item
    void UseExtraLive();
    void UseRevive(bool revivedForHardCurrency);
    void SetSuperItemCooldown(float value); // 0 to 1; 1: ready
    void SetEventTimeLimitedTime(float seconds) { eventTimeLimitedTime = seconds; }
    void SetAbilityInExtraRoom(EAbilityId ability) { abilityInExtraRoom = ability; }

    // Magazines
    void DecreaseAmmo(EItemId weapon);
    int GetAmmo(EItemId weapon) const;
    int GetMaxAmmo(EItemId weapon) const;
    bool HaveAmmo(EItemId weapon) const;
    bool HaveFullAmmo(EItemId weapon) const;
    void ResetAmmo(EItemId weapon);
    float GetReloadDuration(EItemId weapon) const;
    float ReloadShare() const; // factor from equipment and champions

    // Position in the run
    void SetCurrentRound(int round);
    void SetCurrentRoomCompletedForSave(); // once per round
    void SetSavedRoomIndex(int index, bool isExtra);
    void SetSavedRoomInvalid() { isSavedRoomValid = false; }
    void SetLastRoomIndex(int index) { lastRoomIndex = index; }
    // Not saved: after loading it is empty until it is set again.
    void SetNextRoomIndex(std::optional<int> index) { nextRoomIndex = index; }
    std::optional<int> NextRoomIndex() const { return nextRoomIndex; }
    void SaveRandomUsesCount(ERandomType type);
    void AddDefeatedBoss(int hash) { generatedBosses.push_back(hash); }
    void ClearDefeatedBosses() { generatedBosses.clear(); }

    // The request that reports the end of the run. Empty while the run continues.
    const std::optional<CEndBattleRequest>& End() const { return end; }
    void SetEnd(std::optional<CEndBattleRequest> newEnd) { end = std::move(newEnd); }

    // Queries
    bool HasBegun() const { return startGameDateTimeInTicks != 0; }
    const CInitialPlayerInfo& Loadout() const { return initialPlayerInfo; }
    const CInitialPlayerInfo::SSuperItem& SuperItem() const { return initialPlayerInfo.superItem; }
    const std::vector<EEquipVisual>& EquipVisuals() const { return initialPlayerInfo.equipVisuals; }
    EChampionId ChampionId() const { return initialPlayerInfo.championId; }
    int HeroModeLevel() const { return initialPlayerInfo.heroModeLevel; }
    bool IsHeroMode() const { return HeroModeLevel() > 0; }
    int BattleRandomSeed() const { return initialPlayerInfo.serverSeed; }
    int BattleId() const { return initialPlayerInfo.battleId; }
    int ScrapBoost() const { return initialPlayerInfo.scrapBoost; }
    int GamesPlayedInChapter() const { return initialPlayerInfo.gamesPlayedInChapter; }
    int TotalGamesPlayed() const { return initialPlayerInfo.totalGamesPlayed; }
    EChapterId ChapterId() const { return initialPlayerInfo.chapter; }
    EArenaEvent ArenaEvent() const { return initialPlayerInfo.arenaEvent; }
    float BaseDamage() const { return initialPlayerInfo.damage.baseValue; }
    float BaseHealth() const { return initialPlayerInfo.health.baseValue; }
    float BaseFireRate() const { return initialPlayerInfo.attackSpeed.baseValue; }
    const std::vector<EAbilityId>& Abilities() const { return serializedAbilities; }
    const std::vector<SSerializedRandom>& Randoms() const { return randoms; }
    const std::vector<int>& DefeatedBosses() const { return generatedBosses; }
    TimePoint StartGameTime() const { return Time::FromTicks(startGameDateTimeInTicks); }
    EItemId CurrentWeapon() const { return currentWeapon; }
    int CurrentRound() const { return currentRound; }
    bool CurrentRoundCompleted() const { return currentRoundCompleted; }
    int SavedRoomIndex() const { return savedRoomIndex; }
    // The next room is already chosen, but the hero is still in this one.
    bool HasRoomAhead(int room) const { return currentRoundCompleted && !isExtraRoom && savedRoomIndex != room; }
    bool IsBehindBlueDoor() const { return isExtraRoom && !isSavedRoomValid; } // and the extra room is completed
    // The room in which a run resumes after a completed round. If the extra room behind the blue door isn't completed,
    // the hero starts in front of that door.
    int ResumedRoomIndex() const { return isExtraRoom && isSavedRoomValid ? lastRoomIndex : savedRoomIndex; }
    // The round counts as completed because a boss is dead or an encounter was met, but the room hasn't paid its
    // rewards yet.
    bool IsRoomRewardPending() const { return currentRoundCompleted && isSavedRoomValid && !isExtraRoom; }
    int CurrentLevel() const { return currentLevel; }
    int XpOnCurrentLevel() const { return xpOnCurrentLevel; }
    int SoftCurrencySyncable() const { return softCurrencySyncable; }
    int HardCurrency() const { return hardCurrency; }
    int Scrap() const { return scrap; }
    int ExtraLives() const { return extraLives; }
    int RevivesCount() const { return revivesCount; }
    bool RevivedForCurrency() const { return revivedForCurrency; }
    int Kills() const { return kills; }
    int BossKills() const { return bossKills; }
    int TotalEnemyHits() const { return totalEnemyHits; }
    int RewardedsSeen() const { return rewardedsSeen; }
    int SuperItemUsesCount() const { return superItemUsesCount; }
    float SuperItemCooldown() const { return superItemCooldown; }
    int CoachAbilitiesBoughtCount() const { return coachAbilitiesBoughtCount; }
    int BoughtReshuffles() const { return boughtReshuffles; }
    int ReshaffleLevelUpUsed() const { return reshaffleLevelUpUsed; }
    int LuckyWheelsSpun() const { return luckyWheelsSpun; }
    float DamageDone() const { return damageDone; }
    float HealthHealed() const { return healthsHealed; }
    bool DidTakeDamage() const { return didTakeDamage; }
    bool SecondChanceActive() const { return secondChanceActive; }
    bool HasBattlePass() const { return hasBattlePass; }
    float EventTimeLimitedTime() const { return eventTimeLimitedTime; }
    // The remaining time at the start of a run with a time limit, in seconds.
    float TimeLimitedStart() const { return isLoadedFromSave ? EventTimeLimitedTime() : 180; }
    EAbilityId AbilityInExtraRoom() const { return abilityInExtraRoom; }
    bool IsLoadedFromSave() const { return isLoadedFromSave; }
    void SetIsLoadedFromSave(bool state) { isLoadedFromSave = state; }

    // Recalculated after each change
    float MoveSpeed = 0;
    float FireRate = 0; // seconds between shots
    // Factor on the base time, before the coach's bonus and the lower bound of FireRate.
    float FireRateMod = 0;
    float DodgeChance = 0;
    float Damage = 0;
    float CriticalChance = 0;
    // Factor on a weapon's reload time, at least 0.2; smaller is faster.
    float ReloadSpeedModificator = 0;
    // Counts per kind, which AddAbility keeps in step with serializedAbilities.
    OrderedMap<EAbilityId, CActiveAbilityInfo> ActiveAbilities;
    // Rebuilt from the loadout's minions by Init; Recalculate overwrites their stats, so direct
    // changes to these don't last.
    OrderedMap<EAiId, CMinionInfo> Minions;

    Listeners<SXpChangeRecord> OnXpChanged;
    Listeners<int> OnSoftCurrencyChanged;
    // Called when the new level and its pending choice are counted, but before the remaining
    // experience is added.
    Listeners<int> OnLevelUp;
    Listeners<float> OnSuperItemCooldownChanged;
    Listeners<int, int> OnMaxHpChanged; // the new maximum, the change
    // Called after the stats are recalculated, and not for abilities restored from a save.
    Listeners<EAbilityId> OnNewAbility;

private:
    // `rooms` is the number of rooms of the mode: with 20, the current round is kept between -1
    // and 19.
    void ClampLoadedValues(int rooms);
    void RecalculateMaxHealth(bool initial);
    void GenerateScrapRewards(EChapterId chapter, EArenaEvent arenaEvent);
    CInventoryPlayerWeapon* FindWeapon(EItemId weapon);
    const CInventoryPlayerWeapon* FindWeapon(EItemId weapon) const;
    bool IsChargeable() const;
    float CountOf(EAbilityId ability) const { return static_cast<float>(GetActiveAbilitiesCount(ability)); }

    // Not owned. Null until a battle starts or resumes, so its uses check for null.
    IRunHost* host = nullptr;
    // Without the booster and the rule of SuddenDeath, both of which MaxHealth applies.
    float _maxHealth = 0;
    std::optional<int> nextRoomIndex;
    bool isLoadedFromSave = false;
    OrderedMap<EItemSpecialBonus, float> specialBonussesDb;
    int abilitySortOrder = 0;

    // Saved, in this order. No other fields may follow. Integers are never below 0, except currentRound.
    CInitialPlayerInfo initialPlayerInfo;
    // Starts as a copy of the loadout's weapons. Rounds are used up here, while the loadout keeps
    // the initial ones.
    std::vector<CInventoryPlayerWeapon> weapons;
    // One entry per copy gained, in order, so duplicates are expected. Init replays the list to
    // get the counts and the sort order.
    std::vector<EAbilityId> serializedAbilities;
    // Lowered by one on loading an unfinished round, hence -1 for a run that stopped in round 0.
    int currentRound = 0;
    int savedRoomIndex = 0;
    // Set together with the index and cleared by SetSavedRoomInvalid. For an extra room, true
    // means that it isn't completed yet.
    bool isSavedRoomValid = false;
    bool isExtraRoom = false;
    // Cleared by SetCurrentRound. If it is still false on loading, the round is repeated.
    bool currentRoundCompleted = false;
    bool hasBattlePass = false;
    int currentLevel = 1;
    int xpOnCurrentLevel = 0;
    int softCurrencySyncable = 0;
    int softCurrencyNonSyncable = 0;
    int hardCurrency = 0;
    int extraLives = 0;
    int revivesCount = 0;
    int kills = 0;
    int bossKills = 0;
    int rewardedsSeen = 0;
    int totalEnemyHits = 0;
    float superItemCooldown = 0;
    float maxHealthBoosterValue = 0;
    float damageDone = 0;
    float healthsHealed = 0;
    int64_t startGameDateTimeInTicks = 0;
    int64_t endGameDateTimeInTicks = 0;
    float eventTimeLimitedTime = 0;
    int scrap = 0;
    int coachAbilitiesBoughtCount = 0;
    int boughtReshuffles = 0;
    int superItemUsesCount = 0;
    EAbilityId abilityInExtraRoom = {};
    float health = 0;
    // At most one entry per type, as long as SaveRandomUsesCount does the writing.
    std::vector<SSerializedRandom> randoms;
    EItemId currentWeapon = {};
    bool revivedForCurrency = false;
    bool didTakeDamage = false;
    int reshaffleLevelUpUsed = 0;
    // The host's room data from the moment the round was completed, handed back to the host on
    // loading.
    std::vector<std::string> rommsData;
    // Where a run resumes if the extra room isn't completed: with 4 here and 9 in savedRoomIndex
    // it resumes in 4, and after completion in 9.
    int lastRoomIndex = 0;
    std::vector<int> generatedBosses;
    std::vector<SRoomScrapReward> scrapRewards;
    std::vector<SIngameBoosterValue> boosters;
    // Sums of the purchases. Damage is added before the multiplication, attack speed and health
    // after it.
    CAdditionalBonusValue additionalBonus;
    bool secondChanceActive = false;
    // Saved, so a choice that was open when the game ended is still owed after loading.
    int owedGifts = 0;
    int luckyWheelsSpun = 0;
    std::optional<CEndBattleRequest> end;
};
