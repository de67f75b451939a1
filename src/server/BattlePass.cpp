// The battle pass: its seasons and its requests.
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EItemId.h"
#include "net/hits/CBatlePassUnlockTierRequest.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "net/hits/CGetBatlePassDataRequest.h"
#include "server/Periods.h"
#include "server/Quests.h"

using namespace Server;
using Source = EServerCurrencyModificationSource;

// --- Seasons ---------------------------------------------------------------------------------------------------------

using PassKind = CConfigStaticBattlePass::ESpecialBattlePassReward;

// The season number keeps growing while the list of passes is finite, so the remainder picks one:
// with 5 passes, season 12 uses config 2.
static const CConfigStaticBattlePass::CBattlePassConfig& PassOf(const CAccount& account) {
    const auto& passes = CConfigGameValues::battlePass();
    return *passes.GetConfig(account.pass.number % static_cast<int>(passes.battlePassConfigs.size()));
}

// Tiers count from 0. Indexes from passTiers on belong to the extra rewards, which start at 0
// again: passTiers + 2 is extraRewards[2]. Nothing here looks at the claimed lists, so callers
// check and mark the index themselves.
static void AddTier(const CAccount& account, int index, bool isFree, int times, CRewardBuilder& builder) {
    constexpr int safeGold = 20; // per crate
    if (index >= CAccountRules::passTiers)
        return builder.Add(
            CConfigGameValues::battlePass().extraRewards.at(static_cast<size_t>(index - CAccountRules::passTiers)), 1,
            safeGold);
    const auto& pass = PassOf(account);
    const auto& item = (isFree ? pass.freeRewards : pass.premiumRewards).at(static_cast<size_t>(index));
    if (!item.specialReward)
        return builder.Add(item.rewards, item.canBeDoubled ? times : 1, safeGold);
    // A special tier takes the item that RenewPass rolled for this account, found by its tier
    // index. It ignores times, so it is not doubled.
    for (const STransportBattlePassReward& special : account.pass.items)
        if (special.index == index)
            builder.AddParts(special.item, special.count);
}

// Adds what was reached but not claimed. Each index is also marked as claimed, because ChangePass
// keeps this season and may bring it back, and it would then pay twice. With 5 tiers reached and 0
// and 1 claimed, tiers 2, 3 and 4 are added.
static void AddUncollectedTiers(CAccount& account, CRewardBuilder& uncollected) {
    const CTransportBattlePassData& pass = *account.info.battlePass;
    const int tier = CAccountRules::GetPassTier(pass.kills);
    auto add = [&](int count, bool isFree, std::vector<int>& claimed) {
        for (int i = 0; i < count; i++)
            if (!Contains(claimed, i)) {
                AddTier(account, i, isFree, 1, uncollected);
                claimed.push_back(i);
            }
    };
    add(tier + CAccountRules::GetExtraRewards(pass.kills), true, account.pass.claimedFree);
    add(pass.premiumEnabled ? tier : 0, false, account.pass.claimedPremium);
    if (pass.premiumEnabled) // the next season may have no premium pass
        uncollected.OpenSafe();
}

// Swaps the current season with the one put aside if that one ends at next or later; otherwise a
// blank season with the following number starts. The end time is left to the caller and must still
// be the old one here, because it is saved in otherPass and later decides whether that season
// returns.
static void ChangePass(CAccount& account, int64_t next) {
    CTransportBattlePassData& state = *account.info.battlePass;
    const COtherPass before{account.pass, state};
    COtherPass now;
    now.season.number = account.pass.number + 1;
    if (account.otherPass && account.otherPass->state.battlePassSeasonEndTime >= next)
        now = *account.otherPass;
    account.pass = now.season;
    state.kills = now.state.kills;
    state.premiumEnabled = now.state.premiumEnabled;
    account.otherPass = before;
}

// Changes the season when it has ended or when the clock is back in the month of the season put
// aside, then rolls missing special items. If the clock jumps a month ahead, season 5 is put aside
// for season 6; when it jumps back, isBack is true and season 5 returns with its kills and claims.
void Server::RenewPass(CAccount& account, CRewardBuilder& uncollected, SHitContext& context) {
    const int64_t soon = context.now + leadTime, next = NextMonth(soon);
    CTransportBattlePassData& state = *account.info.battlePass;
    int64_t& end = state.battlePassSeasonEndTime;
    const bool isBack = end != next && account.otherPass && account.otherPass->state.battlePassSeasonEndTime == next;
    if (isBack || account.ends.Correct(EEndTime::Pass, end, soon, next) <= soon) {
        if (end > 0) { // 0: no season yet
            const bool isOver = end <= soon;
            AddUncollectedTiers(account, uncollected);
            ChangePass(account, next);
            if (!isOver) // either clock may be wrong, so the premium pass counts in both seasons
                state.premiumEnabled |= account.otherPass->state.premiumEnabled;
        }
        end = next;
    }
    // Items are rolled once and then stay for the season. SetUnknownAside empties the whole list
    // even for a single unknown id, since a partly filled list would stop here and leave tiers
    // without an item.
    if (!account.pass.items.empty())
        return;
    const auto& deals = CConfigGameValues::dailyDeals().dailyDealInChapter;
    const ERarity rarity = deals.At(account.info.playerProgress.maxUnlockedChapter).sevenththOffer;
    std::vector<EItemId> rolled;
    const auto& tiers = PassOf(account).premiumRewards;
    for (size_t i = 0; i < tiers.size(); i++) {
        if (!tiers[i].specialReward)
            continue;
        const PassKind kind = tiers[i].specialReward->id;
        // The item types are bit flags, so one search can cover several of them. Any kind other
        // than Weapon and Armor searches minions, attachments and super items together.
        const EItemType types =
            kind == PassKind::Weapon ? EItemType::Weapon
            : kind == PassKind::Armor
                ? EItemType::Armor
                : static_cast<EItemType>(static_cast<int>(EItemType::Minion) | static_cast<int>(EItemType::Attachment) |
                                         static_cast<int>(EItemType::SuperItem));
        const auto* item = FindUsefulItem(account, rarity, types, rolled, context);
        if (!item) // some categories have no items in the first chapter
            item = FindUsefulItem(account, rarity, EItemType::All, rolled, context);
        rolled.push_back(item->id);
        account.pass.items.push_back({static_cast<int>(i), item->id, tiers[i].specialReward->value});
    }
}

// --- Requests --------------------------------------------------------------------------------------------------------

static Response GetBattlePass(CAccount& account, const CGetBatlePassDataRequest&, SHitContext& context) {
    // RenewPass fills this builder if the season changes, so Queue has to come after it. The
    // response is built last and therefore shows the new season at once.
    CRewardBuilder uncollected = UncollectedRewards(account, context);
    RenewPass(account, uncollected, context);
    uncollected.Queue();
    auto response = std::make_unique<CGetBatlePassDataResponse>();
    const CPassSeason& season = account.pass;
    const CTransportBattlePassData& state = *account.info.battlePass;
    response->data = {.passId =
                          season.number % static_cast<int>(CConfigGameValues::battlePass().battlePassConfigs.size()),
                      .seadonId = season.number,
                      .premiumEnabled = state.premiumEnabled,
                      .seadonEndTime = state.battlePassSeasonEndTime,
                      .freeRewards = {},
                      .premiumRewards = season.items,
                      .claimedFreeRewards = season.claimedFree,
                      .claimedPremiumRewards = season.claimedPremium};
    response->goldenSafeValue = account.goldenSafe;
    return response;
}

static Response ClaimTier(CAccount& account, const CClaimBattlePassRewardRequest& request, SHitContext& context) {
    const CTransportBattlePassData& state = *account.info.battlePass;
    std::vector<int>& claimed = request.isFree ? account.pass.claimedFree : account.pass.claimedPremium;
    const int tier = CAccountRules::GetPassTier(state.kills);
    // This is a count, so the valid indexes end one below it: with tier 3, premium indexes 0 to 2
    // can be claimed, and none without the premium pass.
    const int reached =
        request.isFree ? tier + CAccountRules::GetExtraRewards(state.kills) : (state.premiumEnabled ? tier : 0);
    if (request.index < 0 || request.index >= reached || Contains(claimed, request.index))
        return Refuse();
    claimed.push_back(request.index);
    if (request.isDouble)
        Count(account, EQuestId::RewardedVideosSeen);
    CRewardBuilder builder(account, Source::BattlePass, context);
    // Doubling affects only tiers whose config has canBeDoubled; the others are given once even if
    // the request asks for double.
    AddTier(account, request.index, request.isFree, request.isDouble ? 2 : 1, builder);
    auto response = std::make_unique<CClaimBattlePassRewardResponse>();
    response->reward = builder.Give();
    response->claimedFreeIndexes = account.pass.claimedFree;
    response->claimedPremiumIndexes = account.pass.claimedPremium;
    response->modificatedQuests = ChangedQuests(account);
    return response;
}

static Response UnlockTier(CAccount& account, const CBatlePassUnlockTierRequest&, SHitContext&) {
    int& kills = account.info.battlePass->kills;
    auto response = std::make_unique<CBatlePassUnlockTierResponse>();
    // The tier is tested before paying, so no gold is taken when there is no tier left to unlock.
    // Kills are added only after the payment has succeeded.
    if (CAccountRules::GetPassTier(kills) >= CAccountRules::passTiers ||
        !account.Pay(ECurrencyType::Gold, CAccountRules::tierPrice, Source::BattlePassTier,
                     response->analyticsData.emplace()))
        return Refuse();
    CAccount::Add(kills, CAccountRules::killsPerTier);
    return response;
}

SERVES(GetBattlePass, ClaimTier, UnlockTier)
