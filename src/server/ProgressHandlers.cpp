// Rewards for progress: levels, rooms, quests, daily rewards and the treasure journey.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticDailyRewards.h"
#include "data/CConfigStaticQuests.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticTreasureJourney.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "net/hits/CClaimQuestRequest.h"
#include "net/hits/CClaimRewardForChapterRequest.h"
#include "net/hits/CClaimRewardForLevelRequest.h"
#include "net/hits/CClaimTreasureJourneyRequest.h"
#include "net/records/Currencies.h"
#include "server/Periods.h"
#include "server/Quests.h"

using namespace Server;
using Source = EServerCurrencyModificationSource;

// --- Milestones ------------------------------------------------------------------------------------------------------

// Credited immediately; only a crate waits until the player has opened it.
template <class A>
static Response ClaimMilestone(CAccount& account, const CConfigStaticRewardsBase::CRewardForProgress& reward,
                               Source source, SHitContext& context) {
    auto response = std::make_unique<A>();
    // A reference into the response, so everything filled in below is sent without another copy.
    CTransportRewardData& gained = response->newData;
    gained = RewardOf(reward);
    gained.boosters = reward.boosters;
    // `gained` already holds the parts added by earlier turns when PartsOf looks at it for the
    // next item.
    for (const auto& part : reward.guarantedItems)
        gained.rewards.push_back({part.item, PartsOf(account, part.item, part.count, {&gained})});
    // Has to run while `gained` still holds the amounts won, because the currency field is
    // replaced by a total further down.
    CreditReward(account, gained, source, false, response->analyticsData.emplace());
    if (reward.crate != ERewardId::None)
        response->chestData = Give(account, {reward.crate}, source, context);
    // Set after both the credit and the crate, so the total includes them. With 500 before and 20
    // won, the field changes from 20 to 520, plus any gold the crate credited.
    gained.hardCurrency = account.info.actualHardCurrency; // the game expects the new total here
    gained.avalibleSpecialOffers = account.info.avalibleSpecialOffers;
    response->progress = account.info.progressRewards;
    // Read last, so that quest progress made while crediting is part of the answer.
    response->currentQuests = ChangedQuests(account);
    return response;
}

// Refuses an unknown id, a level not yet reached and a second claim. A reward for exactly the
// current level is allowed.
static Response ClaimForLevel(CAccount& account, const CClaimRewardForLevelRequest& request, SHitContext& context) {
    const auto* reward = CConfigGameValues::rewards().rewardsForPlayerLevel.Find(request.id);
    auto& claimed = account.info.progressRewards.rewardsForLevel;
    if (!reward || reward->Level > account.info.level || Contains(claimed, request.id))
        return Refuse();
    // The id stays in this list, which is what makes a repeated request fail the check above.
    claimed.push_back(request.id);
    return ClaimMilestone<CClaimRewardForLevelResponse>(account, *reward, Source::ProgressRewardLevel, context);
}

// The request names only the milestone, so the chapters are searched for the one that contains it.
// That chapter then decides which hero level is used for the check.
static Response ClaimForChapter(CAccount& account, const CClaimRewardForChapterRequest& request, SHitContext& context) {
    const CTransportPlayerProgress& progress = account.info.playerProgress;
    auto& claimed = account.info.progressRewards.rewardsForChapters;
    for (const auto& [chapter, milestones] : CConfigGameValues::rewards().rewardsForChapterMilestones) {
        const auto* reward = milestones.Find(request.id);
        if (!reward)
            continue;
        // Leaves the loop instead of searching on: the milestone was found, but it is already
        // claimed or not yet reached, so the request ends in the refusal below.
        if (Contains(claimed, request.id) ||
            !CAccountRules::IsReached(*reward, {progress.maxUnlockedChapter, progress.completedRoomsInChapter},
                                      account.GetHeroLevel(chapter)))
            break;
        claimed.push_back(request.id);
        return ClaimMilestone<CClaimRewardForChapterResponse>(account, *reward, Source::ProgressRewardChapter, context);
    }
    return Refuse();
}

// --- Quests ----------------------------------------------------------------------------------------------------------

static Response ClaimQuest(CAccount& account, const CClaimQuestRequest& request, SHitContext& context) {
    // Only active quests can be claimed. Once RollQuests has removed a quest, its guid is no
    // longer found here and the claim is refused.
    auto& quests = account.info.quests->activeQuests;
    auto* quest = FindIn(quests, request.guid, &CTransportQuest::guid);
    if (!quest || quest->isClaimed || quest->progressPoints < quest->targetProgressPoints)
        return Refuse();
    // Besides blocking a second claim, this keeps RollQuests from adding the same reward to the
    // uncollected ones later.
    quest->isClaimed = true;
    // A guid may end up in the list twice. That does no harm, as ChangedQuests walks the active
    // quests and only asks whether each guid is listed.
    account.changedQuests.push_back(quest->guid);
    const CQuestBase& row = *CConfigStaticQuests::GetQuest(quest->id, quest->type);
    // Only the first reward decides about doubling, so a quest row needs at least one. The cast
    // gives null for any other kind of reward, which rules out doubling.
    auto* pack =
        dynamic_cast<const CConfigStaticRewards::CRewardConstant*>(&CConfigGameValues::rewards()[row.reward.front()]);
    // A request for doubling that doesn't qualify is not refused; it gets the single reward.
    // Weekly and monthly quests and packs with boosters are paid once.
    const bool isDouble = request.doubleReward && quest->type == EQuestType::Daily && pack && pack->boosters.empty();
    // Counts the video even if the reward isn't doubled, and before ChangedQuests, so that the
    // progress is in the response.
    if (request.doubleReward)
        Count(account, EQuestId::RewardedVideosSeen);
    auto response = std::make_unique<CClaimQuestResponse>();
    response->newData = Give(account, row.reward, Source::Quests, context, isDouble ? 2 : 1);
    response->currentQuests = ChangedQuests(account);
    return response;
}

// --- Daily rewards ---------------------------------------------------------------------------------------------------

static Response ClaimDailyReward(CAccount& account, const CClaimDailyRewardRequest& request, SHitContext& context) {
    const auto& table = CConfigGameValues::dailyRewards();
    CTransportDailyRewards& state = *account.info.dailyRewards;
    const std::vector<ERewardId>* rewards = nullptr;
    if (request.claimDailyReward) {
        // The stored day is the last one claimed, so -1 leads to day 0. After the last day nothing
        // is found and the claim is refused until RenewDay has restarted the series.
        const CConfigDailyReward* next = table.GetDailyReward(state.actualClaimedDay + 1);
        if (!next || state.nextClaimTime > context.now)
            return Refuse();
        rewards = &next->rewards;
        state.actualClaimedDay++;
        // Uses the real time without the lead time. A claim one second before midnight, at 86399,
        // allows the next at 86400.
        state.nextClaimTime = NextDay(context.now);
    } else {
        const CConfigEntryReward* next = table.GetEntryReward(state.entryRewardClamedId + 1);
        if (!next || state.nextEntryRewardClaimTime > context.now)
            return Refuse();
        rewards = &next->rewards;
        state.entryRewardClamedId++;
        // The cooldown belongs to the following reward and starts at this claim. After the last
        // entry reward the time stays as it is, and further claims fail because no entry is found,
        // until RenewDay sets the id back to -1.
        if (const CConfigEntryReward* later = table.GetEntryReward(state.entryRewardClamedId + 1))
            state.nextEntryRewardClaimTime = context.now + later->cooldownInSecs;
    }
    auto response = std::make_unique<CClaimDailyRewardResponse>();
    // Taken after the position and time have moved on, so the game receives the new state.
    response->newData = state;
    response->rewards = Give(account, *rewards, Source::DailyReward, context);
    return response;
}

static Response ClaimTreasureJourney(CAccount& account, const CClaimTreasureJourneyRequest& request,
                                     SHitContext& context) {
    const auto& table = CConfigGameValues::treasureJourney();
    CTransportTreasureJourney& journey = account.info.treasureJourney;
    // CurrentIndex is the number of steps already claimed and also the position of the next one in
    // the table. Beyond the last step the lookup is expected to give null, which is refused below.
    const auto* step = request.claimFinalReward ? &table.GetFinalReward() : table.GetRewardAt(journey.CurrentIndex);
    // The request counts from 1: with CurrentIndex 2, only index 3 is accepted. If it arrives
    // again, CurrentIndex is 3 and index 4 is required, so no step is paid twice. The final reward
    // needs all steps claimed; with 5 steps, CurrentIndex must be 5.
    const bool isNext = request.claimFinalReward
                            ? journey.CurrentIndex == table.RewardsCount() && !journey.FinalRewardClaimed
                            : request.index == journey.CurrentIndex + 1;
    if (!step || !isNext)
        return Refuse();
    if (request.claimFinalReward)
        journey.FinalRewardClaimed = true;
    else
        journey.CurrentIndex++;
    // Steps that aren't free count as a watched video. This must precede ChangedQuests.
    if (!step->IsFree)
        Count(account, EQuestId::RewardedVideosSeen);
    auto response = std::make_unique<CClaimTreasureJourneyResponse>();
    response->NewData = journey;
    response->Reward = Give(account, {step->RewardId}, Source::TreasureJourney, context);
    response->Quests = ChangedQuests(account);
    return response;
}

SERVES(ClaimForLevel, ClaimForChapter, ClaimQuest, ClaimDailyReward, ClaimTreasureJourney)
