/*
 * Builds rewards, queues them in the account and credits them later. A CRewardBuilder is filled
 * first, merging fixed contents into its pack and rolling crates, and then finished once with
 * Queue or Give, which move the contents to account.unseenRewards. Balances and items change only
 * in CreditReward and CreditParts. Until then, the parts in unseen rewards and in the builder
 * count as taken, so that PartsOf can turn those beyond an item's need into silver. Rolls share
 * the request's random generator, so reordering them changes what comes out.
 */
#include "server/Rewards.h"
#include "data/CBattleIncome.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticRewards.h"
#include "data/CSubtractiveRandom.h"
#include "data/CrateRanges.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EItemId.h"
#include "net/records/Currencies.h"
#include "platform/maths/Maths.h"
#include "server/Quests.h"
#include <algorithm>

using namespace Server;
using Source = EServerCurrencyModificationSource;

namespace {
using Rewards = CConfigStaticRewards;
using Item = CConfigStaticItem::CItemData;

// Null for an empty list, instead of asking for a number from an empty range. RollItem and
// FindUsefulItem pass the null on.
const Item* OneOf(const std::vector<const Item*>& items, CSubtractiveRandom& random) {
    return items.empty() ? nullptr : items[static_cast<size_t>(random.Next(static_cast<int>(items.size())))];
}

// The returned function refers to the account and must not outlive it.
OwnsItem ItemsOf(const CAccount& account) {
    return [&account](EItemId id) { return account.FindItem(id) != nullptr; };
}

// Rolls an item, weighted by the chapter's chances for each rarity. Rarities without a matching item are ignored.
const Item* RollItem(EItemType kinds, const CAccount& account, CSubtractiveRandom& random) {
    const std::vector<SCrateChoice> choices =
        CrateChoices(kinds, account.info.playerProgress.maxUnlockedChapter, ItemsOf(account));
    double sum = 0;
    for (const SCrateChoice& choice : choices)
        sum += choice.weight;
    double roll = random.Sample() * sum;
    // With weights 50, 30 and 20 and a roll of 60, the first choice leaves 10 and the second -20,
    // so the second wins. The last choice is taken in any case, since rounding may leave a
    // remainder that isn't negative.
    for (const SCrateChoice& choice : choices) {
        roll -= choice.weight;
        if (roll < 0 || &choice == &choices.back())
            return OneOf(choice.items, random);
    }
    // Only reached without any choices.
    return nullptr;
}

// Here `pending` must include `data` itself: then the parts of each draw reduce what the next
// draws can add for the same item.
void FillCrate(CTransportRewardData& data, const Rewards::CRewardChapterBased& crate, const CAccount& account,
               const std::vector<const CTransportRewardData*>& pending, CSubtractiveRandom& random) {
    const EChapterId chapter = account.info.playerProgress.maxUnlockedChapter;
    const SCrateRanges ranges(crate, chapter);
    auto roll = [&]() -> std::optional<CTransportRewardItem> {
        const Item* item = RollItem(crate.itemType, account, random);
        if (!item)
            return {};
        // An item comes with at least one part, even if the range yields 0.
        const int count = std::max(Roll(ranges.parts, random), 1);
        return CTransportRewardItem{item->id, PartsOf(account, item->id, count, pending)};
    };
    for (int i = 0; i < ranges.draws; i++)
        if (auto item = roll())
            data.rewards.push_back(*item);
    // Rolled after the regular draws, so that these get an item's remaining parts first.
    data.bonusItem = roll();
    // Two perks add to what the crate's info bubble shows.
    data.softCurrency = Roll(ranges.silver, random);
    if (account.HasPerk(EPerkId::WallStreetWolf))
        data.softCurrency += static_cast<int>(
            CBattleIncome::GetBonus(data.softCurrency, CConfigGameValues::perks().Share(EPerkId::WallStreetWolf)));
    data.hardCurrency = Roll(ranges.gold, random);
    data.holyWater = Roll(ranges.holyWater, random) * (account.HasPerk(EPerkId::Baptism) ? 2 : 1);
    data.boosters = crate.boosters;
}
} // namespace

// An item that the player doesn't own counts as level 0 without parts. With 40 parts remaining, 25
// in unseen rewards and 20 in `pending`, the result is -5, returned as 0.
int Server::PartsLeft(const CAccount& account, const Item& item,
                      const std::vector<const CTransportRewardData*>& pending) {
    const STransportItem* own = account.FindItem(item.id);
    int left = CConfigGameValues::items().GetRemainingPartsCount(own ? own->level : 0, item.rarity,
                                                                 own ? own->partsOnCurrentLevel : 0);
    // Only addedParts count: compensated parts have already become silver and won't reach the
    // item.
    auto subtract = [&](const CTransportRewardData& data) {
        for (const CTransportRewardItem& one : data.rewards)
            if (one.itemId == item.id)
                left -= one.transportItemReward.addedParts;
        if (data.bonusItem && data.bonusItem->itemId == item.id) // the player may still choose the bonus item
            left -= data.bonusItem->transportItemReward.addedParts;
    };
    for (const CUnseenReward& unseen : account.unseenRewards)
        subtract(unseen.reward.reward);
    for (const CTransportRewardData* data : pending)
        subtract(*data);
    return std::max(left, 0);
}

// Next stops before its upper bound, so the + 1 makes range.max possible: 2 to 4 yields 2, 3 or 4.
int Server::Roll(SMinMax range, CSubtractiveRandom& random) { return random.Next(range.min, range.max + 1); }

// Searches outwards from the wanted rarity and stops at the first distance where an item has parts
// left. If there is none, it picks among all candidates; without candidates, the result is null.
const Item* Server::FindUsefulItem(const CAccount& account, ERarity rarity, EItemType kinds,
                                   const std::vector<EItemId>& without, SHitContext& context) {
    const EChapterId chapter = account.info.playerProgress.maxUnlockedChapter;
    // The position of the lowest set bit: the values 1 and 8 have ranks 0 and 3, so their distance
    // is 3. Rarer and more common items at the same distance share a list.
    const auto rank = [](ERarity one) { return std::countr_zero(static_cast<uint32_t>(one)); };
    std::vector<std::vector<const Item*>> open; // by the distance between their rarity and the wanted one
    for (const auto& [own, items] : CConfigGameValues::items().itemsByRarity) {
        const auto distance = static_cast<size_t>(std::abs(rank(own) - rank(rarity)));
        // Only ever grows, so the rarities may come in any order. Distances without a rarity keep
        // an empty list.
        open.resize(std::max(open.size(), distance + 1));
        for (const Item* item : items)
            if (CanBeRolled(*item, kinds, chapter, ItemsOf(account)) && !Contains(without, item->id))
                open[distance].push_back(item);
    }
    std::vector<const Item*> any;
    for (const std::vector<const Item*>& near : open) {
        std::vector<const Item*> useful;
        std::ranges::copy_if(near, std::back_inserter(useful),
                             [&](const Item* item) { return PartsLeft(account, *item) > 0; });
        if (!useful.empty())
            return OneOf(useful, context.random);
        any.insert(any.end(), near.begin(), near.end());
    }
    return OneOf(any, context.random);
}

// With 10 parts, 4 of them usable, and a price of 15, this returns 4 added parts, 6 compensated
// ones and 90 silver. The split is fixed now and not computed again on crediting. The id must be
// in the item table, because the entry is dereferenced unchecked.
STransportItemReward Server::PartsOf(const CAccount& account, EItemId id, int count,
                                     const std::vector<const CTransportRewardData*>& pending) {
    const Item& item = *CConfigGameValues::items()[id];
    const int added = std::min(count, PartsLeft(account, item, pending)), rest = count - added;
    const int price = CConfigGameValues::dailyDeals().itemPriceCompensationByRarity.At(item.rarity).softCurrency;
    return {.softCurrency = rest * price, .addedParts = added, .compensatedParts = rest};
}

// --- Building rewards ------------------------------------------------------------------------------------------------

void CRewardBuilder::Add(ERewardId id, int times, int safeGold) {
    if (id == ERewardId::None)
        return;
    const Rewards::CRewardDataBase& row = CConfigGameValues::rewards()[id];
    // `times` has no effect on a crate: it is rolled once. `safeGold`, in turn, goes only to
    // crates and is ignored for fixed rewards.
    if (auto* crate = dynamic_cast<const Rewards::CRewardChapterBased*>(&row)) {
        // Appended before it is filled, so that Pending() covers it too.
        CTransportReward& created = crates.emplace_back();
        created.rewardVisualVisual = row.rewardVisual;
        created.reward.goldenSafeCurrency = safeGold;
        FillCrate(created.reward, *crate, account, Pending(), context.random);
        return;
    }
    // Throws std::bad_cast if the row is neither of the two kinds.
    const auto& more = dynamic_cast<const Rewards::CRewardConstant&>(row);
    // The first fixed reward decides how the whole pack looks.
    if (visual == ERewardVisualId::None)
        visual = row.rewardVisual;
    // Only this call gets `times`; champions, boosters and guaranteed parts below are added once.
    AddPack(pack, more, account.info.playerProgress.maxUnlockedChapter, times);
    pack.champions.insert(pack.champions.end(), more.champions.begin(), more.champions.end());
    pack.boosters.insert(pack.boosters.end(), more.boosters.begin(), more.boosters.end());
    for (const auto& part : more.guarantedItems)
        AddParts(part.item, part.count);
}

void CRewardBuilder::Add(const std::vector<ERewardId>& ids, int times, int safeGold) {
    for (ERewardId id : ids)
        Add(id, times, safeGold);
}

void CRewardBuilder::AddParts(EItemId item, int count) {
    if (visual == ERewardVisualId::None)
        visual = ERewardVisualId::CurrencyGain;
    if (CConfigGameValues::items()[item])
        pack.rewards.push_back({item, PartsOf(account, item, count, Pending())});
}

// The pointers lead into `pack` and `crates`, so they are valid only until another crate is added.
std::vector<const CTransportRewardData*> CRewardBuilder::Pending() const {
    std::vector<const CTransportRewardData*> all{&pack};
    for (const CTransportReward& created : crates)
        all.push_back(&created.reward);
    return all;
}

void CRewardBuilder::OpenSafe() {
    // The exchange leaves 0 in the safe's field, so opening it twice doesn't add the gold twice.
    auto open = [](CTransportRewardData& data) { data.hardCurrency += std::exchange(data.goldenSafeCurrency, 0); };
    for (CTransportReward& created : crates)
        open(created.reward);
    for (CUnseenReward& unseen : account.unseenRewards)
        open(unseen.reward.reward);
}

void CRewardBuilder::Queue() {
    // The visual decides whether there is a pack to queue. Contents written through Pack() alone
    // don't set it; Add and AddParts do. The pack goes before the crates, which makes it the
    // reward that Give returns.
    if (visual != ERewardVisualId::None) {
        CTransportReward& first = *crates.emplace(crates.begin());
        first.reward = std::move(pack);
        first.rewardVisualVisual = visual;
        first.guid = packId;
    }
    for (CTransportReward& created : crates) {
        // The pack already has the id that PackId() has returned since construction; only the
        // crates still need one.
        if (created.guid.empty())
            created.guid = CAccount::NewId();
        account.unseenRewards.push_back({std::move(created), source, false});
    }
}

// The size before queueing is the index of the first new entry: with 2 unseen rewards, it is 2. If
// nothing was queued, for example because only ERewardId::None was added, at() throws.
CTransportReward CRewardBuilder::Give() {
    const size_t first = account.unseenRewards.size();
    Queue();
    return account.HandOut(account.unseenRewards.at(first));
}

CTransportReward Server::Give(CAccount& account, const std::vector<ERewardId>& ids, Source source, SHitContext& context,
                              int times) {
    CRewardBuilder builder(account, source, context);
    builder.Add(ids, times);
    return builder.Give();
}

// --- Crediting -------------------------------------------------------------------------------------------------------

void Server::CreditParts(CAccount& account, EItemId item, const STransportItemReward& parts,
                         CTransportAnalyticsData& changes) {
    // Silver for surplus parts is booked under its own source, not that of the reward. The quest
    // below counts these parts as well: 4 added and 6 compensated make 10.
    account.Change(ECurrencyType::Silver, parts.softCurrency, Source::ItemCompensation, changes);
    CAccount::Add(account.OwnItem(item).partsOnCurrentLevel, parts.addedParts);
    Count(account, EQuestId::ClaimItems, parts.addedParts + parts.compensatedParts);
}

// Doesn't touch the queue: a caller that credits a queued reward must remove it as well, as
// RewardSeen does.
void Server::CreditReward(CAccount& account, const CTransportRewardData& data, Source source, bool hasBonus,
                          CTransportAnalyticsData& changes) {
    CTransportUserInfo& info = account.info;
    for (const SCurrency& one : Currencies())
        account.Change(one.id, data.*one.reward, source, changes);
    // With the premium pass, the safe's gold is paid out at once; otherwise it is saved up in the
    // account.
    if (info.battlePass->premiumEnabled)
        account.Change(ECurrencyType::Gold, data.goldenSafeCurrency, Source::GoldSafe, changes);
    else
        CAccount::Add(account.goldenSafe, data.goldenSafeCurrency);

    for (const CTransportRewardItem& item : data.rewards)
        CreditParts(account, item.itemId, item.transportItemReward, changes);
    if (hasBonus && data.bonusItem)
        CreditParts(account, data.bonusItem->itemId, data.bonusItem->transportItemReward, changes);

    // A champion that the player already has is skipped without compensation.
    for (EChampionId champion : data.champions)
        if (!account.HasChampion(champion))
            info.champions.push_back({champion, 0});
    for (EBoosterId id : data.boosters) {
        auto& boosters = info.boosters->boosters;
        // Insertion may invalidate iterators, hence the assignment of its result. A new booster
        // starts at 0 and is counted below like the others, so an id listed twice adds two.
        auto own = std::ranges::find(boosters, id, &CTransportBooster::boosterId);
        if (own == boosters.end())
            own = boosters.insert(own, {id, 0, 0});
        own->ownedCount++;
    }
}
