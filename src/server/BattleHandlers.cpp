// The start and the end of a run, and purchases during it.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CSubtractiveRandom.h"
#include "data/SpecialBonuses.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EItemId.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CNewChapterSeenRequest.h"
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "platform/maths/Maths.h"
#include "server/Periods.h"
#include "server/Quests.h"
#include "server/Rivals.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

// --- Starting a battle -----------------------------------------------------------------------------------------------

// Never 0, and never used twice, even if an older database is restored.
static int NewBattleId(CAccount& account, int64_t now) {
    // Seconds are counted from this moment instead of 1970, which keeps them smaller for the
    // conversion to int.
    constexpr int64_t firstYear = 1'577'836'800;
    CAccount::Add(account.lastBattleId, 1);
    // Takes the larger of the previous id plus 1 and the elapsed seconds. After id 100, a start at
    // second 5000 gets 5000, and another one in the same second gets 5001. A restored database has
    // an older id, but the clock has moved past it.
    account.lastBattleId = std::max(account.lastBattleId, static_cast<int>(now - firstYear));
    return account.lastBattleId;
}

static float GetBooster(const CAccount& account, EBoosterEffectType effect, int64_t now) {
    std::vector<EBoosterId> running;
    // A booster that expires exactly now no longer counts.
    for (const CTransportBooster& own : account.info.boosters->boosters)
        if (own.expirationTime > now)
            running.push_back(own.boosterId);
    return CAccountRules::GetBoosterShare(effect, account.info.battlePass->purchasedBattlePassesCount, running);
}

static float GetSilverBoost(const CAccount& account, const std::vector<CTransportUsedEquipment>& usedItems) {
    std::vector<SOwnedChampion> champions;
    for (const STransportChampion& own : account.info.champions)
        champions.push_back({own.id, own.level});
    std::vector<EItemId> equipped;
    // Only these slots are searched in the request, and each contributes at most one item.
    for (EEquipmentSlotId slot : {EEquipmentSlotId::Torso, EEquipmentSlotId::Legs, EEquipmentSlotId::Boots,
                                  EEquipmentSlotId::Belt1, EEquipmentSlotId::Belt2}) {
        auto* used = FindIn(usedItems, slot, &CTransportUsedEquipment::slot);
        // The list comes from the game, so an item counts only if the account can hold it in this
        // slot.
        if (used && account.CanHold(slot, used->item))
            equipped.push_back(used->item);
    }
    auto bonuses = GetSpecialBonuses(account.info.selectedChampion, champions, equipped);
    const float* silver = bonuses.Find(EItemSpecialBonus::SilverBoost);
    // Turns the bonus into a factor: no bonus gives 1, and a bonus of 0.2 gives 1.2.
    return (silver ? *silver : 0) + 1;
}

// Uses one of today's attempts. Arena battles take place in the highest chapter of the league.
static bool EnterEvent(CAccount& account, const CStartBattleRequest& request) {
    const EChapterId highest = account.info.playerProgress.maxUnlockedChapter;
    // Finds nothing if the event isn't among today's, for instance after the daily change.
    auto* open = FindIn(account.arena.events, request.arenaEvent, &CTransportArenaEvent::arenaEvent);
    if (!open || open->attempts <= 0)
        return false;
    const auto& arena = CConfigGameValues::arena();
    // Tested before the attempt is taken, so a wrong chapter doesn't use one.
    if (request.chapter != arena.GetMaxLeagueChapter(arena.GetLeagueByChapter(highest), highest))
        return false;
    open->attempts--;
    return true;
}

// Refunds what the start has cost: energy, and in the arena an attempt. With times = -1 it is charged again.
static void Refund(CAccount& account, const COpenBattle& battle, int times) {
    // The battle stores the energy it really cost, which is 0 if energy was free at its start. The
    // attempt goes to today's entry for the event, and the clamp keeps it within 0 and the daily
    // maximum even if the list was renewed since.
    CAccount::Add(account.info.energy, times * battle.energy);
    for (CTransportArenaEvent& today : account.arena.events)
        if (today.arenaEvent == battle.arenaEvent)
            today.attempts = std::clamp(today.attempts + times, 0,
                                        CConfigGameValues::arena().GetEvent(today.arenaEvent).maxEventsPerDay);
}

void Server::SettleBattle(CAccount& account, int battle, bool isConfirmed) {
    // The order matters: the mark is cleared only for the battle with this id, and on the first
    // call whether confirmed or not. Later calls find it cleared, so the cost is refunded at most
    // once.
    if (!account.battle || account.battle->id != battle || !std::exchange(account.battle->isUnheard, false) ||
        isConfirmed)
        return;
    Refund(account, *account.battle, 1);
    // Remembers the refund. If the battle is ended after all, Close charges its cost again.
    account.battle->isUnpaid = true;
}

// The battle may have been started on another device and end there later.
static void KeepOpen(CAccount& account) {
    constexpr size_t maxCount = 3;
    if (!account.battle)
        return;
    // The exchange empties the current battle, so that it is never in both places.
    account.otherBattles.push_back(*std::exchange(account.battle, {}));
    // A fourth battle pushes out the oldest, which stands first in the list.
    if (account.otherBattles.size() > maxCount)
        account.otherBattles.erase(account.otherBattles.begin());
}

static Response StartBattle(CAccount& account, const CStartBattleRequest& request, SHitContext& context) {
    if (account.battle) // the game starts a new battle, so it doesn't know of this one
        SettleBattle(account, account.battle->id, false);
    const bool isStandard = request.arenaEvent == EArenaEvent::Standard;
    const auto* event = CConfigGameValues::arena().arenaEvents.Find(request.arenaEvent);
    const auto* chapter = CConfigGameValues::chapters()[request.chapter];
    // HasReached comes before the chapter is dereferenced. EnterEvent comes last, because it takes
    // an attempt and must not run if another condition already refuses. Hero mode exists only for
    // standard battles.
    if (!account.HasReached(request.chapter) || !(*chapter)[request.arenaEvent] || (request.isHero && !isStandard) ||
        !(isStandard || (event && EnterEvent(account, request))))
        return Refuse();

    CTransportUserInfo& info = account.info;
    int price = 0;
    // While energy is free the price stays 0, and the stored battle then refunds 0 too.
    if (info.energyIsFreeUntilTime <= context.now) {
        using Basics = CConfigStaticBasicValues;
        price = !isStandard      ? event->costEnergy
                : request.isHero ? Basics::ENERGY_COST_PER_GAME_IN_HERO_MODE
                                 : Basics::costEnergyPerGame;
        if (info.energy < price)
            return Refuse();
        info.energy -= price;
    }

    // Runs after the last refusal, so a refused start leaves the open battle where it was. It must
    // precede the assignment, which would overwrite that battle.
    KeepOpen(account);
    // Keeps the champion, the boosts and the boosters as they are now. EndBattle pays with these
    // values, so a booster that expires during the run still counts, and one bought during it
    // doesn't. The battle stays unheard until SettleBattle is called for it.
    account.battle = COpenBattle{
        .id = NewBattleId(account, context.now),
        .seed = context.random.Next(),
        .chapter = request.chapter,
        .arenaEvent = request.arenaEvent,
        .isHero = request.isHero,
        .champion = info.selectedChampion,
        .silverBoost = GetSilverBoost(account, request.usedItems),
        .silverBooster = GetBooster(account, EBoosterEffectType::SoftCurrencyBonus, context.now),
        .scrapBooster = GetBooster(account, EBoosterEffectType::ScrapBonus, context.now),
        .xpBooster = GetBooster(account, EBoosterEffectType::XpBonus, context.now),
        .scrapBoost = info.scrapBoost,
        .energy = price,
        .isUnheard = true,
    };
    auto response = std::make_unique<CStartBattleResponse>();
    response->battleId = account.battle->id;
    response->battleSeed = account.battle->seed;
    response->churnPredictionState = info.churnPredictionState;
    return response;
}

// --- Ending a battle -------------------------------------------------------------------------------------------------

static void Close(CAccount& account, const COpenBattle& battle, int64_t now) {
    // This battle was refunded because its start seemed lost, but it was played, so the cost is
    // taken again.
    if (battle.isUnpaid)
        Refund(account, battle, -1);
    account.lastBattleEnd = now;
    // The battle can be the current one or one of the others. Callers must pass a copy, because
    // the stored one is destroyed here while its id is still needed below.
    if (account.battle && account.battle->id == battle.id)
        account.battle.reset();
    std::erase_if(account.otherBattles, [id = battle.id](const COpenBattle& one) { return one.id == id; });
}

static void Charge(CAccount& account, const CTransportIngamePurchases& purchases, CTransportAnalyticsData& changes) {
    using Rules = CAccountRules;
    // A charge is a negative change, booked under its own source for the analytics.
    auto pay = [&](int64_t gold, Source source) { account.Change(ECurrencyType::Gold, -gold, source, changes); };
    // A negative count becomes 0, since it would otherwise add gold. The price is 64 bits wide, so
    // a large count doesn't overflow the product.
    auto times = [](int64_t price, int count) { return price * std::max(count, 0); };
    pay(purchases.revivedForCurrency ? Rules::revivePrice : 0, Source::IngameRevive);
    pay(times(Rules::coachPrice, purchases.boughtAbilitesFromCoach), Source::IngameCoach);
    pay(times(Rules::reshufflePrice, purchases.boughtReshuffles), Source::IngameLevelUpReshuffle);
}

static int64_t Boosted(int64_t amount, float share) { return amount + CBattleIncome::GetBonus(amount, share); }

static int64_t CoinsOfRooms(const CAccount& account, const COpenBattle& battle, int rooms) {
    const auto& chapter = *CConfigGameValues::chapters()[battle.chapter];
    int64_t coins = 0;
    for (int round = 2; round <= rooms; round++) { // the first room is the start and pays nothing
        // The battle's seed, chapter and event determine the room types, so the coins are computed
        // here from the number of rooms instead of being read from the request.
        ERoomType type = chapter.GetRoomTypeAt(round, battle.seed, battle.chapter, battle.arenaEvent).roomType;
        // Uses the silver boost and champion stored at the start, but the skill level that the
        // account has now.
        coins += CBattleIncome::GetSoftCurrencyForCleanedRoom(round, type, battle.chapter,
                                                              account.GetSkillLevel(ESkillId::MoreSilverCoins),
                                                              battle.arenaEvent, battle.silverBoost, battle.champion);
    }
    return coins;
}

// The change of rank is reported with the next full record.
static void AddTrophies(CAccount& account, int trophies, int64_t now) {
    CTransportUserInfo& info = account.info;
    const EArenaLeague league = CConfigGameValues::arena().GetLeagueByChapter(info.playerProgress.maxUnlockedChapter);
    auto rank = [&] {
        const int found = Rivals::RankOf(league, account.arena.end, info.trophies, now);
        // A player without a rank counts as lowest, so that the first trophies show as a climb
        // from there.
        return found > 0 ? found : Rivals::lowestRank;
    };
    // Must be read before the trophies are added.
    const int before = rank();
    CAccount::Add(info.trophies, trophies);
    // A climb from 50 to 40 adds -10. Changes of several battles add up.
    info.arenaInfo.changePosition += rank() - before;
}

static void CountBattle(CAccount& account, const COpenBattle& battle, const CEndBattleRequest& request, int64_t scrap,
                        bool isWon) {
    Count(account, EQuestId::PlayBattles);
    // The condition becomes the amount: a normal battle adds 0.
    Count(account, EQuestId::PlayHeroBattle, battle.isHero ? 1 : 0);
    Count(account, EQuestId::KillEnemies, request.killedEnemies);
    Count(account, EQuestId::KillBosses, request.killedBosses);
    Count(account, EQuestId::FiresWithGun, request.executedShoots);
    Count(account, EQuestId::UseSuperItem, request.superItemUsesCount);
    // The clamp keeps the number in a range that converts to an integer without overflow.
    Count(account, EQuestId::HealthHealedAmount, static_cast<int64_t>(std::clamp(request.healthHealed, 0.0f, 1e9f)));
    Count(account, EQuestId::GetScrap, scrap);
    Count(account, EQuestId::RewardedVideosSeen, request.rewardedVideosSeen);
    if (!isWon)
        return;
    // A won arena event counts as such and not as a won chapter.
    if (battle.arenaEvent != EArenaEvent::Standard)
        return Count(account, EQuestId::WinArenaEvent);
    Count(account, EQuestId::WinAnyChapter);
    Count(account, EQuestId::WinAnyChapterWithoutGettingDamaged, request.didTakeDamge ? 0 : 1);
}

// Sells the items of a newly unlocked chapter immediately. The free deal stays.
static void RenewDeals(CAccount& account, SHitContext& context) {
    auto& deals = account.info.dailyDeals.deals;
    // Without deals there is nothing to exchange.
    if (deals.empty())
        return;
    auto newDeals = RollDeals(account, context);
    // The free deal is the first one. It is moved into the new list before that list replaces the
    // old one, so it keeps its state.
    std::swap(newDeals.front(), deals.front());
    deals = std::move(newDeals);
}

static void Progress(CAccount& account, const COpenBattle& battle, int rooms, int roomsCount, SHitContext& context) {
    CTransportUserInfo& info = account.info;
    if (battle.arenaEvent != EArenaEvent::Standard) {
        // The arena gives trophies for an unfinished run too; the amount depends on the rooms
        // completed.
        AddTrophies(account, CBattleIncome::GetTrophies(battle.arenaEvent, rooms, roomsCount), context.now);
    } else if (battle.isHero) {
        // Only a complete hero run raises the hero level.
        if (rooms < roomsCount)
            return;
        // A chapter without an entry gets one with level 0, which the increment below makes 1.
        auto chapter = std::ranges::find(info.chapters, battle.chapter, &CTransportChapter::id);
        if (chapter == info.chapters.end())
            chapter = info.chapters.insert(chapter, {battle.chapter, 0});
        chapter->heroLevel++;
    } else if (CTransportPlayerProgress& progress = info.playerProgress;
               battle.chapter == progress.maxUnlockedChapter) {
        // Keeps the best result: after 30 rooms, a run of 12 leaves 30. Runs in earlier chapters
        // don't reach this branch.
        progress.completedRoomsInChapter = std::max(progress.completedRoomsInChapter, rooms);
        // Must follow the update of the rooms, on which unlocking can depend.
        if (account.UnlockNextChapter())
            RenewDeals(account, context);
    }
}

static Response EndBattle(CAccount& account, const CEndBattleRequest& request, SHitContext& context) {
    const COpenBattle* open = account.FindBattle(request.battleId);
    if (!open)
        return Refuse(EErrorState::BattleNotFound);
    // A copy, because Close removes the stored battle while its values are still in use.
    const COpenBattle battle = *open;
    const auto& chapters = CConfigGameValues::chapters();
    const int roomsCount = (*chapters[battle.chapter])[battle.arenaEvent]->roomsCount;
    // The number comes from the request. The clamp keeps it within the chapter, and reaching the
    // upper limit counts as a win below.
    const int rooms = std::clamp(request.completedRooms, 0, roomsCount);
    CTransportUserInfo& info = account.info;
    auto response = std::make_unique<CEndBattleResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();

    // The ad buttons promise triple silver, but double scrap and XP.
    int64_t silver = std::max(request.softCurrency, 0) + CoinsOfRooms(account, battle, rooms);
    silver *= request.doubleCoinsReward ? 3 : 1;
    constexpr int maxScrap = 1'000'000'000; // prevents an overflow in the sums below
    int64_t scrap = CBattleIncome::GetBaseScrap(std::clamp(request.scrap, 0, maxScrap), info.battlePass->premiumEnabled,
                                                account.HasPerk(EPerkId::Collector));
    // Pays once, even if several open battles started with it.
    const int boost = std::min(battle.scrapBoost, info.scrapBoost);
    // The boost for the next battle and the doubling from the ad multiply: 2 and 2 give 4 times
    // the scrap if GetScrapBoost returns 2.
    scrap *= CBattleIncome::GetScrapBoost(boost, battle.isHero) * (request.doubleScrapReward ? 2 : 1);
    int64_t xp = chapters.GetXpForBattle(rooms, battle.chapter, account.GetSkillLevel(ESkillId::FasterExperience),
                                         battle.seed, battle.arenaEvent);
    xp *= request.doubleXpReward ? 2 : 1;

    // The booster is applied after the ad's factor, so it also raises the extra silver.
    account.Change(ECurrencyType::Silver, Boosted(silver, battle.silverBooster), Source::BattleReward, changes);
    account.Change(ECurrencyType::Gold, std::max(request.hardCurrency, 0), Source::BattleReward, changes);
    // Charged after the gold of the run is added, so that gold found in it can pay for purchases
    // made in it.
    Charge(account, request.ingamePurchases, changes);
    // Stored again because CountBattle counts the final amount for the quest.
    scrap = Boosted(scrap, battle.scrapBooster);
    CAccount::Add(info.scrap, scrap);
    account.AddXp(Boosted(xp, battle.xpBooster));
    CAccount::Add(info.playedGamesCount, 1);
    CAccount::Add(info.battlePass->kills, std::max(request.killedEnemies, 0));
    // Counts the quests before Progress, while the chapter of the battle is still the highest one.
    CountBattle(account, battle, request, scrap, rooms == roomsCount);
    Progress(account, battle, rooms, roomsCount, context);
    // Uses up the boost. Another battle opened with a boost of 2 then gets the minimum of 2 and 1,
    // so it isn't paid again. A hero battle leaves the boost for later.
    if (!battle.isHero)
        info.scrapBoost = 1;
    // The count goes down only while the help is active, because the second condition isn't
    // evaluated otherwise.
    if (info.churnPredictionState == EChurnPredictionState::Active && --account.churnBattles <= 0)
        info.churnPredictionState = EChurnPredictionState::Used;
    // Afterwards the id is no longer found, so a repeated request gets BattleNotFound and pays
    // nothing.
    Close(account, battle, context.now);
    return response;
}

static Response ProcessIngamePurchases(CAccount& account, const CProcessIngamePurchasesRequest& request,
                                       SHitContext& context) {
    auto response = std::make_unique<CProcessIngamePurchasesResponse>();
    response->analyticsData.emplace();
    // Settles only the purchases and closes the battle without any income. For an id that isn't
    // open nothing is charged, so a repeated request just returns the current gold.
    if (const COpenBattle* open = account.FindBattle(request.ingamePurchases.battleId)) {
        Charge(account, request.ingamePurchases, *response->analyticsData);
        // Passes a temporary copy, since Close destroys the battle that the pointer refers to.
        Close(account, COpenBattle(*open), context.now);
    }
    response->hardCurrency = account.info.actualHardCurrency;
    return response;
}

static Response NewChapterSeen(CAccount& account, const CNewChapterSeenRequest&, SHitContext&) {
    // Takes the highest chapter from the account, since the request isn't read.
    account.info.playerProgress.maxSeenChapter = account.info.playerProgress.maxUnlockedChapter;
    return std::make_unique<CNewChapterSeenResponse>();
}

SERVES(StartBattle, EndBattle, ProcessIngamePurchases, NewChapterSeen)
