// Queued rewards, level-ups and the crate for scrap.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/RewardVisuals.h"
#include "data/ids/ECurrencyType.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "server/Quests.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

// Each request credits a single level: a player at level 7 whose lastSeenlevel is 4 needs three
// requests to collect everything. Once both are equal, a repeated request changes nothing and just
// returns the totals.
static Response LevelSeen(CAccount& account, const CLevelSeenRequest&, SHitContext&) {
    auto response = std::make_unique<CLevelSeenResponse>();
    CTransportAnalyticsData& changes = response->analyticsData.emplace();
    CTransportUserInfo& info = account.info;
    if (info.lastSeenlevel < info.level) {
        constexpr auto rewards = CConfigStaticBasicValues::levelUpRewards;
        info.lastSeenlevel++;
        account.Change(ECurrencyType::Gold, rewards.goldCoinsPerLevelUp, Source::LevelUp, changes);
        account.Change(ECurrencyType::Energy, rewards.energyPerLevelUp, Source::LevelUp, changes);
        info.freeSkillPoints += CAccountRules::GetSkillPointsPerLevel(account.HasPerk(EPerkId::GoodStudent));
        // Uses the level already incremented above. If a perk point came every 5 levels, the step
        // from 9 to 10 would add one and the step from 10 to 11 none.
        info.freePerkPoints += info.lastSeenlevel % rewards.levelsPerPerkPoint == 0 ? 1 : 0;
    }
    response->newData = account.Totals();
    return response;
}

// The tutorial crate costs no scrap and doesn't move the cycle. Otherwise the price is checked
// before anything changes, so a refusal leaves scrap and index as they were. The crate's contents
// are only queued here; RewardSeen credits them.
static Response GetCrateForScrap(CAccount& account, const CGetCrateForScrapRequest&, SHitContext& context) {
    const auto& rewards = CConfigGameValues::rewards();
    CTransportUserInfo& info = account.info;
    auto response = std::make_unique<CGetCrateForScrapResponse>();
    if (info.tutorialState == ETutorialState::IngamePhaseCompleted) {
        // The first crate is free, but there is only one, even if the request is repeated.
        response->reward = account.unseenRewards.empty()
                               ? Give(account, {ERewardId::TutorialCrate}, Source::Tutorial, context)
                               : account.unseenRewards.front().reward;
    } else {
        const int price = rewards.GetLootCrateScrapCost(info.playerProgress.maxUnlockedChapter);
        if (info.scrap < price)
            return Refuse();
        info.scrap -= price;
        const int count = static_cast<int>(rewards.LootCrateCycle.size());
        // Keeps the lookup in range if the stored index isn't: with 5 entries, a stored 7 picks
        // entry 4. The cycle needs at least one entry, as clamp requires its upper bound not to be
        // below the lower one.
        const int index = std::clamp(info.lootCrateIndex, 0, count - 1);
        response->reward =
            Give(account, {rewards.LootCrateCycle[static_cast<size_t>(index)]}, Source::ScrapCrate, context);
        // With 5 entries, 4 is followed by 0. Counting on from the clamped value also brings a
        // stored index back into range.
        info.lootCrateIndex = (index + 1) % count;
    }
    response->newScrap = info.scrap;
    response->newLootCrateIndex = info.lootCrateIndex;
    return response;
}

// Moves a queued reward into the account. A guid that isn't queued, such as that of a repeated
// request, credits nothing but still gets a response with the current totals.
static Response RewardSeen(CAccount& account, const CRewardSeenRequest& request, SHitContext&) {
    auto response = std::make_unique<CRewardSeenResponse>();
    response->analyticsData.emplace();
    auto& unseen = account.unseenRewards;
    auto seen = std::ranges::find(unseen, request.rewardGuid, [](const CUnseenReward& one) { return one.reward.guid; });
    if (seen != unseen.end()) {
        const CTransportReward& reward = seen->reward;
        CreditReward(account, reward.reward, seen->source, request.bonusItemClaimed, *response->analyticsData);
        if (IsCrate(reward.rewardVisualVisual)) {
            Count(account, EQuestId::OpenChests);
            // The claim alone isn't enough: a crate has no bonus item if its roll found no
            // matching item.
            if (request.bonusItemClaimed && reward.reward.bonusItem)
                Count(account, EQuestId::RewardedVideosSeen);
        }
        // `reward` refers into this entry, so it can be erased only after the last use of
        // `reward`.
        unseen.erase(seen);
        // Not tied to crates: in this phase, whichever queued reward is seen triggers the step.
        if (account.info.tutorialState == ETutorialState::IngamePhaseCompleted)
            account.Advance(ETutorialState::MenuChestPhaseCompleted);
    }
    response->newData = account.Totals();
    response->avalibleSpecialOffers = account.info.avalibleSpecialOffers;
    response->currentQuests = ChangedQuests(account);
    return response;
}

// Without a guid: the oldest reward not yet sent in a response, since the player may just be opening another one. None
// may be left: a full record has handed out the last one while this request was waiting behind it.
static Response ClaimQueuedReward(CAccount& account, const CClaimQueuedRewardRequest& request, SHitContext&) {
    // A guid also matches a reward that has been handed out before, so a request whose response
    // got lost can be repeated.
    auto next = std::ranges::find_if(account.unseenRewards, [&](const CUnseenReward& one) {
        return request.guid.empty() ? !one.isHandedOut : one.reward.guid == request.guid;
    });
    auto response = std::make_unique<CClaimQueuedRewardResponse>();
    if (next != account.unseenRewards.end())
        response->reward = account.HandOut(*next);
    else if (!request.guid.empty())
        return Refuse();
    return response;
}

SERVES(LevelSeen, GetCrateForScrap, RewardSeen, ClaimQueuedReward)
