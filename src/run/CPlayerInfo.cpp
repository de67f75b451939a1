/*
 * Builds a run from a loadout or a save and derives its stats from the abilities, bonuses and
 * perks gained so far. A new battle goes through the constructor with a host, a loaded one through
 * Resume, and both use Init to rebuild the tables that aren't saved. New abilities and coach
 * bonuses trigger Recalculate, which starts from the loadout again instead of adjusting the old
 * results, so repeated calls don't pile up bonuses. Listeners hear about experience, coins and
 * maximum health, while the host heals the player and keeps the rooms.
 */
#include "run/CPlayerInfo.h"
#include "data/CConfigAbilities.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticRewards.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemWeapon.h"

DESCRIBE(CPlayerInfo::CAdditionalBonusValue)
    FIELDS(damage, attackSpeed, health)
END

DESCRIBE(CPlayerInfo)
    FIELDS(initialPlayerInfo, weapons, serializedAbilities, currentRound, savedRoomIndex, isSavedRoomValid, isExtraRoom,
           currentRoundCompleted, hasBattlePass, currentLevel, xpOnCurrentLevel, softCurrencySyncable,
           softCurrencyNonSyncable, hardCurrency, extraLives, revivesCount, kills, bossKills, rewardedsSeen,
           totalEnemyHits, superItemCooldown, maxHealthBoosterValue, damageDone, healthsHealed,
           startGameDateTimeInTicks, endGameDateTimeInTicks, eventTimeLimitedTime, scrap, coachAbilitiesBoughtCount,
           boughtReshuffles, superItemUsesCount, abilityInExtraRoom, health, randoms, currentWeapon, revivedForCurrency,
           didTakeDamage, reshaffleLevelUpUsed, rommsData, lastRoomIndex, generatedBosses, scrapRewards, boosters,
           additionalBonus, secondChanceActive, owedGifts, luckyWheelsSpun, end)
END

CPlayerInfo::CPlayerInfo() { serializedAbilities.reserve(20); }

// For a run without a battle: no host is set, the stats aren't computed and the start time stays
// 0, so HasBegun is false.
CPlayerInfo::CPlayerInfo(const CInitialPlayerInfo& initialInfo) : CPlayerInfo() {
    initialPlayerInfo = initialInfo;
    serializedAbilities = initialInfo.abilities;
    weapons = initialInfo.weapons;
    currentWeapon = weapons.empty() ? EItemId::None : weapons.front().WeaponId();
}

// The steps build on each other: the host supplies perks and skill levels, Init fills abilities,
// minions and item bonuses, and GenerateScrapRewards and Recalculate read them. RecalculateHealth
// comes last because SetHealth cuts the value at the maximum that Recalculate has just set.
CPlayerInfo::CPlayerInfo(const CInitialPlayerInfo& initialInfo, IRunHost* host) : CPlayerInfo(initialInfo) {
    this->host = host;
    CRandom::Init();
    Init();
    startGameDateTimeInTicks = Time::Ticks(Time::UtcNow());
    hasBattlePass = initialInfo.hasBattlePass;
    extraLives = initialInfo.extraLives;
    boosters = initialInfo.boosters;
    revivesCount = 1;
    secondChanceActive = true;
    superItemCooldown = 1;
    SaveRandomUsesCount(ERandomType::Ability); // if the game ends during the first offer, it must be the same again
    GenerateScrapRewards(host ? host->ChapterId() : initialInfo.chapter, initialInfo.arenaEvent);
    Recalculate(true);
    RecalculateHealth();
}

// A valid JSON text may still contain an unusable run, for instance without weapon or chapter.
bool CPlayerInfo::RepairAfterLoad() {
    // An id counts as known if its enum has a name for the number, which catches numbers that no
    // enumerator covers.
    auto isKnown = [](auto id) { return EnumOf<decltype(id)>().HasName(static_cast<int64_t>(id)); };
    auto areKnown = [&](auto& list, auto idOf) {
        return std::ranges::all_of(list, [&](auto& one) { return isKnown(std::invoke(idOf, one)); });
    };
    // Both lookups may yield null; `mode` is dereferenced only after the check below.
    auto* chapter = CConfigGameValues::chapters()[ChapterId()];
    auto* mode = chapter ? (*chapter)[ArenaEvent()] : nullptr;
    // The current weapon must be one of the carried ones, or the magazine queries would find
    // nothing. A failed check returns before a value is changed.
    if (initialPlayerInfo.weapons.empty() || !FindWeapon(currentWeapon) || !mode || !isKnown(SuperItem().id) ||
        !isKnown(ChampionId()) || !areKnown(serializedAbilities, std::identity()) ||
        !areKnown(weapons, &CInventoryPlayerWeapon::WeaponId) || !areKnown(EquipVisuals(), std::identity()) ||
        !areKnown(initialPlayerInfo.minions, &CInitialMinionInfo::id))
        return false;
    ClampLoadedValues(mode->roomsCount);
    return true;
}

// Limits the values to what is possible in a run.
void CPlayerInfo::ClampLoadedValues(int rooms) {
    constexpr int maxLevel = 11, maxMagazine = 1000;
    constexpr size_t maxAbilities = 1000;
    constexpr float healthLimit = 1e9f;
    // Taken before the loop, which raises negative integers to 0 and would lose the -1.
    const int round = std::clamp(currentRound, -1, rooms - 1); // -1: before the first
    // Walks the described fields, so a new saved int is covered without a line here. Only direct
    // int fields match; values inside the loadout and the lists need their own limits below.
    for (const Field& field : TypeOf<CPlayerInfo>().fields)
        if (field.type == &ValueOf<int>::value) {
            int& number = *static_cast<int*>(field.In(this));
            number = std::max(number, 0);
        }
    currentRound = round;
    initialPlayerInfo.heroModeLevel = std::max(initialPlayerInfo.heroModeLevel, 0);
    currentLevel = std::clamp(currentLevel, 1, maxLevel);
    owedGifts = std::clamp(owedGifts, 0, currentLevel);
    // The real maximum isn't known yet, because Resume computes it later, so this is a coarse
    // bound.
    health = std::clamp(health, 0.0f, healthLimit);
    // Cuts from the end, so the abilities gained first are kept.
    serializedAbilities.resize(std::min(serializedAbilities.size(), maxAbilities));
    for (CInventoryPlayerWeapon& held : weapons)
        held.Limit(maxMagazine);
    for (SSerializedRandom& one : randoms)
        one.usesCount = std::clamp(one.usesCount, 0, CRandom::maxUses);
}

// The order matters: each step uses the results of the previous ones.
void CPlayerInfo::Resume(IRunHost& newHost) {
    isLoadedFromSave = true;
    host = &newHost;
    CRandom::Init(randoms);
    Init();
    OnLoadFromSave();
    // `true` keeps OnMaxHpChanged silent. The saved health stays, unlike in a new battle, where
    // RecalculateHealth follows.
    Recalculate(true);
}

// Meant to run once per object: ActiveAbilities isn't cleared here, so a second call would count
// each ability again.
void CPlayerInfo::Init() {
    for (const CInitialMinionInfo& minion : initialPlayerInfo.minions)
        Minions.Set(minion.id, CMinionInfo(minion));
    specialBonussesDb.Clear();
    for (const CInitialItemBonus& bonus : initialPlayerInfo.itemBonuses)
        specialBonussesDb.Set(bonus.type, bonus.value);
    // With `true` the abilities are just counted. Otherwise AddAbility would append to the very
    // list that is read here and grant extra lives again.
    for (size_t i = 0, count = serializedAbilities.size(); i < count; i++)
        AddAbility(serializedAbilities[i], true);
}

void CPlayerInfo::OnLoadFromSave() {
    isLoadedFromSave = true;
    if (!currentRoundCompleted)
        currentRound--; // this round is repeated
    if (host && !rommsData.empty())
        host->SetRoomsSaveData(rommsData);
}

// --- Abilities and stats ----------------------------------------------------------------------------------------

void CPlayerInfo::AddAbility(EAbilityId ability, bool loadedFromSave) {
    // Copies share one entry, and a new kind gets the next sort order. Since the saved list is
    // replayed in the order gained, a resumed run gets the same sorting.
    if (CActiveAbilityInfo* known = ActiveAbilities.Find(ability))
        known->count++;
    else
        ActiveAbilities.Add(ability, {abilitySortOrder++, 1, ability});
    if (loadedFromSave)
        return;
    if (ability == EAbilityId::ExtraLive)
        extraLives++;
    // The heal is a share of the base health, not of the current maximum, rounded down: a share of
    // 0.25 and a base of 610 give 152.
    if (ability == EAbilityId::Health && host)
        host->HealPlayer(Floor(CConfigAbilities::BANDAGES_HEAL_AMOUNT * BaseHealth()));
    serializedAbilities.push_back(ability);
    // Comes before the listeners and the host are told, so that they read the new stats.
    Recalculate(false);
    OnNewAbility(ability);
    // The saved count moves on together with the new ability; a run that ends before this point
    // still has the old one.
    SaveRandomUsesCount(ERandomType::Ability);
    if (host)
        host->OnAbilityAdded(ability);
}

int CPlayerInfo::GetActiveAbilitiesCount(EAbilityId ability) const {
    const CActiveAbilityInfo* known = ActiveAbilities.Find(ability);
    return known ? known->count : 0;
}

// Adds the item bonus to `standard`, which is also the result without such a bonus. Pass 1 for a
// factor and 0 for a plain share: a bonus of 0.25 gives 1.25 or 0.25.
float CPlayerInfo::GetSpecialBonuss(EItemSpecialBonus bonus, float standard) const {
    const float* value = specialBonussesDb.Find(bonus);
    return (value ? *value : 0) + standard;
}

float CPlayerInfo::GetBoosterValue(EBoosterEffectType type) const {
    const SIngameBoosterValue* booster = FindIn(boosters, type, &SIngameBoosterValue::id);
    return booster ? booster->value : 0;
}

// Copies add up and don't compound: a share of 0.1 with 3 copies gives 0.3.
float CPlayerInfo::AbilityBonus(EAbilityId ability) const {
    return CConfigAbilities::Share(ability) * CountOf(ability);
}

void CPlayerInfo::Recalculate(bool initial) {
    const CInitialPlayerInfo& base = initialPlayerInfo;
    RecalculateMaxHealth(initial);

    // FireRate is a time, so boosts are subtracted and the cost of Multishot is added. With
    // modificator 1, one Multishot and a boost of 0.1 the factor is 1.075; a base of 0.8 seconds
    // becomes 0.86.
    FireRateMod = base.attackSpeed.modificator - AbilityBonus(EAbilityId::AttackSpeedBoost) -
                  AbilityBonus(EAbilityId::AttackSpeedBoostMinor) + 0.175f * CountOf(EAbilityId::Multishot);
    FireRate = std::max(base.attackSpeed.baseValue * FireRateMod + additionalBonus.attackSpeed, 0.1f);
    CriticalChance = std::max(
        base.critChance + AbilityBonus(EAbilityId::CriticalBoost) + AbilityBonus(EAbilityId::CriticalBoostMinor), 0.0f);
    // The coach's bonus raises the base and is therefore multiplied too: base 100, bonus 20,
    // modificator 1 and one Multishot give 120 * 0.825 = 99.
    Damage = std::max((base.damage.baseValue + additionalBonus.damage) *
                          (base.damage.modificator + AbilityBonus(EAbilityId::DamageBoost) +
                           AbilityBonus(EAbilityId::DamageBoostMinor) - 0.175f * CountOf(EAbilityId::Multishot) -
                           0.2f * CountOf(EAbilityId::FrontBulletPlusOne)),
                      1.0f);
    MoveSpeed = std::max(base.moveSpeed.baseValue *
                             (base.moveSpeed.modificator + AbilityBonus(EAbilityId::SpeedPlayerBoost) +
                              (HavePerk(EPerkId::Marathon) ? CConfigGameValues::perks().Share(EPerkId::Marathon) : 0)),
                         0.1f);
    DodgeChance = std::min(
        base.dodgeChance + AbilityBonus(EAbilityId::DodgeBoost) + AbilityBonus(EAbilityId::DodgeBoostMinor), 0.8f);
    // Minions read abilities, perks and skill levels from the run, so they must follow each change
    // too.
    for (auto& [id, minion] : Minions)
        minion.Recalculate(*this);
    // A factor on the reload time: boosts of 0.3 in total give 0.7, and it never falls below 0.2.
    ReloadSpeedModificator = std::max(
        1 - AbilityBonus(EAbilityId::ReloadSpeedBoostMinor) - AbilityBonus(EAbilityId::ReloadSpeedBoost), 0.2f);
}

void CPlayerInfo::RecalculateMaxHealth(bool initial) {
    // Must be read before _maxHealth is overwritten, or the change reported below would be lost.
    int old = Truncate(MaxHealth());
    const SPlayerBaseValue& base = initialPlayerInfo.health;
    // The coach's health is added after the multiplication, unlike the damage bonus: base 600,
    // modificator 1, a HealthMax bonus of 0.25 and 50 from the coach give 800.
    float full = base.baseValue * (base.modificator + AbilityBonus(EAbilityId::HealthMax)) + additionalBonus.health;
    _maxHealth = static_cast<float>(Truncate(std::max(full, 1.0f)));
    float now = MaxHealth();
    if (!initial && std::abs(now - static_cast<float>(old)) > 0.01f)
        OnMaxHpChanged(Truncate(now), Truncate(now - static_cast<float>(old)));
}

// The booster is added on reading, so it counts at once without Recalculate. In SuddenDeath the
// maximum is 1 whatever else is held.
float CPlayerInfo::MaxHealth() const {
    return ArenaEvent() == EArenaEvent::SuddenDeath ? 1 : _maxHealth + maxHealthBoosterValue;
}
// Negative values become 0 and high ones are cut at the maximum, so Recalculate must have run
// before.
void CPlayerInfo::SetHealth(float newHealth) { health = newHealth < 0 ? 0 : std::min(newHealth, MaxHealth()); }
void CPlayerInfo::RecalculateHealth() { SetHealth(initialPlayerInfo.health.CombinedValue()); }

void CPlayerInfo::AddAdditionalHealthBoost(float value) {
    additionalBonus.health += value;
    Recalculate(false);
}
// The value is added to the seconds between shots, so a negative one makes the hero fire faster.
void CPlayerInfo::AddAdditionalAttackSpeedBoost(float value) {
    additionalBonus.attackSpeed += value;
    Recalculate(false);
}
void CPlayerInfo::AddAdditionalDamageBoost(float value) {
    additionalBonus.damage += value;
    Recalculate(false);
}

// --- Experience and rewards ----------------------------------------------------------------------------------------

int CPlayerInfo::GetMaxLevel() const {
    constexpr EPerkId more = EPerkId::MaximalPlayerInGameLevel;
    return HavePerk(more) ? CConfigGameValues::perks()[more].Value : 10;
}

// Each recursive call gains one level at most. With 100 needed for level 2, 150 for level 3 and no
// MoreXp, a gain of 180 at level 1 leads to level 2 with 80 left.
void CPlayerInfo::AddXp(int amount) {
    int max = GetMaxLevel();
    if (currentLevel >= max)
        return;
    int need = CConfigStaticChapter::GetXpNeededForLevel(currentLevel + 1, max);
    int xp = xpOnCurrentLevel + Floor((1 + AbilityBonus(EAbilityId::MoreXp)) * static_cast<float>(amount));
    if (xp >= need) {
        currentLevel++;
        AddAbilityChoice();
        // Must be 0 before the recursive call, which adds xpOnCurrentLevel to its amount.
        xpOnCurrentLevel = 0;
        xp -= need;
        OnLevelUp(currentLevel);
        AddXp(xp); // the overflow counts like a new gain
        // Below the highest level the inner call has already stored the rest and told the
        // listeners.
        if (currentLevel < max)
            return;
        xp = need; // at the highest level the bar stays full
    }
    xpOnCurrentLevel = std::min(xp, need);
    // Avoids a division by zero; a level that needs nothing counts as full.
    float share = need > 0 ? Clamp01(static_cast<float>(xpOnCurrentLevel) / static_cast<float>(need)) : 1;
    OnXpChanged({currentLevel, xpOnCurrentLevel, share});
}

void CPlayerInfo::AddSoftCurrency(int coins, bool willBeSendToServer) {
    (willBeSendToServer ? softCurrencySyncable : softCurrencyNonSyncable) += coins;
    OnSoftCurrencyChanged(SoftCurrency());
}

// Plans the scrap of the whole run at its start. The plan is saved, so a resumed run keeps its
// amounts; for an unknown chapter or mode it stays empty and GetScrapRewardForRoom returns 0.
void CPlayerInfo::GenerateScrapRewards(EChapterId chapter, EArenaEvent arenaEvent) {
    auto* data = CConfigGameValues::chapters()[chapter];
    auto* mode = data ? (*data)[arenaEvent] : nullptr;
    if (!mode)
        return;
    std::vector<int> plain;
    // Rounds count from 1 here. Trap and fight rooms are collected as plain ones, while the boss
    // rooms come from the mode's own list.
    for (int round = 1; round <= mode->roomsCount; round++) {
        ERoomType type = data->GetRoomTypeAt(round, BattleRandomSeed(), chapter, arenaEvent).roomType;
        if (type == ERoomType::Trap || type == ERoomType::Fight)
            plain.push_back(round);
    }
    // Outside the tutorial the item bonus scales the drawn reward, rounded down: 50 with a bonus
    // of 0.25 gives 62. The tutorial uses the crate cost of the first chapter as its total.
    int total = chapter == EChapterId::Tutorial
                    ? CConfigGameValues::rewards().GetLootCrateScrapCost(EChapterId::Chapter1)
                    : Floor(GetSpecialBonuss(EItemSpecialBonus::ScrapBoost, 1) *
                            static_cast<float>(mode->scrapReward.GetRandomValue()));
    scrapRewards = PlanScrap(total, plain, mode->bossRooms);
}

int CPlayerInfo::GetScrapRewardForRoom(int round) const {
    const SRoomScrapReward* reward = FindIn(scrapRewards, round, &SRoomScrapReward::roomId);
    return reward ? reward->scrapReward : 0;
}

// --- Revives, magazines, position ----------------------------------------------------------------------------------

void CPlayerInfo::UseExtraLive() {
    extraLives--;
    if (host)
        host->OnExtraLiveUsed();
    Recalculate(false);
}

void CPlayerInfo::UseRevive(bool revivedForHardCurrency) {
    // Once a revive was paid for, the flag stays set even if a later one is free.
    revivedForCurrency |= revivedForHardCurrency;
    revivesCount--;
    Recalculate(false);
}

void CPlayerInfo::SetSuperItemCooldown(float value) {
    superItemCooldown = Clamp01(value);
    OnSuperItemCooldownChanged(value);
}

CInventoryPlayerWeapon* CPlayerInfo::FindWeapon(EItemId weapon) {
    return FindIn(weapons, weapon, &CInventoryPlayerWeapon::WeaponId);
}
const CInventoryPlayerWeapon* CPlayerInfo::FindWeapon(EItemId weapon) const {
    return const_cast<CPlayerInfo*>(this)->FindWeapon(weapon);
}

// Without a config the weapon counts as not chargeable, so its rounds are counted.
bool CPlayerInfo::IsChargeable() const {
    const CConfigItemWeapon* config = CResources::GetWeaponConfig(currentWeapon);
    return config && config->weaponType == EPlayerWeaponType::Chargeable;
}

void CPlayerInfo::DecreaseAmmo(EItemId weapon) {
    if (auto* held = FindWeapon(weapon); held && !IsChargeable())
        held->DecreaseAmmo();
}
int CPlayerInfo::GetAmmo(EItemId weapon) const {
    auto* held = FindWeapon(weapon);
    return held ? held->AmmoInWeapon() : 0;
}
// Extra rounds come on top of the stored magazine size and don't change it: size 6 with two
// AmmoPlusOne and the perk gives 9.
int CPlayerInfo::GetMaxAmmo(EItemId weapon) const {
    auto* held = FindWeapon(weapon);
    return held ? held->MagazineSize() + GetActiveAbilitiesCount(EAbilityId::AmmoPlusOne) +
                      (HavePerk(EPerkId::NotEnoughBullets) ? 1 : 0)
                : 0;
}
bool CPlayerInfo::HaveAmmo(EItemId weapon) const { return IsChargeable() || GetAmmo(weapon) > 0; }
bool CPlayerInfo::HaveFullAmmo(EItemId weapon) const { return IsChargeable() || GetAmmo(weapon) == GetMaxAmmo(weapon); }
void CPlayerInfo::ResetAmmo(EItemId weapon) {
    if (auto* held = FindWeapon(weapon))
        held->SetAmmoInWeapon(GetMaxAmmo(weapon));
}
// Includes the boosts from abilities but not ReloadShare: 2 seconds and a modificator of 0.75 give
// 1.5.
float CPlayerInfo::GetReloadDuration(EItemId weapon) const {
    auto* held = FindWeapon(weapon);
    return held ? held->ReloadDuration() * ReloadSpeedModificator : 0;
}

// An item bonus of 0.3 leaves 0.7 of the time; a bonus above 1 gives 0, not a negative factor.
float CPlayerInfo::ReloadShare() const {
    return std::max(1 - GetSpecialBonuss(EItemSpecialBonus::WeaponReloadTime, 0), 0.0f);
}

void CPlayerInfo::SetCurrentRound(int round) {
    currentRound = round;
    currentRoundCompleted = false;
}

// The first call in a round takes the room data from the host; later ones return early and leave
// it as it was, until SetCurrentRound clears the flag.
void CPlayerInfo::SetCurrentRoomCompletedForSave() {
    if (currentRoundCompleted)
        return;
    currentRoundCompleted = true;
    if (host)
        rommsData = host->GetRoomsSaveData();
}

void CPlayerInfo::SetSavedRoomIndex(int index, bool isExtra) {
    savedRoomIndex = index;
    isExtraRoom = isExtra;
    isSavedRoomValid = true;
}

// Keeps one entry per type: a known one is replaced, a new one appended.
void CPlayerInfo::SaveRandomUsesCount(ERandomType type) {
    SSerializedRandom now = CRandom::GetRandomSerialized(type);
    for (SSerializedRandom& known : randoms)
        if (known.type == type) {
            known = now;
            return;
        }
    randoms.push_back(now);
}
