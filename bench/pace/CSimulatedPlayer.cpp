/*
 * Plays the game for days in place of a person: collects rewards, buys upgrades, fights and starts
 * again, with each action sent as a request to a dispatcher inside this process. Decisions rest on
 * a copy of the account, which has to be fetched again after requests that change it. The
 * evaluator turns that copy into equipment, and its state passes from one step to the next, so the
 * order of planning, shopping and fighting matters. Time is a plain number that moves on by hand
 * and that the dispatcher reads.
 */
#include "bench/pace/CSimulatedPlayer.h"
#include "app/config/CGearRequirement.h"
#include "bench/pace/RunPlayer.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticSkills.h"
#include "data/RewardVisuals.h"
#include "data/ids/EItemId.h"
#include "net/hits/CActivateBoosterRequest.h"
#include "net/hits/CArenaRewardClaimRequest.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CBuyDailyDealRequest.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "net/hits/CClaimFreeChestRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CClaimRewardForChapterRequest.h"
#include "net/hits/CClaimRewardForLevelRequest.h"
#include "net/hits/CClaimRewardForLuckyWheelEventRequest.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CLuckyWheelSpinRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/hits/CUpgradeChampionRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "net/records/CTransportUsedEquipment.h"
#include "platform/content/Content.h"
#include "platform/maths/Random.h"
#include "platform/text/Format.h"
#include "run/CInitialPlayerInfo.h"
#include <cstdio>
#include <limits>

// These fields are described by name, so a new member of an attempt has to be listed here as well.
DESCRIBE(SAttempt)
    FIELDS(chapter, event, day, gear, rooms, isWon, end)
END

static constexpr int64_t day = 86400;

// The dispatcher reads the clock through this object at each request, so the player must stay at
// his address.
CSimulatedPlayer::CSimulatedPlayer(const std::string& accounts, int seed, const SPlayStyle& style)
    : style(style), dispatcher(
                        accounts, [this] { return now; }, seed) {
    // First of all, as the other requests need the token.
    SignIn();
    // The tutorial ends with a crate.
    Do(CSetTutorialStateRequest(ETutorialState::IngamePhaseCompleted));
    Do(CGetCrateForScrapRequest());
    Open();
    Do(CSetTutorialStateRequest(ETutorialState::MenuPerkPhaseCompleted));
    Shop();
}

// The fixed device name leads back to the same account each time. Called again whenever the clock
// has jumped, to get a current token and account. An answer of another type ends in an exception
// from the cast.
void CSimulatedPlayer::SignIn() {
    CHitConnectRequest request;
    request.deviceId = "device";
    request.nickName = "Player";
    auto response = dispatcher.Serve(request);
    token = dynamic_cast<CHitConnectResponse&>(*response).communicationToken;
    FetchAccount();
}

// Takes the request by value, so that the token can be written into it.
template <class R> Server::Response CSimulatedPlayer::Serve(R request) {
    request.communicationToken = token;
    return dispatcher.Serve(request);
}
// A refusal is an ordinary answer: some callers ignore it, others end their loop with it.
template <class R> bool CSimulatedPlayer::Do(R request) { return Serve(std::move(request))->error == EErrorState::Ok; }

// Replaces the whole copy, so references into the old lists are invalid afterwards.
void CSimulatedPlayer::FetchAccount() {
    auto response = Serve(CUserInfoRequest());
    own = dynamic_cast<CUserInfoResponse&>(*response).userInfo;
}

// Collects and shops before the first run and again after each, so that a reward can already help
// in the next fight.
void CSimulatedPlayer::PlayDay() {
    // Fixed at the beginning, so runs don't shift the days: after ten of them, 6000 seconds later,
    // the next day still starts 86400 seconds after this one.
    const int64_t tomorrow = now + day;
    today = {};
    Collect();
    Shop();
    for (int run = 1; run <= style.runs && !HasFinished(); run++) {
        Fight();
        Collect();
        Shop();
    }
    // Once a day, after the ordinary runs, with the equipment that the last shopping left on.
    if (style.isArena && Chapter() >= EChapterId::Chapter3)
        PlayEvents();
    // The clock has to jump before the sign-in, so that the server sees the new day.
    now = tomorrow;
    daysPlayed++;
    SignIn();
}

// Looks at the last attempt alone. Before the first one there is nothing to finish.
bool CSimulatedPlayer::HasFinished() const {
    return !attempts.empty() && attempts.back().isWon && attempts.back().chapter >= style.chapters;
}

// Measures the loadout in the evaluator as it is, so Equip must have been the last to change it. A
// chapter without a requirement counts as met exactly.
float CSimulatedPlayer::Share() {
    const auto* measure = Content::Load<CGearRequirement>(Format("presets/gear-requirements/{0}", Chapter()));
    return measure ? evaluator.Share(*measure) : 1;
}

// --- Battles ---------------------------------------------------------------------------------------------------------

void CSimulatedPlayer::Fight() {
    // The requests leave the local copy alone, so the list can't change under the loop.
    for (const CTransportBooster& booster : own.boosters->boosters)
        if (booster.ownedCount > 0)
            Do(CActivateBoosterRequest(booster.boosterId, EBoosterClaimType::Standard));
    // Has to come before the request, which carries this equipment to the server.
    Equip();
    auto response = Serve(CStartBattleRequest(false, Chapter(), evaluator.account.loadout.GetEquipmentForBattle(),
                                              false, EArenaEvent::Standard));
    // A refused start is shown as a dash in the day's line and isn't counted as an attempt.
    if (response->error != EErrorState::Ok) {
        today.runs += " -";
        return;
    }
    const auto& start = dynamic_cast<CStartBattleResponse&>(*response);
    const float gear = Share();
    const auto prepared = PrepareRun(start.battleId, start.battleSeed, EArenaEvent::Standard);
    // With the arena style, the ordinary runs are estimated from the gear, and the events are
    // played out instead.
    const SPlayedRun run = style.isArena ? RunPlayer::Estimate(*prepared, gear)
                                         : RunPlayer::Play(evaluator.account, prepared, style.reaction);
    // Described before the result is sent and the account fetched again, because the chapter may
    // have moved on afterwards.
    attempts.push_back(Describe(run, EArenaEvent::Standard, gear));
    today.runs += Format(" {0}{1}", attempts.back().rooms, attempts.back().isWon ? "!" : "");
    Do(run.result);
    // A run takes ten minutes of the player's time. The sign-in then also fetches what the result
    // has changed.
    now += 600;
    SignIn();
}

// Plays each event of the league that belongs to the chapter. The results are just recorded: the
// server hears nothing of these runs, which is why their battle id is 0 and their seed is drawn
// here.
void CSimulatedPlayer::PlayEvents() {
    const auto& arena = CConfigGameValues::arena();
    const float gear = Share();
    for (EArenaEvent event : arena.leagueEvents.At(arena.GetLeagueByChapter(Chapter()))) {
        const auto run = PrepareRun(0, Random::Range(1, std::numeric_limits<int>::max()), event);
        events.push_back(Describe(RunPlayer::Play(evaluator.account, run, style.reaction), event, gear));
    }
}

// As the game's menu does it.
std::shared_ptr<CInitialPlayerInfo> CSimulatedPlayer::PrepareRun(int battleId, int seed, EArenaEvent event) {
    evaluator.account.SetBattleId(battleId);
    // Creates the run from the account, so the battle id has to be set before it, and seed,
    // chapter and event after it.
    evaluator.account.GenerateInitialPlayerInfo();
    std::shared_ptr<CInitialPlayerInfo> run = evaluator.account.GetPlayerInfoForBattle();
    run->serverSeed = seed;
    run->chapter = Chapter();
    run->arenaEvent = event;
    return run;
}

SAttempt CSimulatedPlayer::Describe(const SPlayedRun& run, EArenaEvent event, float gear) const {
    // A run is won when the completed rooms reach the number that the event has in this chapter.
    // The current day isn't in daysPlayed yet, hence the 1 below.
    const int all = (*CConfigGameValues::chapters()[Chapter()])[event]->roomsCount, rooms = run.result.completedRooms;
    return {static_cast<int>(Chapter()), event, daysPlayed + 1, gear, rooms, rooms >= all, run.end};
}

// --- Collecting rewards ----------------------------------------------------------------------------------------------

// Requests everything; the server refuses what isn't available.
void CSimulatedPlayer::Collect() {
    Do(CClaimDailyRewardRequest(true));
    Do(CClaimDailyRewardRequest(false));
    Do(CClaimFreeChestRequest());
    Do(CClaimTreasureJourneyRequest(1, true));
    Do(CArenaRewardClaimRequest());
    Do(CActivateBoosterRequest(own.boosters->freeBooster->boosterId, EBoosterClaimType::Free));
    // One request for each level. Without fetching the account, the condition would stay true for
    // ever.
    while (own.lastSeenlevel < own.level) {
        Do(CLevelSeenRequest());
        FetchAccount();
    }
    const auto& rewards = CConfigGameValues::rewards();
    // Levels reached and rewards already claimed are known here, which spares the server many
    // useless requests.
    for (const auto& [id, reward] : rewards.rewardsForPlayerLevel)
        if (reward.Level <= own.level && !Contains(own.progressRewards.rewardsForLevel, id))
            Do(CClaimRewardForLevelRequest(id));
    for (const auto& [chapter, milestones] : rewards.rewardsForChapterMilestones)
        for (const auto& [id, reward] : milestones)
            if (CAccountRules::IsReached(reward, {Chapter(), own.playerProgress.completedRoomsInChapter}, -1) &&
                !Contains(own.progressRewards.rewardsForChapters, id))
                Do(CClaimRewardForChapterRequest(id));
    // Also renews the account, so that the quests below are judged by their latest progress.
    Open();
    for (const CTransportQuest& quest : own.quests->activeQuests)
        if (quest.progressPoints >= quest.targetProgressPoints && !quest.isClaimed)
            Do(CClaimQuestRequest(quest.guid, false));
    // The count isn't renewed in the loop: if something is unclaimed at the start, all tiers are
    // tried, and those without a reward are refused.
    for (int tier = 0; own.battlePass->unclaimedRewardsCount > 0 && tier < CAccountRules::passTiers + 5; tier++)
        Do(CClaimBattlePassRewardRequest(tier, true, false));
    // Goes on until the scrap is used up and the server refuses. Each crate is opened before the
    // next is asked for.
    while (Do(CGetCrateForScrapRequest()))
        Open();
    Open();
    Spin();
}

// The wheel only says where it stopped; the reward needs a request of its own. Open renews the
// number of remaining spins, and without it the loop wouldn't end.
void CSimulatedPlayer::Spin() {
    while (own.remainingLuckyWheelSpins > 0) {
        auto response = Serve(CLuckyWheelSpinRequest(1));
        const auto& data = dynamic_cast<CLuckyWheelSpinResponse&>(*response).data;
        Do(CClaimRewardForLuckyWheelEventRequest(static_cast<int>(data.eventDataIndex)));
        Open();
    }
}

void CSimulatedPlayer::Open() {
    // Fetches the account before the first look and after each reward, so it ends with an empty
    // queue and a current account. Other methods rely on the latter.
    for (FetchAccount(); own.rewards; FetchAccount()) {
        today.crates += IsCrate(own.rewards->rewardVisualVisual) ? 1 : 0;
        Do(CRewardSeenRequest(own.rewards->guid, false));
        // The local copy still holds the reward just seen, so this asks whether others were queued
        // behind it.
        if (!own.rewards->nextQueuedRewards.empty())
            Do(CClaimQueuedRewardRequest());
    }
}

// --- Spending --------------------------------------------------------------------------------------------------------

void CSimulatedPlayer::Equip() {
    // Items count at their real levels here, as in the coming battle.
    evaluator.Take(own, false);
    evaluator.Equip();
}

// Chooses by what the items could become with the parts at hand, so an item that is weaker today
// can still be wanted. The evaluator keeps these raised levels afterwards; a Take with real levels
// must follow before it is used for a fight.
void CSimulatedPlayer::Plan() {
    evaluator.Take(own, true);
    evaluator.Equip();
    wanted = evaluator.Equipped();
}

// Buys the cheapest upgrade first, as many players do. Whatever doesn't help immediately comes last.
void CSimulatedPlayer::Shop() {
    Plan();
    // Judged by the fetched account, so money spent since then would be missed.
    auto isOpen = [this](const SPurchase& purchase) {
        return purchase.silver <= own.actualSoftCurrency && purchase.gold <= own.actualHardCurrency;
    };
    // The exchange clears the flag at the start of each round and a purchase sets it again, so the
    // loop ends with the first round that buys nothing.
    for (bool goesOn = true; std::exchange(goesOn, false);) {
        std::vector<SPurchase> purchases = PossiblePurchases();
        // What helps now comes before what is for later, then less gold, then less silver: 900
        // silver goes before 20 gold. Equals keep the order in which they were added.
        std::ranges::stable_sort(purchases, [](const SPurchase& a, const SPurchase& b) {
            return std::tie(a.isForLater, a.gold, a.silver) < std::tie(b.isForLater, b.gold, b.silver);
        });
        for (const SPurchase& purchase : purchases)
            if (isOpen(purchase) && purchase.buy()) {
                goesOn = true;
                break;
            }
        FetchAccount();
    }
    // Planning and listing have left another loadout in the evaluator, so the real one is put on
    // again for the fight and the day's report.
    Equip();
}

std::vector<CSimulatedPlayer::SPurchase> CSimulatedPlayer::PossiblePurchases() {
    std::vector<SPurchase> purchases;
    // Resets the evaluator to real levels, because skills, perks and the chosen champion are
    // looked up in its account below.
    evaluator.Take(own, false);
    AddItemUpgrades(purchases);
    AddSkillsAndPerks(purchases);
    AddChampions(purchases);
    AddShopProducts(purchases);
    return purchases;
}

// Offers the next level of wanted items that have enough parts. The silver is checked later, when
// the purchases are sorted.
void CSimulatedPlayer::AddItemUpgrades(std::vector<SPurchase>& purchases) {
    const auto& items = CConfigGameValues::items();
    for (const STransportItem& item : own.items) {
        const auto& step = items.GetLevelUpThreshold(item.level);
        if (Contains(wanted, item.id) && item.level < items.GetMaxLevelItem(item.id) &&
            item.partsOnCurrentLevel >= step.amount)
            purchases.push_back({step.silverPrice, 0, false, [this, id = item.id] {
                                     today.upgraded++;
                                     return Do(CUpgradeItemRequest(id, 1));
                                 }});
    }
}

void CSimulatedPlayer::AddSkillsAndPerks(std::vector<SPurchase>& purchases) {
    const auto& skills = CConfigGameValues::skills();
    for (ESkillId id : skills.skillIds) {
        // The level to buy, one above the present one. It needs the minimum level for the skill, a
        // player level that allows it, and enough skill points.
        const int level = evaluator.account.GetSkill(id) + 1;
        if (own.level < skills[id].minimumLevel || level > skills.GetMaxLevelByPlayerLevel(own.level) ||
            skills.GetSkillPrice(level).skillPointsCost > own.freeSkillPoints)
            continue;
        purchases.push_back({skills.GetSkillPrice(level).softCurrencyCost, 0, false, [this, id] {
                                 today.trained++;
                                 return Do(CBuySkillsAndPerskRequest({id}, {}));
                             }});
    }
    const auto& perks = CConfigGameValues::perks();
    // Perks cost points and no money. With both prices at 0, they come to the front of the sorted
    // list.
    for (EPerkId id : perks.perkIds)
        if (!evaluator.account.HasPerk(id) && own.level >= perks[id].MinimumPlayerLevel &&
            own.freePerkPoints >= perks[id].Price)
            purchases.push_back({0, 0, false, [this, id] { return Do(CBuySkillsAndPerskRequest({}, {id})); }});
}

void CSimulatedPlayer::AddChampions(std::vector<SPurchase>& purchases) {
    const auto& champions = CConfigGameValues::champions();
    for (const STransportChampion& champion : own.champions) {
        const auto& step = champions.GetUpgradeConst(champion.id, champion.level + 1);
        // A champion at level 8 can be upgraded from player level 10 on, and from 79 on not at
        // all. Holy water is checked here, because a purchase knows only silver and gold.
        if (champion.level + 2 <= std::min(own.level, 80) && step.holyWaterPrice <= own.holyWater)
            purchases.push_back(
                {step.softCurrencyPrice, 0, champion.id != evaluator.account.loadout.Champ, [this, id = champion.id] {
                     today.trained++;
                     return Do(CUpgradeChampionRequest(id, 1));
                 }});
    }
    // New champions are offered if they cost silver, their chapter is reached and the account has
    // none yet, which shows as a negative level.
    for (const CChampionData* champion : champions.allChampions())
        if (champion->price.softCurrency > 0 && Chapter() >= champion->unlockChapter &&
            evaluator.account.champs[champion->id] < 0)
            purchases.push_back({champion->price.softCurrency, 0, true, [this, id = champion->id] {
                                     today.newChampions += " " + EnumName(id);
                                     return Do(CBuyChampionRequest(id, {}, EStoreId::GooglePlayStore));
                                 }});
}

void CSimulatedPlayer::AddShopProducts(std::vector<SPurchase>& purchases) {
    // Each deal is taken once at most. Free ones count as immediate help, while paid ones need a
    // wanted item in first place and wait.
    for (const CTransportDailyDeal& deal : own.dailyDeals.deals) {
        const bool isFree = deal.softCurrencyPrice == 0 && deal.hardCurrencyPrice == 0;
        const bool isWanted = !deal.items.empty() && Contains(wanted, deal.items.front().id);
        if (deal.boughtsCount == 0 && (isFree || isWanted))
            purchases.push_back({deal.softCurrencyPrice, deal.hardCurrencyPrice, !isFree, [this, guid = deal.guid] {
                                     today.deals++;
                                     const bool isDone = Do(CBuyDailyDealRequest(guid));
                                     // The deal may bring new items or parts, so the account is
                                     // fetched first and the wanted items are planned from it.
                                     FetchAccount();
                                     Plan();
                                     return isDone;
                                 }});
    }
    // Offered in each round, but for later: at this price in gold, purchases for silver alone go
    // first. With 900 gold, two rounds can buy one each.
    constexpr int crate = 450;
    purchases.push_back({0, crate, true, [this] {
                             const bool isDone = Do(CValidatePurchaseRequest(EProductId::MenuVaticanSupportCrate, "",
                                                                             EStoreId::GooglePlayStore, true));
                             // Fetches the account too, so the plan already includes what was in
                             // the crate.
                             Open();
                             Plan();
                             return isDone;
                         }});
}

// Belongs after a whole day, when the evaluator holds the real equipment and the day's counters
// are complete.
std::string CSimulatedPlayer::DescribeDay() {
    std::string equipped;
    int idle = 0; // levels for which he has the parts but not the silver
    const auto& items = CConfigGameValues::items();
    for (EItemId id : evaluator.Equipped()) {
        const auto& item = *evaluator.account.items[id];
        // Each item is the first letter of its rarity and its level counted from 1, so level 4 is
        // shown as 5.
        equipped += Format(" {0}{1}", EnumName(items.GetRarityItem(id)).front(), item.Level + 1);
        // If the parts allow level 7 and the item is at 4, it adds 3.
        idle += item.GetMaxUpgradeLevel() - item.Level;
    }
    // Longer text is cut off at the end of the buffer; the last character stays a zero.
    std::array<char, 400> line{};
    std::snprintf(
        line.data(), line.size(),
        "%2d  %2d.%-2d %.2f level %-2d runs%-12s|%-36s +%-2d|%6d silver %3d gold %3d water | %d crates %2d upgraded "
        "%d trained %d deals%s",
        daysPlayed, static_cast<int>(Chapter()), own.playerProgress.completedRoomsInChapter, Share(), own.level,
        today.runs.c_str(), equipped.c_str(), idle, own.actualSoftCurrency, own.actualHardCurrency, own.holyWater,
        today.crates, today.upgraded, today.trained, today.deals, today.newChampions.c_str());
    return line.data();
}
