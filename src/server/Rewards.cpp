#include "server/Rewards.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticRewards.h"
#include "data/CSubtractiveRandom.h"
#include "platform/maths/Maths.h"
#include <algorithm>

namespace {
using Rewards = CConfigStaticRewards;
using Item = CConfigStaticItem::CItemData;

// Parts that an item can still use, when all that waits to be seen has reached it.
int PartsLeft(const CAccount& account, const CTransportRewardData& open, const Item& item) {
    const STransportItem* own = account.FindItem(item.id);
    int left = CConfigGameValues::items().GetRemainingPartsCount(own ? own->level : 0, item.rarity,
                                                                 own ? own->partsOnCurrentLevel : 0);
    auto promised = [&](const CTransportRewardData& data) {
        for (const CTransportRewardItem& one : data.rewards)
            if (one.itemId == item.id)
                left -= one.transportItemReward.addedParts;
    };
    for (const CUnseenReward& unseen : account.unseenRewards)
        promised(unseen.reward.reward);
    promised(open);
    return std::max(left, 0);
}

// What is too much becomes silver.
CTransportRewardItem Parts(const CAccount& account, const CTransportRewardData& open, const Item& item, int count) {
    int added = std::min(count, PartsLeft(account, open, item)), rest = count - added;
    int price = CConfigGameValues::dailyDeals().itemPriceCompensationByRarity.At(item.rarity).softCurrency;
    return {item.id, {.softCurrency = rest * price, .addedParts = added, .compensatedParts = rest}};
}

int Draw(SMinMax range, CSubtractiveRandom& random) { return random.Next(range.min, range.max + 1); }

// A crate's ranges, as its info bubble shows them.
struct SCrateRanges {
    SCrateRanges(const Rewards::CRewardChapterBased& crate, EChapterId chapter)
        : content(CConfigGameValues::rewards()[chapter]),
          parts(Scaled(crate, content.GetMinCards()), Scaled(crate, content.GetMaxCards())),
          gold(Scaled(crate, content.hardCurrencyBonus.min), Scaled(crate, content.hardCurrencyBonus.max)),
          silver(Widened(Scaled(crate, content.softCurrencyBonus.min), chapter, -0.2f),
                 Widened(Scaled(crate, content.softCurrencyBonus.max), chapter, 0.2f)) {}

    static int Scaled(const Rewards::CRewardChapterBased& crate, int amount) {
        return Floor(crate.globalModificator * static_cast<float>(amount));
    }
    static int Widened(int amount, EChapterId chapter, float share) {
        int balanced = CConfigStaticBasicValues::GetBalancedSoftCurrency(chapter, amount);
        return balanced + Floor(static_cast<float>(balanced) * share);
    }

    const Rewards::CRewardsInChapter& content;
    SMinMax parts, gold, silver;
};

// An item by the weights of the chapter's rarities; those that have none for this crate take no part.
const Item* DrawItem(EItemType kinds, EChapterId chapter, CSubtractiveRandom& random) {
    struct SChoice {
        float weight;
        std::vector<const Item*> items;
    };
    std::vector<SChoice> choices;
    double sum = 0;
    for (const auto& [rarity, weight] : CConfigGameValues::rewards().GetDropChancesPerChapter(chapter)) {
        const auto* all = CConfigGameValues::items().itemsByRarity.Find(rarity);
        if (!all || weight <= 0)
            continue;
        SChoice choice{weight, {}};
        for (const Item* item : *all)
            if (!item->isPremium && (static_cast<int>(item->type) & static_cast<int>(kinds)) != 0 &&
                CConfigStaticChapter::IsChapterBiggerOrEqual(chapter, item->unlockChapter))
                choice.items.push_back(item);
        if (choice.items.empty())
            continue;
        sum += weight;
        choices.push_back(std::move(choice));
    }
    double place = random.Sample() * sum;
    for (const SChoice& choice : choices) {
        place -= choice.weight;
        if (place < 0 || &choice == &choices.back())
            return choice.items[static_cast<size_t>(random.Next(static_cast<int>(choice.items.size())))];
    }
    return nullptr;
}

void FillCrate(CTransportRewardData& data, const Rewards::CRewardChapterBased& crate, const CAccount& account,
               CSubtractiveRandom& random) {
    const EChapterId chapter = account.info.playerProgress.maxUnlockedChapter;
    const SCrateRanges ranges(crate, chapter);
    auto draw = [&]() -> std::optional<CTransportRewardItem> {
        const Item* item = DrawItem(crate.itemType, chapter, random);
        if (!item)
            return {};
        return Parts(account, data, *item, std::max(Draw(ranges.parts, random), 1));
    };
    for (int i = 0; i < crate.totalItems; i++)
        if (auto item = draw())
            data.rewards.push_back(*item);
    data.bonusItem = draw();
    data.softCurrency = Draw(ranges.silver, random);
    data.hardCurrency = Draw(ranges.gold, random);
    data.holyWater = Draw(ranges.content.holyWater, random);
    data.boosters = crate.boosters;
}

void FillPack(CTransportRewardData& data, const Rewards::CRewardConstant& pack, const CAccount& account) {
    data.softCurrency = CConfigStaticBasicValues::GetBalancedSoftCurrency(
        account.info.playerProgress.maxUnlockedChapter, pack.softCurrency);
    data.hardCurrency = pack.hardCurrency;
    data.energy = pack.energyBonus;
    data.holyWater = pack.holyWater;
    data.luckyWheelSpins = pack.luckyWheelSpins;
    data.champions = pack.champions;
    data.boosters = pack.boosters;
    for (const auto& part : pack.guarantedItems)
        if (const Item* item = CConfigGameValues::items()[part.item])
            data.rewards.push_back(Parts(account, data, *item, part.count));
}
} // namespace

CTransportReward Server::MakeReward(CAccount& account, ERewardId id, EServerCurrencyModificationSource source,
                                    SMoment& moment) {
    const Rewards::CRewardDataBase& row = CConfigGameValues::rewards()[id];
    CTransportReward reward;
    reward.guid = CAccount::NewId();
    reward.rewardVisualVisual = row.rewardVisual;
    reward.reward.avalibleSpecialOffers = account.info.avalibleSpecialOffers;
    if (auto* crate = dynamic_cast<const Rewards::CRewardChapterBased*>(&row))
        FillCrate(reward.reward, *crate, account, moment.random);
    else
        FillPack(reward.reward, dynamic_cast<const Rewards::CRewardConstant&>(row), account);
    account.unseenRewards.push_back({reward, source});
    return reward;
}

void Server::CreditReward(CAccount& account, const CUnseenReward& unseen, bool hasBonus,
                          CTransportAnalyticsData& changes) {
    using enum ECurrencyType;
    const CTransportRewardData& data = unseen.reward.reward;
    CTransportUserInfo& info = account.info;
    const std::pair<ECurrencyType, int> currencies[] = {
        {Silver, data.softCurrency}, {Gold, data.hardCurrency},   {Gold, data.goldenSafeCurrency},
        {Energy, data.energy},       {HolyWater, data.holyWater}, {WheelSpins, data.luckyWheelSpins},
    };
    for (auto [currency, amount] : currencies)
        account.Change(currency, amount, unseen.source, changes);

    auto take = [&](const CTransportRewardItem& item) {
        const STransportItemReward& parts = item.transportItemReward;
        account.Change(Silver, parts.softCurrency, EServerCurrencyModificationSource::ItemCompensation, changes);
        auto own = std::ranges::find(info.items, item.itemId, &STransportItem::id);
        if (own == info.items.end())
            own = info.items.insert(own, {item.itemId, 0, 0});
        own->partsOnCurrentLevel += parts.addedParts;
    };
    std::ranges::for_each(data.rewards, take);
    if (hasBonus && data.bonusItem)
        take(*data.bonusItem);

    for (EChampionId champion : data.champions)
        if (!account.HasChampion(champion))
            info.champions.push_back({champion, 0});
    for (EBoosterId id : data.boosters) {
        auto& boosters = info.boosters->boosters;
        auto own = std::ranges::find(boosters, id, &CTransportBooster::boosterId);
        if (own == boosters.end())
            own = boosters.insert(own, {id, 0, 0});
        own->ownedCount++;
    }
}
